/*
 * Checks when special offers run, sell out, make room for each other and return, with offers
 * written as short JSON. The fixture binds simple substitutes for rewards, the till and payments,
 * so no store or window is needed. A test sets actions and, where needed, groups, calls Start,
 * then moves the clock or fires signals and reads the running ids. The tests by the clock go
 * through the same steps twice, in a game that keeps running and in one that is restarted around
 * each jump, and expect the same result.
 */
#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"
#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/stock/stock_services.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "offers/engine/specials/actions_manager.h"
#include "offers/engine/specials/actions_observer.h"
#include "offers/engine/specials/specials_installer.h"
#include "platform/engine/store/base_payments_manager.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "support/no_windows.h"
#include "support/state_test.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;

struct TwoPlanks : IRewardTemplateProvider {
    bool HasDynamicItems(std::string_view) const override { return false; }
    std::optional<ItemPairs> GenerateReward(std::string_view, int) override { return ItemPairs{{"planks", 2}}; }
};

struct Purse : IStockService {
    std::string GetHardId() const override { return "bucks"; }
    std::string GetSoftId() const override { return "coins"; }
};

struct OpenTill : ITill {
    bool Take(const ItemPairs&, const std::string&, const Deed&, const GoodsOffer&) override { return true; }
    // Returns no price and does not call the function it is given, so nothing can be bought this
    // way in these tests.
    std::optional<ItemPair> DoAtPrice(const ItemPair&, const std::function<void()>&) override { return {}; }
    bool CanPay(const ItemPairs&, const Deed&, const GoodsOffer&) override { return true; }
    HudGroup CounterOf(std::string_view) const override { return HudGroup::None; }
};

struct TestPayments : BasePaymentsManager {
    // Changes the segment silently. A test has to fire PaymentSegmentUpdateSignal itself before
    // the manager can react.
    void SetSegment(float low, float high) { _segment = {low, high}; }
};

/// What an action needs unless a test says otherwise: it is for all levels and all payers, and sells one thing once.
std::string Action(std::string_view id, std::string_view more) {
    // The further keys stand last, so that one given again there, such as "level", replaces the
    // default. They must not be empty, or the comma before them would break the JSON. The single
    // package of "sale" is named "sale_1".
    return Format(R"("{0}": {"isActive": true, "level": "0-0-1", "paymentSegment": {"maxValue": 999},
        "actionOffers": [{"Id": "{0}_1", "PurchsingMethod": "BuyForBucks", "PurchasesNumber": 1}], {1}})",
                  id, more);
}

/// It is noon on a Monday.
class SpecialOffers : public StateTest {
protected:
    SpecialOffers() {
        container.BindInstance(templates).As<IRewardTemplateProvider>();
        container.BindInstance(purse).As<IStockService>();
        container.BindInstance(till).As<ITill>();
        container.BindInstance(payments).As<IPaymentsManager>();
        container.Bind<GameManager>().As<IGameManager>();
        container.Bind<NoWindows>().As<IWindowManager>();
        container.Bind<ScreenOwner>();
        container.Bind<BinaryParser>();
        container.Bind<OfferRewards>();
        container.Bind<ActionsPublicModel>();
        container.Bind<ActionOffersPublicModel>();
        container.Bind<CyclicActionsGroupsPublicModel>();
        InstallSpecials(container);
        SetGroups("{}");
        StartNewPlayer();
    }

    void SetActions(const std::vector<std::string>& actions) {
        const std::string json = "{" + Join(actions, ",") + "}";
        Get<ActionsPublicModel>().Update(std::make_shared<ActionsPublicScheme>(*ParseJson<ActionsPublicScheme>(json)));
    }
    void SetGroups(std::string_view json) {
        Get<CyclicActionsGroupsPublicModel>().Update(
            std::make_shared<CyclicActionsGroupsPublicScheme>(*ParseJson<CyclicActionsGroupsPublicScheme>(json)));
    }

