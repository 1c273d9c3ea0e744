/*
 * Tests the conditions of the smart tips one kind at a time, then how SmartTipsManager chooses
 * among several, and lastly which tips a building is given. The bakery stands in as the agent that
 * shows a tip and remembers its image. Condition tests shape the town and stock step by step, so
 * each check depends on those before it. The manager's test uses tips with a switch and runs the
 * clock to see them come and go.
 */
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/smart_tips/smart_tips_manager.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "economy/engine/orders/order_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "units/engine/construction/base_build_unit_behaviour.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// An agent that draws nothing and only keeps the image key. An empty key means that no tip is
// shown, so the schemes used with it need an ImgKey.
struct Bakery : ISmartTipsAgent {
    const BaseUnitPublicScheme& UnitPublicData() const override { return Unit->UnitPublicData(); }
    Engine::UnitStateMachine& UnitStateMachine() const override { return Unit->StateMachine(); }
    void ShowSmartTip(const SmartTipScheme& scheme) override { Shown = scheme.ImgKey; }
    void HideSmartTip() override { Shown.clear(); }
    bool IsShowSmartTip() const override { return !Shown.empty(); }

    // Must be set before the data or state machine is asked for, as both go through it. Start does
    // so once the town exists.
    UnitController* Unit = nullptr;
    std::string Shown;
};

struct SwitchedTip : BaseSmartTip {
    // Counts the question first and then answers with the switch, so a test can tell how often the
    // manager asked.
    bool Condition() override { return ++Tests, Holds; }

    bool Holds = true;
    int Tests = 0;
};

class SmartTips : public GameTest {
protected:
    void Start(int level) {
        StartPrepared(level);
        bakery.Unit = Get<UnitsManager>().GetFirstUnitById("c_bakery");
    }

    bool Holds(std::string_view kind, Value::Map parameters = {}) {
        // The manager is declared before the tip and so outlives it. It is there only to satisfy
        // Initialize, and the condition is asked directly without waiting for a tip to be shown.
        SmartTipsManager idle;
        const auto tip = TypeRegister<BaseSmartTip>::Make(kind);
        tip->Initialize(0, {.ConditionParams = std::move(parameters)}, idle);
        tip->Assign(bakery);
        return tip->Condition();
    }

    // Sets the stock to exactly this count by emptying it first. Zero is skipped on both sides, so
    // no empty take or add is made.
    void Own(const std::string& id, int count) {
        IStockModel& stock = Get<IStockModel>();
        if (stock.Count(id) > 0) stock.TakeItem(id, stock.Count(id), "test");
        if (count > 0) stock.AddItem(id, count, "test");
    }

    Bakery bakery;
};

