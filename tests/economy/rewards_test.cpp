// What the stories of rewards and levels cannot say.
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "economy/engine/levels/base_level_manager.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "economy/engine/rewards/resource_manager.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "features/economy/game/rewards/collecting.h"
#include "features/event_windows/game/award_window_transfer_provider.h"
#include "flow/engine/daily_bonus/base_gift_windows.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/game/player_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

// Every test starts in a running game. Rewards built with Reward add to closes when they are over,
// so the tests can wait for that number instead of guessing how long a flight takes.
class Rewarding : public GameTest {
protected:
    void SetUp() override { StartGame(); }

    template <class Signal>
    void Fire(Signal signal) {
        Get<SignalBus>().Fire(signal);
    }

    // Defines the same template name anew on every call and makes the object at once, before the
    // next call replaces the definition.
    SceneObject& Make(std::string json) {
        Get<ViewTemplates>().Define("Made", std::move(json));
        return *Get<ViewTemplates>().Instantiate("Made", Get<Stage>().Root());
    }
    // Takes the fields without the braces around them, which are added here.
    ResourceTargetComponent& Target(std::string_view fields) {
        return *Make("{\"ResourceTargetComponent\": {" + std::string(fields) + "}}").Get<ResourceTargetComponent>();
    }
    ResourceTargetComponent* TargetOf(std::string_view id, std::string_view type = "items") {
        return Get<ResourceManager>().RewardWorker().GetTarget(id, type);
    }

    /// Its `OnClose` is counted in `closes`.
    RewardSignal Reward(ItemPairs items) {
        return RewardSignal(std::move(items), "Test").AddPosition({600, 300}).SetOnClose([this] { ++closes; });
    }
    StockModel& Stock() { return Get<StockModel>(); }

    int closes = 0;
};

TEST_F(Rewarding, TheLatestAcceptingTargetWins) {
    // Looked up before the test adds its own targets, one of which also lists the ids of
    // collections.
    const ResourceTargetComponent* collectablesPanel = TargetOf("coll");
    // Made first and open to all items. The later checks show that this kind of target does not
    // push aside one that names the id.
    ResourceTargetComponent& universal = Target(R"("_acceptedItemsTypes": ["items"])");
    ResourceTargetComponent& first = Target(R"("_acceptedItemsIds": ["wood", "coll", "coll_1"])");
    ResourceTargetComponent& second = Target(R"("_acceptedItemsIds": ["wood"])");
    ResourceTargetComponent& byType = Target(R"("_acceptedItemsIds": ["x"], "_acceptedItemsTypes": ["units"])");

    EXPECT_EQ(TargetOf("wood"), &second);
    EXPECT_EQ(TargetOf("wood", "units"), &byType);
    EXPECT_EQ(TargetOf("coll"), &first);
    EXPECT_EQ(TargetOf("coll_1"), collectablesPanel) << "a collection's item goes by its prefix alone";
    EXPECT_NE(TargetOf("coins"), &universal) << "a target for everything comes last";
    // An inactive target is passed over without being forgotten by the others: the wood falls back
    // to the one registered before it.
    second.Object().SetActive(false);
    EXPECT_EQ(TargetOf("wood"), &first);
    first.Object().Destroy();
    EXPECT_NE(TargetOf("wood"), nullptr);
}

TEST_F(Rewarding, EachPieceIsCreditedAsItLandsWhateverHappensInTheAir) {
    ResourceTargetComponent& target = Target(R"("_acceptedItemsIds": ["coins", "d_oak"], "_group": "Soft")");
    std::vector<int> landed;
    const Subscription flights = Get<SignalBus>().On<StartOrFinishFlyResourceSignal>([&](auto& flight) {
        // The signal comes at the start and at the end of a flight; counting both would double the
        // pieces.
        if (flight.State == StartOrFinishFlyResourceSignal::StateFly::Finish) landed.push_back(flight.MaterialCount);
    });
    const int coins = Stock().Count("coins");

    Fire(Reward({{"coins", 100}, {"d_oak", 1}}));
    // The coins are cut into five single ones and one of 95, six pieces in all. The oak is a unit
    // and is kept in the other model, where it counts as owned while it is still pending.
    EXPECT_EQ(Stock().PendingItems().size(), 6u);
    EXPECT_EQ(Get<StockUnitsModel>().GetCount("d_oak"), 1);
    RunUntil([&] { return !landed.empty(); });
    // Holds because the pieces that land first are single coins, so the gain equals the number of
    // landings.
    EXPECT_EQ(Stock().Count("coins"), coins + std::ssize(landed));
    EXPECT_EQ(Get<StockUnitsModel>().PendingUnitCount, 1);

    // A pull credits all that is pending, and the target goes.
    Stock().SubmitAllPendingItems();
    target.Object().Destroy();
    RunUntil([&] { return closes > 0; });
    // All seven flights finish, six of coins and one of the oak, although their target is gone and
    // their goods were credited on the way. The total must then have grown by 100 and not by more.
    EXPECT_EQ(landed.size(), 7u);
    EXPECT_EQ(Stock().TotalCount("coins"), coins + 100);
    EXPECT_EQ(Get<StockUnitsModel>().PendingUnitCount, 0);

    // Time for a second call of OnClose, which must not come, and for the parent of the flying
    // icons to be removed.
    RunSeconds(2);
    EXPECT_EQ(closes, 1);
    EXPECT_EQ(Get<Stage>().Root().FindBelow("ParentToReward"), nullptr);
}