    void Start() {
        Await(Get<ActionsManager>().InitializeAsync());
        signals.Fire<GameStartedSignal>();
    }
    void Restart() {
        // Only the manager is shut down and initialized again. The models stay, and so do
        // purchases and running offers, as after loading a saved game.
        Get<ActionsManager>().Dispose();
        Start();
    }
    void Skip(TimeSpan span) {
        clock.Skip(span);
        Step(3);
    }
    void Buy(std::string_view action) {
        EXPECT_TRUE(
            Get<ActionOffersBooking>().BuyForBucks(Get<ActionsPublicModel>().GetAction(action)->ActionOffers[0]));
    }

    // Sorted by id, so the tests do not depend on the order in which the manager keeps its
    // actions.
    std::string Running() {
        std::vector<std::string> ids;
        for (const auto& action : Get<ActionsManager>().GetRunningActions()) ids.push_back(action->Id);
        std::ranges::sort(ids);
        return Join(ids, " ");
    }

    TwoPlanks templates;
    Purse purse;
    OpenTill till;
    TestPayments payments;
};

TEST(SpecialOfferRuns, FollowEachOtherWithAPause) {
    struct Case {
        int Periodicity, Now, Start;
    };
    const auto at = [](int seconds) { return DateTime::FromUnixSeconds(seconds); };
    // A run of 100 seconds and a pause of 50 make a cycle of 150. Second 170 lies in the run from
    // 150, second 120 in the pause, which still gives the run from 0, and second 150 already opens
    // the next one. With a periodicity of 0 there is just one run, even long after its end.
    for (const auto& [periodicity, now, start] :
         {Case{50, 60, 0}, Case{50, 170, 150}, Case{50, 120, 0}, Case{50, 150, 150}, Case{0, 500, 0}})
        EXPECT_EQ(GetActionRunningPeriod(at(0), 100, periodicity, at(now)).Start, at(start)) << now;

    const ActionRun hourly{at(0), 3600, 7200};
    // The cycle is 10800 seconds. At 4600 the action pauses, so the next start is given, 6200
    // seconds later; at 12600 it is running, so the start 1800 seconds ago is given.
    EXPECT_EQ(CurrentOrNextStart(hourly, at(3600 + 1000)), at(4600 + 6200));
    EXPECT_EQ(CurrentOrNextStart(hourly, at(3600 + 9000)), at(12600 - 1800));
}

TEST_F(SpecialOffers, AreSoldOutByTheirOwnLimitOrThatOfTheirPackages) {
    SetActions({R"("pair": {"isActive": true, "level": "0-0-1", "overallBuyCount": 2, "actionOffers": [
        {"Id": "a", "PurchasesNumber": 1}, {"Id": "b", "PurchasesNumber": 2}]})",
                R"("none": {"isActive": true, "level": "0-0-1"})"});
    const ActionsPublicModel& actions = Get<ActionsPublicModel>();
    auto& booking = Get<ActionOffersBooking>();
    // A copy, so that the limit can be changed below without touching the public model.
    ActionPublicScheme pair = *actions.GetAction("pair");
    EXPECT_FALSE(booking.IsSoldOut(pair));
    EXPECT_TRUE(booking.IsSoldOut(*actions.GetAction("none")));

    booking.Prepare(pair);
    Get<ActionOffersPrivateModel>().GetOffer("a")->BuyCount = 1;
    Get<ActionOffersPrivateModel>().GetOffer("b")->BuyCount = 1;
    // One purchase of each package makes two, the limit of the whole action, although "b" could
    // still be sold once. Without an overall limit, which 0 stands for, the action is sold out
    // only when both packages are.
    EXPECT_TRUE(booking.IsSoldOut(pair));
    pair.OverallBuyCount = 0;
    EXPECT_FALSE(booking.IsSoldOut(pair));
    Get<ActionOffersPrivateModel>().GetOffer("b")->BuyCount = 2;
    EXPECT_TRUE(booking.IsSoldOut(pair));
}

TEST_F(SpecialOffers, OfOneGroupDoNotFollowWhileAnotherRuns) {
    SetActions({Action("first", R"("actionGroup": "g", "duration": 3600, "level": "1-0-0")"),
                Action("second", R"("actionGroup": "g", "duration": 3600, "level": "0-0-2")")});
    Start();
    EXPECT_EQ(Running(), "first");

    Get<BasePlayerModel>().SetLevel(2);
    signals.Fire(LevelUpSignal{2});
    EXPECT_EQ(Running(), "first");
    Restart();
    EXPECT_EQ(Running(), "first");

    Skip(1h);
    // The hour has ended the first action and freed the group. The second one already fits the
    // level, and this signal lets the manager choose again.
    signals.Fire(LevelUpSignal{2});
    EXPECT_EQ(Running(), "second");
}

