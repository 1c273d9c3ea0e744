/*
 * Checks the saved state of several smaller features, from orders and alerts to adverts and
 * puzzles. Each test starts with a new player, pulls saved JSON or calls the model directly, and
 * then looks at the answers or at the text of the next push. Much of it concerns odd input: ids
 * that occur twice, counters at their limit and saved values that contradict each other.
 */
#include "state/engine/events/challenge_events_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "state/engine/orders/order_manager_model.h"
#include "state/engine/progress/achievements_model.h"
#include "state/engine/progress/alerts_model.h"
#include "state/game/ads_manager_private_model.h"
#include "state/game/bot_private_model.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/complex_analysis_private_model.h"
#include "state/game/puzzle_private_scheme.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

class FeatureState : public StateTest {
protected:
    FeatureState() { StartNewPlayer(); }
};

TEST_F(FeatureState, OrdersAreFoundByIdAndTypeAndNoIdComesTwice) {
    // All three orders share id 4 and differ only in type, which is compared with regard to case:
    // "order" finds one of them.
    Pull(R"({"orders":{"LastId":4,"OpenedOrders":[{"Id":4,"Type":"order"},{"Id":4,"Type":"Order"},{"Id":4}]}})");
    OrderManagerModel& orders = Get<OrderManagerModel>();
    EXPECT_EQ(orders.GetOpenedOrders("order").size(), 1u);

    // RemoveOrder takes away a single order, the first with this id, while RemoveOpenedOrder below
    // clears all that are left.
    orders.RemoveOrder(4);
    EXPECT_EQ(orders.GetOrder(4)->Type, "Order");
    orders.RemoveOpenedOrder(4);
    EXPECT_EQ(orders.GetOrder(4), nullptr);
    // New ids follow LastId and not the open orders, so 4 is not given out again though no order
    // has it any more.
    EXPECT_EQ(orders.GetNewId(), 5);

    Pull(R"({"orders":{"LastId":2147483647}})");
    // There is no id after the largest int, and wrapping around would lead to ids already used, so
    // the call throws.
    EXPECT_THROW(orders.GetNewId(), std::overflow_error);
}

TEST_F(FeatureState, OrderCreatorsKeepTheirSchemesWhetherTheyHaveStartedOrNot) {
    OrderManagerModel& orders = Get<OrderManagerModel>();
    const auto live = std::make_shared<MainOrderCreatorPrivateScheme>();
    // "Main" has a live scheme before the data arrive, while "Later" has none. The pull must fill
    // the live object in place, as the change made through `live` further down has to show up in
    // the push.
    orders.CreatorsData().Set("Main", live);
    Pull(R"({"orders":{"CreatorsData":{"Main":{"PowerChence":{"mill":1}},"Later":{"Level":2}}}})");
    EXPECT_EQ(ToJson(*orders.GetCreatorData("Main")), R"({"PowerChence":{"mill":1}})");

    live->PowerChence["mill"] = 2;
    Push();
    // A write straight into the scheme goes unnoticed by the model. GetNewId changes LastId, which
    // marks the orders, and the whole entry is then written, with the untouched data of "Later" in
    // it.
    orders.GetNewId();
    EXPECT_EQ(Push(),
              R"({"orders":{"LastId":1,"CreatorsData":{"Main":{"PowerChence":{"mill":2}},"Later":{"Level":2}}}})");
}

TEST_F(FeatureState, OrderSlotStoresOnlyItsOrdersId) {
    const auto order = std::make_shared<BaseOrder>(BaseOrder{.Id = 6, .Required = {{"egg", 2}}});
    const auto slot = std::make_shared<CitizenOrderPrivateItem>(order, 100, 60, "miller", 12);
    CitizenOrderManagerPrivateModel& citizens = Get<CitizenOrderManagerPrivateModel>();
    citizens.AddOrder(slot);
    // The slot writes the order's id, 6, but not what the order requires; that stays with the
    // order itself, to which the slot only points.
    EXPECT_EQ(Push(),
              R"({"citizenOrder":{"OpenedOrders":[)"
              R"({"Id":6,"Hold":60,"CreateAt":100,"IsAdsOrder":false,"Character":"miller","UnitInstance":12}]}})");
    EXPECT_EQ(citizens.GetOrderForUnit(12)->Required(), order->Required);

    // Putting a slot on hold lets go of its order, hence id 0 and no requirements, and starts the
    // hold of 30 at time 200.
    slot->SetOnHold(200, 30);
    EXPECT_EQ(slot->ToText(), "[Id: 0, Create at:200, Hold: 30]");
    EXPECT_TRUE(slot->Required().empty());
    EXPECT_THROW(citizens.SaveReplasedOrder(6, slot), std::logic_error);
}