TEST_F(Rewarding, PiecesThatLandInOneFrameAreOneGain) {
    std::vector<int> gains;
    const Subscription heard = Get<SignalBus>().On<GameEventSignal>([&](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::ItemGet && event.GetParam<std::string>(EventParams::ID) == "milk")
            gains.push_back(event.GetParam<int>(EventParams::Amount));
    });
    // Two pieces are pending and three will land. The third finds nothing left to credit, so the
    // gain is 2.
    Stock().AddPendingItems({{"milk", 1}, {"milk", 1}}, "Test");
    TaskScope landings;
    // One more than is pending, as after a pull that has credited it in the air.
    for (int piece = 0; piece < 3; ++piece) landings.Start(Get<RewardLedger>().CreditLanded({"milk", 1}, "Test"));
    // Starting the landings reports nothing yet; the gain is announced once, after they have been
    // gathered.
    EXPECT_EQ(gains, std::vector<int>());
    RunUntil([&] { return landings.IsEmpty(); });
    EXPECT_EQ(gains, std::vector{2});
}

TEST_F(Rewarding, WhatCannotBeShownIsStillGiven) {
    const int eggs = Stock().Count("egg");
    Fire(Reward({{"egg", 0}}));
    EXPECT_EQ(closes, 0);
    Fire(Reward({}));
    Fire(Reward({{"moneybox", 10}}).SetMoneybox());
    // An empty reward and one for the moneybox, for which the test sets no target, are closed
    // within Fire, as no frame has run since.
    EXPECT_EQ(closes, 2);

    Target(R"("_acceptedItemsIds": ["egg"], "_defaultActionTemplate": "Common/Panel")");
    Fire(Reward({{"egg", 2}}));
    // Checked without running a frame: when the icon cannot fly, the eggs must be in stock by the
    // time Fire returns.
    EXPECT_EQ(Stock().Count("egg"), eggs + 2);

    Fire(Reward({{"egg", 3}}).SetChest({}));
    // Drops the chest's window, also if it is still in the queue. The reward must close and pay
    // out all the same.
    Fire(CloseAllWindowsSignal{.CloseInQueue = true});
    RunUntil([&] { return closes == 4; });
    EXPECT_EQ(Stock().Count("egg"), eggs + 5);
    log.Clear();
}

TEST_F(Rewarding, ABoosterRunsEvenIfItsIconNeverLands) {
    Fire(Reward({{"fertilizer_item", 1}}));
    // Ends the run before a frame has passed, so the icon is still in the air and only what was
    // saved can start the booster.
    Kill();
    StartGame();
    EXPECT_EQ(Get<IBoosterManager>().GetActivatedBoosters(true).size(), 1u);
}

