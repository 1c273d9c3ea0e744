/*
 * Runs economy rules against a started game: item prices, the fill and volume of the warehouse,
 * boosters over time, and the buttons and windows that sell or inform. The fixture stocks a known
 * set of goods, and tests then alter the balance through ChangeItem, move the clock through Pass,
 * and read the outcome from the services or from the scene. Stock, clock and balance are shared
 * within a test, so the steps of each test build on one another and their order matters.
 */
#include "balance/engine/features/boosters_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_manager.h"
#include "economy/game/boosters/boosters.h"
#include "economy/game/items/item_provider.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_manager.h"
#include "economy/game/stock/stock_service.h"
#include "kit/base/wiring/container.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/progress/boosters_model.h"
#include "state/engine/stock/stock_model.h"
#include "support/bought_pass.h"
#include "support/game_test.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/universal_information_window.h"
#include "units/engine/base_speed_up_window_controller.h"

namespace Ombrel::Tuppet {

// Writes the seconds left into the name of the body object, where the speed-up test can read the
// last tick without a label format in between.
struct PlainSpeedUpWindow : BaseSpeedUpWindowController {
    void OnTick(int secondsLeft) override { body->Object().SetName(std::to_string(secondsLeft)); }
};
RECORD_DERIVED(PlainSpeedUpWindow, BaseSpeedUpWindowController)
COMPONENT(PlainSpeedUpWindow)

namespace {

class Economy : public GameTest {
protected:
    void SetUp() override {
        StartGame();
        Get<StockModel>().AddItems(
            {{"coins", 150}, {"wheat", 12}, {"corn", 4}, {"bread", 2}, {"egg", 3}, {"chicken_feed", 3}}, "Test");
    }

    // Edits a copy of the current balance and hands it over through Update, as a newly loaded
    // balance would come, so that what was worked out from the old items has to follow.
    void ChangeItem(const std::string& id, FunctionRef<void(ItemPublicScheme&)> change) {
        const auto items = std::make_shared<ItemsPublicScheme>(Get<ItemsPublicModel>().Content());
        change(items->At(id));
        Get<ItemsPublicModel>().Update(items);
    }