TEST_F(SpecialOffers, OfAnotherSegmentRunToTheirEndAndThenMakeRoom) {
    SetActions({Action("poor", R"("paymentSegment": {"maxValue": 0}, "duration": 3600, "periodicity": 3600)"),
                Action("rich", R"("paymentSegment": {"minValue": 5, "maxValue": 999}, "duration": 7200)")});
    Start();
    EXPECT_EQ(Running(), "poor");

    payments.SetSegment(5, 20);
    signals.Fire(PaymentSegmentUpdateSignal());
    EXPECT_EQ(Running(), "poor rich");
    Restart();
    EXPECT_EQ(Running(), "poor rich");
    // The first action may finish its hour although the player has left its segment. Its next run
    // would be due after the second hour, but by then it no longer fits, so nothing is left.
    Skip(1h);
    EXPECT_EQ(Running(), "rich");
    Skip(1h);
    EXPECT_EQ(Running(), "");
}

TEST_F(SpecialOffers, GiveTheGiftForBuyingAllOnceAndMakeUpForAMissingOne) {
    SetActions({Action("sale", R"("duration": 3600, "redeemReward": {"Id": "gift", "PurchasesNumber": 1})")});
    const auto& rewards = Heard<RewardSignal>();
    Start();
    // The count is set directly, past the booking, so the action is bought out without its gift.
    // The next start has to notice this and give the gift, and the start after that must not give
    // it again.
    Get<ActionOffersPrivateModel>().GetOffer("sale_1")->BuyCount = 1;
    EXPECT_TRUE(rewards.empty());
    Restart();
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_EQ(rewards[0].MechanickTag, "ActionOffers");
    Restart();
    EXPECT_EQ(rewards.size(), 1u);
}

/// With true, the game starts again after each step.
class SpecialOffersByTheClock : public SpecialOffers, public testing::WithParamInterface<bool> {
protected:
    std::string After(TimeSpan span) {
        // What happens while the game is closed is only seen at the next start.
        const DateTime seen = Get<BasePlayerModel>().LastVisit();
        if (GetParam()) Get<ActionsManager>().Dispose();
        Skip(span);
        if (GetParam()) {
            // The frames stepped in Skip may have moved the last visit on. Putting it back makes
            // the whole span count as time in which the game was closed.
            Get<BasePlayerModel>().SetLastVisit(seen);
            Start();
        }
        return Running();
    }
};

TEST_P(SpecialOffersByTheClock, StartEndAndComeBack) {
    SetActions({Action("once", R"("duration": 5400)"),
                Action("daily", R"("startdate": "2027-01-03T13:00:00Z", "duration": 3600, "periodicity": 82800)")});
    // It is 12:00. The first action lasts until 13:30. The daily one began at 13:00 the day
    // before, and 3600 plus 82800 seconds make exactly one day, so it returns at 13:00 today and
    // tomorrow for an hour each.
    Start();
    EXPECT_EQ(Running(), "once");
    EXPECT_EQ(After(1h), "daily once");
    EXPECT_EQ(After(1h), "");
    EXPECT_EQ(After(22h), "");
    EXPECT_EQ(After(1h), "daily");
    EXPECT_EQ(After(1h), "");
}

TEST_P(SpecialOffersByTheClock, ComeBackWithFreshLimitsWhenTheyAreBoughtOut) {
    SetActions({Action("sale", R"("duration": 3600, "periodicity": 3600)")});
    Start();
    Buy("sale");
    EXPECT_EQ(Running(), "");
    // Selling out ends the run but does not bring the next one forward. One hour of running and
    // one of pause still have to pass, so the sale returns after two hours, not after 30 or 90
    // minutes.
    EXPECT_EQ(After(30min), "");
    EXPECT_EQ(After(1h), "");
    EXPECT_EQ(After(30min), "sale");
    Buy("sale");
    EXPECT_EQ(Running(), "");
}