TEST_F(Rewarding, APictureCreditsNothing) {
    Get<ResourceManager>().MoneyboxRewardWorker().Target = Target(R"("_isNeedToRegisterTarget": false)");
    auto& ownIcon = *Make(R"({"use": "FlyResources/RewardAction", "name": "Own", "active": false})")
                         .Get<DefaultRewardActionComponent>();
    // A bait: if one of the pictures credited its egg, this pending one would be used up and the
    // count at the end would be 0.
    Stock().AddPendingItem("egg", 1, "Test");

    Fire(Reward({{"egg", 1}}).SetMoneybox().AddRewardAction(ownIcon));
    Fire(Reward({{"egg", 1}, {"d_oak", 1}}).SetOnlyFly());
    // The icon was made inactive and outside the flight, so being active under this parent shows
    // that the reward has taken it over.
    EXPECT_TRUE(Named("ParentToReward/Own").IsActive());
    RunUntil([&] { return closes == 2; });

    int takings = 0;
    Fire(Reward({{"egg", 1}}).SetOnlyFly().SetMaterial({.AutoGetReward = true}).SetOnClick([&] { ++takings; }));
    RunUntil([&] { return closes == 3; });
    // The reward is taken by itself, without a click. The extra seconds would reveal a second
    // taking.
    RunSeconds(4);
    EXPECT_EQ(takings, 1);
    EXPECT_EQ(Stock().PendingCount("egg"), 1);
    EXPECT_EQ(Get<StockUnitsModel>().GetCount("d_oak"), 0);
}

TEST_F(Rewarding, ACostIsTakenOnceAndItsPictureTakesNothing) {
    for (const char* look : {"DefaultSpentAction", "CraftSpendAction", "ToPlantFieldAction"}) {
        auto& target = Target(
            Format(R"("_isNeedToRegisterTarget": false, "_defaultActionTemplate": "FlyResources/Spent/{0}")", look));
        // The stock holds none of these tools yet, and a real cost that cannot be met throws, as
        // the last check shows. The picture must therefore leave the stock alone.
        Fire(ShowSpentSignal{{{"saw", 2}, {"axe", 1}}, {}, target});
        // One icon for each kind of good, not for each piece: two saws and an axe make two.
        EXPECT_EQ(target.Object().Children().size(), 2u);
        RunUntil([&] { return target.Object().Children().empty(); });
    }
    Stock().AddItems({{"saw", 2}, {"axe", 1}}, "Test");
    Fire(SpentSignal({{"saw", 2}, {"axe", 1}}, "Test"));
    EXPECT_EQ(Stock().Count("saw") + Stock().Count("axe"), 0);
    EXPECT_THROW(Fire(SpentSignal({{"saw", 1}}, "Test")), std::logic_error);
}

TEST_F(Rewarding, TheLevelWaitsForItsMomentAndSurvivesADroppedRequest) {
    // Lets a second pass before looking, so that a window which opens with a delay is not missed.
    const auto opens = [this] {
        RunSeconds(1);
        return IsOpen("LevelUpWindow");
    };
    Fire(SetAllowedLevelUpWindowSignal{false});
    Stock().AddItem("xp", 15, "Test");
    EXPECT_FALSE(opens());

    // Stands in for anything that clears the windows at the very moment the level asks for its
    // own.
    Subscription dropping =
        Get<SignalBus>().On<OpenWindowSignal>([this] { Fire(CloseAllWindowsSignal{.CloseInQueue = true}); });
    Get<ILevelManager>().CheckLevelUp(true);
    EXPECT_FALSE(opens());
    dropping.Reset();
    // The level rises with its window, so a request that was dropped must not have used it up.
    EXPECT_EQ(Get<PlayerModel>().Level(), 1);

    Fire(ChangeGameStateSignal{GameState::Tutorial});
    // Permission alone is not enough: during the tutorial the window still has to wait.
    Fire(SetAllowedLevelUpWindowSignal{true});
    Stock().AddItem("xp", 1, "Test");
    EXPECT_FALSE(opens());
    Fire(ChangeGameStateSignal{GameState::Default});
    Fire(GameEventSignal(BaseGameEvents::TutorialCompleted));
    EXPECT_TRUE(opens());
}

TEST_F(Rewarding, AGiftFollowsItsWindowInAChest) {
    // The window named Gift is looked up under Windows/, so the template must exist before the
    // signal is fired.
    Get<ViewTemplates>().Define("Windows/Gift", R"({ "margins": 0,
        "BaseGiftFromAdminWindowController": { "_header": "Header", "_rewardOrigin": "Header" },
        "children": [ { "name": "Header", "literal": "Own" } ] })");
    const auto gift = std::make_shared<GiftFromAdminWindowParams>();
    gift->Items = {{"saw", 3}};
    Fire(OpenWindowSignal{"Gift", gift});
    Settle();
    // The text that the template gives its header must survive the opening of the window.
    EXPECT_EQ(TextOf("Gift/Header"), "Own");

    Fire(CloseWindowSignal{"Gift"});
    RunUntil([&] { return IsOpen("RewardChestWindow"); });
    // The saws are promised but not yet credited while the chest waits to be opened.
    EXPECT_EQ(Stock().PendingCount("saw"), 3);
}

