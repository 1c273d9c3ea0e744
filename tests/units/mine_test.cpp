/*
 * Plays the mine of a started town: starting an order, keeping its reward over a restart, dragging
 * in a tool that is short, and collecting from the cart when the stock is full. The fixture moves
 * the mine to its working state before each test, and the tests then reach its behaviour through
 * the units manager.
 */
#include "features/production/game/mine/mine_views.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"
#include "units/engine/views/view_unit_behaviour.h"

namespace Ombrel::Tuppet {
namespace {

class Mine : public GameTest {
protected:
    void SetUp() override {
        constexpr int WorkingState = 2;
        StartGame();
        for (const auto& view : Get<UnitsManager>().GetBehaviourInstancesByInterface<ViewUnitBehaviour>())
            if (view && view->UnitId() == "mine") _unit = &view->Unit();
        _unit->StateMachine().GoTo(WorkingState);
        RunSeconds(1);
    }

    MineUnitBehaviour& Behaviour() {
        return *Get<UnitsManager>().GetBehaviourInstancesByInterface<MineUnitBehaviour>().at(0);
    }

    void Dig(const char* order) {
        // The order's price goes into the stock first, since StartMining refuses an order whose
        // tools are lacking. The order must exist, as the result of FindOrder is not checked.
        Get<IStockModel>().AddItems(Behaviour().FindOrder(order)->Required, "Test");
        EXPECT_TRUE(Behaviour().StartMining(order));
    }

    template <class T>
    T& Show(std::string_view key) {
        return *Get<ViewTemplates>().Instantiate(key, Get<IWindowManager>().GUITransform())->Get<T>();
    }

private:
    Ref<UnitController> _unit;
};

TEST_F(Mine, GivesTheSameOreAfterARestart) {
    EXPECT_FALSE(Behaviour().StartMining("no such order"));
    EXPECT_FALSE(Behaviour().StartMining("3"));
    EXPECT_TRUE(Behaviour().IsFree());

    Dig("3");
    const ItemPairs reward = Behaviour().GetMineSlot().Reward;
    EXPECT_EQ(reward.at(0).first, "silver_ore");
    EXPECT_EQ(reward.at(1).first, "gold_ore");
    int pieces = 0;
    for (const auto& [id, count] : reward) pieces += count;
    EXPECT_EQ(pieces, 6);

    RunSeconds(3);
    // Starting the game again is the restart. The whole list is compared, so the ore must be
    // remembered and not drawn anew.
    StartGame();
    EXPECT_EQ(Behaviour().GetMineSlot().Reward, reward);
}

TEST_F(Mine, OffersTheRestOfAToolThatIsOnlyPartlyThere) {
    // Every order of the balance needs a single tool.
    Get<IStockModel>().AddItems({{"shovel", 1}}, "Test");
    const int held = Get<IStockModel>().Count("shovel");
    // The town may own shovels already, so the price is set one above what is held: with 1 in
    // stock the order needs 2 and exactly one is missing.
    const_cast<MiningOrder*>(Behaviour().FindOrder("1"))->Required = {{"shovel", held + 1}};
    Behaviour().OnClick();
    Settle();
    Drag(std::array{Named("Tools/1").WorldPosition(), Named("DropArea").WorldPosition()});
    Settle();
    EXPECT_TRUE(IsOpen("BuyItemDialog"));
    EXPECT_TRUE(Behaviour().IsFree());
    EXPECT_EQ(Get<IStockModel>().Count("shovel"), held);
}

TEST_F(Mine, ACartKeepsItsOreUntilThereIsRoom) {
    Dig("1");
    auto& cart = Show<MineSlotController>("Windows/Mine/CartSlot");
    cart.Setup(Behaviour().GetMineSlot(),
               [this] { Behaviour().CollectReward([](const std::string&) { return Vec2{}; }, nullptr); });

    // So much corn leaves no room for the ore, so taking it must fail and the slot must stay
    // occupied.
    Get<IStockModel>().AddItem("corn", 999, "Test");
    Tap("CartSlot/Take");
    EXPECT_FALSE(Behaviour().IsFree());

    Get<IStockModel>().TakeItem("corn", 999, "Test");
    // With room again, playing the animation is enough to have the ore collected; no second tap
    // follows.
    cart.PlayAnimation();
    RunSeconds(1);
    EXPECT_TRUE(Behaviour().IsFree());
    EXPECT_GE(Get<IStockModel>().TotalCount("iron_ore"), 2);
}

}  // namespace
}  // namespace Ombrel::Tuppet