TEST_F(SmartTips, EachKindHoldsOnlyInItsSituation) {
    Start(6);
    // One coin is enough for the default limit but falls short of a count of 2.
    Own("coins", 1);
    EXPECT_FALSE(Holds("LowCoinsSmartTip"));
    EXPECT_TRUE(Holds("LowCoinsSmartTip", {{"count", 2}}));

    // Cookies come with the next level.
    Own("flour", 1);
    Own("egg", 2);
    // One wheat is too little for the bakery to make something and two are enough, so the tip
    // needs the goods as well as an idle building.
    Own("wheat", 1);
    EXPECT_FALSE(Holds("ProductionIsIdleSmartTip"));
    Own("wheat", 2);
    EXPECT_TRUE(Holds("ProductionIsIdleSmartTip"));
    // More wheat is laid in before the bread is started, so that the idle tip ends because the
    // bakery is busy.
    Own("wheat", 4);
    EXPECT_TRUE(bakery.Unit->GetBehaviourByInterface<BaseCraftWithStorageUnitBehaviour>()->Start("bread"));
    EXPECT_FALSE(Holds("ProductionIsIdleSmartTip"));
    // Without a unitid the tip still holds while the bakery works. Naming the bakery narrows the
    // question to it, and the answer changes.
    EXPECT_TRUE(Holds("ProductionUnitIsIdleSmartTip"));
    EXPECT_FALSE(Holds("ProductionUnitIsIdleSmartTip", {{"unitid", "c_bakery"}}));

    EXPECT_FALSE(Holds("FeildUnitsIsIdleSmartTip"));
    for (const auto& field : Get<UnitsManager>().GetAllUnits("field"))
        if (field->GetBehaviourByInterface<IGrower>()->GetState() != IGrower::State::Free)
            Get<UnitsManager>().DeleteUnit(field->Index(), false);
    EXPECT_TRUE(Holds("FeildUnitsIsIdleSmartTip"));
    EXPECT_TRUE(Holds("YardUnitIsIdleSmartTip"));
    EXPECT_FALSE(Holds("CompleteBuildingSmartTip"));
    UnitController& museum = *Get<UnitsManager>().GetFirstUnitById("museum");
    // The building site behaviour is fetched only after the move to state 1. Its materials are
    // then supplied, but the tip has to wait until the timer has stopped as well.
    museum.StateMachine().GoTo(1);
    auto* site = museum.GetBehaviourByInterface<BaseBuildUnitBehaviour>();
    for (const auto& [id, count] : site->GetBuildRequirement()) Own(id, count);
    EXPECT_FALSE(Holds("CompleteBuildingSmartTip")) << "It is still being built";
    site->Timer().Stop();
    EXPECT_TRUE(Holds("CompleteBuildingSmartTip"));

    // Goods wanted by the open deliveries are cleared first. Then just enough for the first crate
    // of the first load is put back, so that this crate alone decides the answer.
    const SharedList<BaseOrder> loads = Get<IOrderManager>().GetOpenedOrders("delivery");
    for (const auto& order : loads)
        for (const auto& [id, count] : order->Required) Own(id, 0);
    EXPECT_FALSE(Holds("CanCompleteDeliverySmartTip"));
    Own(loads.at(0)->Required.at(0).first, loads.at(0)->Required.at(0).second);
    EXPECT_TRUE(Holds("CanCompleteDeliverySmartTip"));
    auto* depot = Get<UnitsManager>().GetFirstUnitById("s_delivery")->GetBehaviourByInterface<DeliveryUnitBehaviour>();
    // The second form is tried only when the first puts nothing in. Once the crate is full, no
    // other can be filled from this stock.
    EXPECT_TRUE(depot->OnPutMaterial(0, 0, true, {}) || depot->OnPutMaterial(0, 0, false, {}));
    EXPECT_FALSE(Holds("CanCompleteDeliverySmartTip")) << "That crate is full";

    // A prepared town has all that its level allows.
    EXPECT_FALSE(Holds("BuyBuildingsSmartTip", {{"type", "Living"}}));
    EXPECT_TRUE(Holds("BuyBuildingsSmartTip", {{"type", "Decor"}}));
    // The type is required, and asking without it throws rather than answering no.
    EXPECT_THROW(Holds("BuyBuildingsSmartTip"), std::runtime_error);
    log.Clear();
}

TEST_F(SmartTips, TheMostUrgentThatStillHoldsShowsForTwoMinutesAndThenRests) {
    Start(1);
    Get<DebugOptions>().SkipsSmartTips = false;
    SmartTipsManager manager;
    EXPECT_TRUE(manager.InitializeAsync().IsDone());

    // A map keeps each tip at its address while others are added or erased, which matters once
    // they have been given to the manager.
    std::map<std::string, SwitchedTip> tips;
    // A lower number is more urgent. "gone" would win but is destroyed after it was assigned, and
    // "stale" comes next but does not hold, which leaves "first" and then "last".
    for (const auto& [name, priority] : {std::pair{"last", 4}, {"gone", 1}, {"stale", 2}, {"first", 3}}) {
        tips[name].Initialize(priority, {.Priority = priority, .ImgKey = name, .Period = 5, .Cooldown = 600}, manager);
        tips[name].Assign(bakery);
    }
    tips.erase("gone");
    tips["stale"].Holds = false;
    Get<SignalBus>().Fire<GameStartedSignal>();

    // The waits add up: at 2 and 118 seconds "first" is shown, at 128 and 178 nothing, and at 188
    // "last". By then "first" is still within its cooldown of 600 seconds.
    for (const auto& [seconds, shown] : {std::pair{2, "first"}, {116, "first"}, {10, ""}, {50, ""}, {10, "last"}}) {
        RunSeconds(seconds);
        EXPECT_EQ(bakery.Shown, shown);
    }
    EXPECT_EQ(tips["stale"].Tests, 2);
}

TEST_F(SmartTips, ABuildingHasThoseOfThePlayersLevel) {
    Start(2);
    SmartTipsManager::Tips tips;
    // The list is refreshed twice for the same building, and each id must still appear only once.
    Get<SmartTipsManager>().RefreshTips(tips, bakery.UnitPublicData());
    Get<SmartTipsManager>().RefreshTips(tips, bakery.UnitPublicData());
    std::vector<int> ids;
    for (const auto& tip : tips) ids.push_back(tip->Id());
    EXPECT_THAT(ids, testing::ElementsAre(2, 4, 7));

    // The same list is passed on for the field, and what the bakery had must be removed from it.
    Get<SmartTipsManager>().RefreshTips(tips, Get<UnitsManager>().GetFirstUnitById("field")->UnitPublicData());
    EXPECT_TRUE(tips.empty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