TEST_P(SpecialOffersByTheClock, TakeTurnsInARing) {
    SetActions(
        {Action("a", R"("duration": 7200)"), Action("b", R"("duration": 7200)"), Action("c", R"("duration": 3600)")});
    SetGroups(R"({"ring": {"actionsBundle": [{"id": "A", "sort": 1, "interval": 3600, "actions": [{"id": "a"}]},
                                             {"id": "B", "sort": 2, "interval": 0, "actions": [{"id": "b"}]}]},
                  "lonely": {"actionsBundle": [{"id": "C", "interval": 3600, "actions": [{"id": "c"}]}]}})");
    Start();
    // In the ring, "a" has hours 0 to 2, the interval takes the third, "b" has hours 3 to 5, and
    // then "a" returns. The lonely bundle follows itself, one hour on and one off, which explains
    // "c" at hours 0, 2 and 4.
    EXPECT_EQ(Running(), "a c");
    // A bought-out bundle gives up neither its time nor its place.
    Buy("a");
    EXPECT_EQ(After(1h), "");
    EXPECT_EQ(After(1h), "c");
    EXPECT_EQ(After(1h), "b");
    EXPECT_EQ(After(1h), "b c");
    EXPECT_EQ(After(1h), "a");
}

TEST_P(SpecialOffersByTheClock, LeaveTheNextRunWholeWhenAPaymentComesInLate) {
    SetActions({Action("a", R"("duration": 3600)"), Action("b", R"("duration": 3600)"),
                Action("sale", R"("duration": 3600, "periodicity": 3600)")});
    SetGroups(R"({"ring": {"actionsBundle": [{"id": "A", "interval": 0, "actions": [{"id": "a"}]},
                                             {"id": "B", "interval": 0, "actions": [{"id": "b"}]}]}})");
    Start();
    EXPECT_EQ(Running(), "a sale");
    EXPECT_EQ(After(1h), "b");
    // Both runs ended an hour ago at the latest moment of their time, yet their payments are
    // booked only now. They belong to those past runs, so at the second hour both actions must
    // start with their limits unused.
    Buy("a");
    Buy("sale");
    EXPECT_EQ(After(1h), "a sale");
}

TEST_P(SpecialOffersByTheClock, SellAnewInEachRunButCountAllTowardsTheGiftForBuyingAll) {
    constexpr auto Repeating = R"("duration": 3600, "periodicity": 3600, "actionOffers": [
        {"Id": "{0}", "PurchsingMethod": "BuyForBucks", "PurchasesNumber": 3}], {1})";
    // The empty title only fills the place of the further keys, which must not be left blank after
    // the comma.
    SetActions({Action("fair", Format(Repeating, "apple", R"("title": "")")),
                Action("set", Format(Repeating, "basket", R"("redeemReward": {"Id": "gift", "PurchasesNumber": 1})"))});
    const auto bought = [this](const char* offer) { return Get<ActionOffersPrivateModel>().GetOffer(offer)->BuyCount; };
    Start();
    for (const char* action : {"fair", "fair", "set"}) Buy(action);
    EXPECT_EQ(After(30min), "fair set");
    EXPECT_EQ(bought("apple"), 2);

    // Two hours after the start a new run begins. The apples start again at 0, while the basket
    // keeps its 1, because the gift for buying all counts purchases over several runs.
    EXPECT_EQ(After(90min), "fair set");
    EXPECT_EQ(bought("apple"), 0);
    EXPECT_EQ(bought("basket"), 1);

    // An older version has counted on from run to run.
    Get<ActionOffersPrivateModel>().GetOffer("apple")->BuyCount = 2;
    // Two hours back lies before the current run, which has just begun. The start must therefore
    // treat these two purchases as old and clear them.
    Get<ActionOffersPrivateModel>().GetOffer("apple")->LastBuyTime = Get<TimeManager>().CurrentTime() - 7200;
    Restart();
    EXPECT_EQ(bought("apple"), 0);
}

// Runs each of the clock tests with false and with true, and names the two variants so that a
// failure shows which one it was.
INSTANTIATE_TEST_SUITE_P(Game, SpecialOffersByTheClock, testing::Bool(),
                         [](const auto& info) { return info.param ? "StartedAgain" : "Running"; });

}  // namespace
}  // namespace Ombrel::Tuppet