TEST_F(FeatureState, AlertsAreFoundBySomeTagsOrByAll) {
    AlertsModel& alerts = Get<AlertsModel>();
    const auto bench = alerts.RegisterAlert({"shop", "bench"}, 1, true);
    alerts.RegisterAlert({"shop", "well"}, 2, true);

    EXPECT_EQ(alerts.GetAlerts({"shop"}).size(), 2u);
    EXPECT_TRUE(alerts.GetAlerts({}).empty());
    // GetAlerts is content with one common tag, but HasAlert wants the full set: "shop" alone is
    // not enough, while both tags match in either order.
    EXPECT_FALSE(alerts.HasAlert({"shop"}));
    EXPECT_TRUE(alerts.HasAlert({"bench", "shop"}));
    EXPECT_TRUE(alerts.RemoveAlert(*bench));
    EXPECT_FALSE(alerts.RemoveAlert(*bench));
}

TEST_F(FeatureState, AdvertCountersStartAnewEachDay) {
    AdsManagerPrivateModel& ads = Get<AdsManagerPrivateModel>();
    ads.CheckMidnight(86400);
    ads.GetItem("bell").Shoot = 2;
    ads.CheckMidnight(86400);
    EXPECT_EQ(ads.GetItem("bell").Shoot, 2);
    // Also after one on which the clock was far ahead.
    for (const int midnight : {900 * 86400, 2 * 86400}) {
        ads.CheckMidnight(midnight);
        // Reads the counter, which must be 0 after a change of day, and sets it to 2 again for the
        // next round. The second midnight is earlier than the first, so any difference has to
        // reset, not only a later day.
        EXPECT_EQ(std::exchange(ads.GetItem("bell").Shoot, 2), 0);
    }
}

TEST_F(FeatureState, AnalysisBlockStaysOffOnceDeactivatedForGood) {
    ComplexAnalysisPrivateModel& analysis = Get<ComplexAnalysisPrivateModel>();
    // The first round ends with a plain deactivation, after which the block may be activated
    // again. The second ends with a permanent one, which the Activate after the loop must not
    // undo.
    for (const bool permanent : {false, true}) {
        EXPECT_TRUE(analysis.CanActivate(3));
        analysis.Activate(3);
        EXPECT_FALSE(analysis.CanActivate(3));
        analysis.Deactivate(3, permanent);
    }
    analysis.Activate(3);
    EXPECT_FALSE(analysis.ToList().at(0).second.Activated);
    EXPECT_FALSE(analysis.CanActivate(3));
}

TEST_F(FeatureState, CountersOfWhatWasTakenDoNotWrapAround) {
    constexpr int most = std::numeric_limits<int>::max();
    // Each counter starts at the largest int, 2147483647, where adding one would be undefined
    // behaviour. The calls below must leave them there.
    Pull(ReplaceAll(R"({"achievements":{"Achievements":{"1":{"RewardStage":MOST}}},
        "challengeevents":{"Events":{"1":{"EventId":2,"StagesCompleted":MOST}}},
        "unlimited_offers":{"UnlimitedOffers":[{"Key":"a","Value":{"BuyCount":MOST,"CurrentOfferReward":MOST}}]}})",
                    "MOST", std::to_string(most)));
    const auto chain = Get<UnlimitedOffersPrivateModel>().GetOffer("a");
    chain->IncreaseBuy(0, 1);
    Get<AchievementsModel>().RewardReceived(1);
    Get<ChallengeEventsModel>().CompleteStage({1, 2});

    EXPECT_EQ(chain->BuyCount, most);
    EXPECT_EQ(chain->CurrentOfferReward, most);
    EXPECT_EQ(Get<AchievementsModel>().GetRewardedStage(1), most);
    EXPECT_EQ(Get<ChallengeEventsModel>().GetCurrentStage({1, 2}), most);
}

TEST_F(FeatureState, ContradictionsInSavedDataAreMendedOnReading) {
    // State 2 comes with no other data to support it, so it is read as Undefined, and a box cannot
    // be loaded from there.
    Pull(R"({"botdata":{"State":2}})");
    EXPECT_EQ(Get<BotPrivateModel>().State(), DeliveryActorState::Undefined);
    EXPECT_THROW(Get<BotPrivateModel>().LoadBox(7), std::logic_error);
    // Seven pieces cannot have been viewed when three are open, so the count is cut to 3.
    EXPECT_EQ(ParseJson<PuzzlePrivateScheme>(R"({"Viewed":7,"OpenedPuzzle":[[0,0],[0,1],[2,2]]})").value().Viewed, 3);
}

}  // namespace
}  // namespace Ombrel::Tuppet