    // Runs one frame after the jump, so that whatever acts on a frame sees the new time before the
    // next check.
    void Pass(int seconds) {
        Skip(std::chrono::seconds(seconds));
        RunFrames(1);
    }
};

TEST_F(Economy, PricesAreRoundedUpOnceAndUnknownItemsCostOne) {
    ChangeItem("wheat", [](auto& item) { item.Config.SellPrice = {"coins", 0.5f}; });
    const ItemProvider& items = Get<ItemProvider>();
    // Three at 0.5 make 1.5, which is rounded up to 2. Rounding each piece first would give 3.
    EXPECT_EQ(items.GetSellPrice("wheat", 3), ItemPair("coins", 2));
    EXPECT_TRUE(items.IsBarnSpecialItem("qv_boost_barn_2"));
    EXPECT_TRUE(items.IsTicket("mall_ticket"));
    // The word "ticket" in an id is not enough to make the item a ticket.
    EXPECT_FALSE(items.IsTicket("ticket_ambar"));
    EXPECT_EQ(items.GetItemsByPower("c_bakery").at(0), "bread");

    EXPECT_FALSE(items.IsBoosterMaterial("nothing"));
    // An unknown id costs one apiece, in bucks when bought and in coins when sold, so 3 pieces
    // cost 3.
    EXPECT_EQ(items.GetBuyPrice("nothing", 3), ItemPair("bucks", 3));
    EXPECT_EQ(items.GetSellPrice("nothing", 3), ItemPair("coins", 3));
    log.Clear();
}

TEST_F(Economy, ABundleIsPaidInEachOfItsCurrencies) {
    ChangeItem("wheat", [](auto& item) { item.Config.BuyPrice = {"coins", 100}; });
    ChangeItem("nails", [](auto& item) { item.Config.BuyPrice = {"bucks", 0.3f}; });
    StockModel& stock = Get<StockModel>();
    const int bucks = stock.Count("bucks");
    const auto buy = [&](const ItemPairs& items) {
        return Get<StockManager>().BuyMaterialsBundleByHard(items, Get<StockService>().CalculateBundlePrice(items));
    };

    // Four wheat cost 400 coins and only 300 are there, so the whole bundle is refused. The counts
    // below also show that this attempt took no bucks and gave no nails.
    EXPECT_FALSE(buy({{"wheat", 4}, {"nails", 4}}));
    EXPECT_TRUE(buy({{"wheat", 1}, {"nails", 4}}));
    EXPECT_EQ(stock.Count("coins"), 200);
    // Four nails at 0.3 make 1.2 bucks, rounded up once to 2. Rounding each nail would have taken
    // 4.
    EXPECT_EQ(stock.Count("bucks"), bucks - 2);
    EXPECT_EQ(stock.Count("nails"), 5);
}

TEST_F(Economy, TheFillFollowsSilentChangesPendingGoodsAndANewBalance) {
    StockModel& stock = Get<StockModel>();
    const StockCapacityService& capacity = Get<StockCapacityService>();
    ASSERT_EQ(capacity.GetStockFill(), 29);

    stock.AddItem("milk", 28, "Test", true);
    stock.TakeItem("milk", 1, "Test", true);
    stock.AddPendingItems({{"egg", 5}, {"coins", 99}}, "Test");
    // The silent changes add 28 - 1 = 27 milk to the 29, which gives 56. The five pending eggs are
    // not in this number yet.
    EXPECT_EQ(capacity.GetStockFill(), 56);
    // Fullness does count pending goods: 56 + 5 = 61 is more than the volume of 60. Coins take no
    // room, so they still fit into a full warehouse.
    EXPECT_TRUE(capacity.IsStockFull());
    EXPECT_TRUE(capacity.HasSpace("coins", 1));
    EXPECT_TRUE(capacity.HasSpace({{"coins", 1}}));
    stock.SubmitAllPendingItems();
    // Only the eggs raise the fill, from 56 to 61. The 99 coins arrive without counting.
    EXPECT_EQ(capacity.GetStockFill(), 61);

    ChangeItem("milk", [](auto& item) { item.Type = ItemType::Common; });
    // With its new type milk no longer takes up room, so its 27 pieces drop out: 61 - 27 = 34.
    EXPECT_EQ(capacity.GetStockFill(), 34);
    stock.Replace({.Items = {{"wheat", 3}}});
    EXPECT_EQ(capacity.GetStockFill(), 3);

    // 3 + 58 = 61 is one above the volume of 60. During the tutorial the same amount is let in.
    EXPECT_FALSE(capacity.HasSpace("wheat", 58));
    Get<SignalBus>().Fire(ChangeGameStateSignal{GameState::Tutorial});
    EXPECT_TRUE(capacity.HasSpace("wheat", 58));
}

TEST_F(Economy, TheBetterBoostOfABoughtPassWidensTheWarehouse) {
    Get<StockModel>().AddItem("qv_boost_barn_1", 1, "Test");
    // The boost item alone changes nothing. It takes a bought pass to make it count.
    EXPECT_EQ(Get<StockCapacityService>().GetStockVolume(), 60);
    StartBoughtPass(Get<Container>());
    EXPECT_EQ(Get<StockCapacityService>().GetStockVolume(), 66);
    Get<StockModel>().AddItem("qv_boost_barn_2", 1, "Test");

    Tap("Hud/OpenWarehouse");
    // The boosts do not add up: 10% and 20% give 60 * 1.2 = 72, not 78. The fill is still 29, so
    // the boost items themselves take no room.
    EXPECT_EQ(TextOf("StockWindow/Capacity"), "29/72");
    EXPECT_EQ(TextOf("StockWindow/BonusText"), "+20%");
}

TEST_F(Economy, WorkKeepsTheBoostOfTheMomentAtWhichItBegan) {
    IBoosterManager& boosters = Get<IBoosterManager>();
    const BaseBoosterLayer craft("craftTimeBooster", "Craft");
    const int start = Get<TimeManager>().CurrentTime();
    // Without the second argument the purchase does not go through here, and with it the same call
    // succeeds.
    EXPECT_FALSE(boosters.BuyAndActivate("craftTimeBooster"));
    EXPECT_TRUE(boosters.BuyAndActivate("craftTimeBooster", true));
    boosters.Activate("miningBooster_item");

    EXPECT_EQ(craft.GetProcessTimeForNow(600), 450);
    // A quarter off 6 leaves 4.5, and the fraction is dropped.
    EXPECT_EQ(craft.GetProcessTimeForNow(6), 4);
    // Both names of a layer must match: this one has the right booster but another kind of work,
    // and the next one the reverse.
    EXPECT_EQ(BaseBoosterLayer("craftTimeBooster", "Field").GetProcessTimeForNow(600), 600);
    EXPECT_EQ(BaseBoosterLayer("growboost", "Craft").GetProcessTimeForNow(600), 600);

    Pass(100);
    boosters.DeactivateByUser("craftTimeBooster");
    Pass(50000);
    boosters.DeactivateByUser("miningBooster");
    // GetProcessTime looks at the moment the work began, not at now. Work begun at 50 keeps its
    // 450 although the booster was switched off at 100, and work begun at 150 gets none.
    EXPECT_EQ(craft.GetProcessTime(start + 50, 600), 450);
    EXPECT_EQ(craft.GetProcessTime(start + 150, 600), 600);
    const BaseBoosterLayer mine("goodsbooster", "Mine");
    // The mining booster lasts 43200 seconds, and its last second still counts. Switching it off
    // at 50100, long after it ran out, must not stretch that span.
    EXPECT_EQ(mine.GetProcessTime(start + 43200, 3), 5);
    EXPECT_EQ(mine.GetProcessTime(start + 43201, 3), 3);
}

TEST_F(Economy, ABoosterThatTheBalanceDroppedIsPassedOver) {
    Get<BoostersModel>().Activate("gone", "gone", {Get<TimeManager>().CurrentTime()});
    Get<IBoosterManager>().Activate("farmer_item");
    // The record "gone" has no entry in the balance, so only the farmer booster is listed, and it
    // still works below.
    EXPECT_EQ(Get<IBoosterManager>().GetActivatedBoosters(true).size(), 1u);
    log.Clear();
    EXPECT_EQ(BaseBoosterLayer("farmer", "farmer").GetProcessTimeForNow(100), 70);
}

TEST_F(Economy, ABoosterThatIsOnTwiceIsAppliedTwiceAndSwitchedOffAtOnce) {
    IBoosterManager& boosters = Get<IBoosterManager>();
    const BaseBoosterLayer feeding("farmer", "farmer");
    boosters.Activate("farmer_item");
    // Leaves the first booster ten seconds, so that the second one overlaps it and outlives it.
    Pass(43200 - 10);
    boosters.Activate("farmer_item");
    // Each booster takes 30% off what the other left: 100 * 0.7 * 0.7 = 49. Ten seconds after the
    // first has ended, one factor remains and gives 70.
    EXPECT_EQ(feeding.GetProcessTimeForNow(100), 49);
    Pass(20);
    EXPECT_EQ(feeding.GetProcessTimeForNow(100), 70);
    boosters.Activate("farmer_item");
    // Two are on again at this point, and one call must end both. If one were left, the time below
    // would be 70.
    boosters.DeactivateByUser("farmer");
    Pass(1);
    EXPECT_FALSE(boosters.TryGetBoosterById("farmer"));
    EXPECT_EQ(feeding.GetProcessTimeForNow(100), 100);
}

TEST_F(Economy, APriceIsANewDeedWhenItBuysAnotherThingOrCostsMore) {
    // The price may be a tag on a larger button.
    SceneObject& card = Get<IWindowManager>().GUITransform().AddChild("Card");
    card.Add<CanvasRect>();
    auto& whole = card.Add<Button>();
    whole.SetDeed(true);
    SceneObject& view = *Get<ViewTemplates>().Instantiate("Common/PriceButton", card);
    struct Case {
        const char* What;
        Bought Of;
        ItemPair Price;
        bool IsNew;
    };
    // Each case is judged against the one before it, so the order matters. A lower price for the
    // same thing in the same currency, as when a speed-up gets cheaper by the second, is the one
    // change that is not new.
    const Case cases[] = {
        {"the first", Bought::Shown("bread"), {"coins", 40}, true},
        {"ticks down", Bought::Shown("bread"), {"coins", 39}, false},
        {"another thing", Bought::Shown("egg"), {"coins", 39}, true},
        {"dearer", Bought::Shown("egg"), {"coins", 40}, true},
        {"another currency", Bought::Shown("egg"), {"bucks", 4}, true},
        {"a deed", "speed_up:finish", {"bucks", 4}, true},
        {"the same for another thing", {"speed_up:finish", "corn"}, {"bucks", 3}, true},
    };
    for (Button* seller : {view.Get<Button>(), &whole}) {
        // A mere tag sells through the whole card.
        view.Get<Button>()->SetEnabled(seller != &whole);
        for (const auto& [what, bought, price, isNew] : cases) {
            view.Get<BaseViewContentButton>()->ShowPrice(bought, price, {});
            RunFrames(2);
            // A new deed makes the button rest for a moment. The twenty frames that follow let the
            // rest run out, so that the next case sees only its own.
            EXPECT_EQ(seller->IsResting(), isNew) << what;
            RunFrames(20);
        }
    }
    card.Destroy();
}

TEST_F(Economy, AnInformationWindowRunsOnlyTheActionThatWasPressed) {
    std::string done;
    const auto open = [&](std::string name) {
        const auto params = std::make_shared<UniversalInformationWindowParams>();
        params->Title = params->Description = params->BttnInfo = "buy";
        params->SpriteName = "coins";
        params->IconAtlasType = "items";
        params->IsForciblyOpen = params->IsForciblyClose = true;
        // Copies the name, because the action runs after this call has returned, and refers to the
        // string that outlives all windows.
        params->Action = [&done, name] { done += name; };
        params->Signal = OpenWindowSignal{"StockWindow"};
        Get<SignalBus>().Fire(OpenWindowSignal{"UniversalInformationWindow", params});
        RunFrames(3);
    };
    open("first");
    Named("UniversalInformationWindow/Action").Get<BaseViewContentButton>()->OnCommunication();
    RunFrames(3);
    // Opens the second window while the first is still on its way out. The pressed action has not
    // run yet, and it must not be swapped for the new one.
    open("second");
    EXPECT_EQ(done, "");
    RunFrames(15);
    Tap("UniversalInformationWindow/Close");
    RunFrames(30);
    EXPECT_EQ(done, "first");
    EXPECT_TRUE(IsOpen("StockWindow"));
}

TEST_F(Economy, ASpeedUpBubbleFetchesItsUnitAndClosesWithTheWait) {
    struct Site : Component, ISpeedUpUnit {
        std::string UnitId() const override { return "site"; }
        // Throws so that the test fails if the window asks for more than the timer and the
        // position.
        const BaseUnitPublicScheme& UnitPublicData() const override { throw std::logic_error("Not asked for"); }
        void EndWait(const ItemPair&) override {}
        Countdown& Timer() override { return Wait; }
        Vec2 GetUnitUpPosition() const override { return {-52, -14}; }
        Countdown Wait;
    };
    // Must be defined before the signal opens the window. Body serves as both body and title, so
    // the one label found below is the object that OnTick renames.
    Get<ViewTemplates>().Define("Windows/SpeedUpWindow", R"({ "margins": 0,
        "PlainSpeedUpWindow": { "body": "Body", "_titleTxt": "Body", "_defaultMissClickEffect": "None" },
        "children": [ { "name": "Body", "size": [200, 100], "text": "buy" } ] })");
    Site& site = Get<Stage>().Root().AddChild("Site").Add<Site>();
    site.Wait.Start(Get<TimeManager>().CurrentTime(), 60);
    const auto params = std::make_shared<SpeedUpWindowParams>();
    params->Unit = site;
    params->titleKey = "buy";
    Get<SignalBus>().Fire(OpenWindowSignal{"SpeedUpWindow", params});
    RunFrames(90);

    const SceneObject& bubble = Named("SpeedUpWindow").FindInChildren<Label>()->Object();
    EXPECT_EQ(bubble.Name(), std::to_string(site.Wait.TimeLeft()));
    // The unit stands away from the middle, and the view has to bring it there: the bubble must
    // end within 20 of the screen's centre.
    EXPECT_LT((bubble.WorldPosition() - Get<Stage>().ScreenSize() / 2).Length(), 20);
    Pass(60);
    RunFrames(10);
    EXPECT_FALSE(IsOpen("SpeedUpWindow"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