TEST_F(Rewarding, TheDailyBonusCountsDownOnce) {
    // Makes the timer reachable from the test and records what the base class calls.
    struct Window : BaseDailyBonusWindowController {
        using BaseDailyBonusWindowController::StartTimer;
        void OnTimerTick(int secondsLeft) override { Ticks.push_back(secondsLeft); }
        void UpdateView() override { ++Updates; }
        void OnClick() override {}

        std::vector<int> Ticks;
        int Updates = 0;
    };
    Get<PlayerModel>().SetTimeMomentToNextDailyReward(Get<TimeManager>().LocalTime() + 2);
    auto& window = Get<Stage>().Root().AddChild("Bonus", false).Add<Window>();
    window.StartTimer();
    // A second start must not leave two timers running, which would record the ticks twice.
    window.StartTimer();
    // Runs past the end of the two seconds, so that a tick after 0 or a second update would be
    // noticed.
    RunSeconds(4);
    EXPECT_EQ(window.Ticks, (std::vector{2, 1, 0}));
    EXPECT_EQ(window.Updates, 1);
}

TEST_F(Rewarding, AnAwardLeadsToWhereItCanBeSeen) {
    std::vector<OpenWindowSignal> asked;
    const Subscription windows = Get<SignalBus>().On<OpenWindowSignal>([&](auto& signal) { asked.push_back(signal); });
    auto& transfer = Get<IAwardWindowTransferProvider>();
    transfer.TryOpenAwardWindowById("coins", "Currency");
    transfer.TryOpenAwardWindowById("nobodys", "UnitSkin");
    // Like the two requests before it, this one leads nowhere: the pine is not in the stock, while
    // the oak is added before it is asked for.
    transfer.TryOpenAwardWindowById("d_pine", "Unit");
    UnitScheme won;
    won.Id = "d_oak";
    Get<StockUnitsModel>().Add(won);
    transfer.TryOpenAwardWindowById("d_oak", "Unit");
    // The window is asked for some frames later, not within the call.
    EXPECT_TRUE(asked.empty());
    RunFrames(3);

    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0].WindowName, "ShopContentWindow");
    EXPECT_EQ(dynamic_cast<ShopContentWindowParams&>(*asked[0].CustomParams).FocusOnUnit, "d_oak");
    log.Clear();
}

TEST_F(Rewarding, AFullWarehouseWarnsTwiceAndThenAsksForItsWindow) {
    std::string told;
    Subscriptions heard;
    heard += Get<SignalBus>().On<ShotFlyTextSignal>([&] { told += "text "; });
    heard += Get<SignalBus>().On<OpenWindowSignal>([&](auto& signal) { told += signal.WindowName + " "; });

    CollectableHelper helper;
    // The callback runs only for what fits. One egg is taken, then the three large amounts give
    // two texts and the window.
    helper.Setup([&] { told += "taken "; });
    for (const int count : {1, 9999, 9999, 9999}) helper.TryCollect("egg", count, {});
    // Setting up again starts the warnings over, so the next failure is a text once more.
    helper.Setup(nullptr);
    helper.TryCollect("egg", 9999, {});
    EXPECT_EQ(told, "taken text text StockFullWindow text ");
    log.Clear();
}

TEST(RewardsQueue, ShowsEachRewardOnceAndInTurn) {
    struct Queue : RewardsQueueManager {
        // Notes the reward at the front whenever the manager wants to show one, and adds nothing
        // when the queue is empty.
        void TryExecute() override { Shown += _rewards.empty() ? "" : _rewards.front().Signal.MechanickTag; }
        std::string Shown;
    } queue;
    queue.Add({ItemPairs(), "a"}, nullptr);
    queue.Add({ItemPairs(), "b"}, [&] { queue.Add({ItemPairs(), "c"}, nullptr); });
    // The second reward has to wait while the first is shown; trying again on every Add would give
    // "aa".
    EXPECT_EQ(queue.Shown, "a");
    // The first closing shows b. The second runs b's callback, which adds c in the middle of
    // closing, and c must still be shown just once. The third finds the queue empty.
    for (int closed = 0; closed < 3; ++closed) queue.OnCloseRewardWindow();
    EXPECT_EQ(queue.Shown, "abc");
}

}  // namespace
}  // namespace Ombrel::Tuppet
