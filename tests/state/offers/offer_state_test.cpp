/*
 * Drives the models for actions, action offers, cyclic groups, chains and roulettes through
 * changes of state, and checks most of them by the exact JSON that Push returns. Push hands over
 * what has changed since the last one, so a test can push its preparations away and then see the
 * effect of the next step alone. Pull feeds stored JSON back, as a restart would. The fixture
 * keeps the same model objects for a whole test, so what a pull leaves behind in memory counts
 * too.
 */
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/actions_private_model.h"
#include "state/engine/offers/cyclic_actions_groups_private_model.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {

namespace {

const DateTime Start(2027, 1, 4);

class OfferState : public StateTest {
protected:
    OfferState() { StartNewPlayer(); }

    /// Takes the stored state back, and pushes the visit that this counts.
    void RestartWith(std::string_view stored) {
        Pull(stored);
        // If the visit stayed pending, it would stand in the next push, and the whole-text
        // comparisons and the section count of removeAll would fail.
        Push();
    }

    ActionsPrivateModel& actions = Get<ActionsPrivateModel>();
    ActionOffersPrivateModel& offers = Get<ActionOffersPrivateModel>();
    CyclicActionsGroupsPrivateModel& groups = Get<CyclicActionsGroupsPrivateModel>();
    UnlimitedOffersPrivateModel& chains = Get<UnlimitedOffersPrivateModel>();
    PrizeRoulettePrivateModel& roulettes = Get<PrizeRoulettePrivateModel>();
};

TEST_F(OfferState, AnActionRunsFromItsStartUntilJustBeforeItsEnd) {
    using enum ActiveActionStates;
    const auto action = actions.SetOrUpdateObservableActions("sale", {Start, 60});

    EXPECT_EQ(action->GetState(Start - 1s), Pending);
    EXPECT_EQ(action->GetState(Start, true), InAction);
    EXPECT_EQ(action->GetState(Start + 59s), InAction);
    // The end is exclusive: at 59 seconds the run still counts, at 60 it is over. LastState stays
    // InAction although None is returned here; the one call that passed true came at Start.
    EXPECT_EQ(action->GetState(Start + 60s), None);
    EXPECT_EQ(action->LastState, InAction);
}

TEST_F(OfferState, ANewRunReplacesTheOldInTheSameRecord) {
    const auto first = actions.SetOrUpdateObservableActions("sale", {Start, 60, 0, true, "bundle", "ring"});
    EXPECT_EQ(actions.SetTriggerAction("sale", {DateTime::FromUnixSeconds(30) + 900ms, 5, 7}), first);

    // Bundle, group and cyclic flag fall back to their defaults, so nothing of the first run leaks
    // into the second. StartDate keeps the 30.9 seconds, while TriggerActionsMap holds whole
    // seconds, here 30.
    EXPECT_EQ(Push(), R"({"actions":{"Actions":[{"Key":"sale","Value":{"Id":"sale",)"
                      R"("StartDate":"1970-01-01T00:00:30.9Z","Duration":5,"Periodicity":7,"BelongsCyclicGroup":false,)"
                      R"("BundleId":"","CyclicGroupId":"","ReplacedStart":"0001-01-01T00:00:00Z"}}],)"
                      R"("TriggerActionsMap":{"sale":30}}})");
}

TEST_F(OfferState, OnlyWhatHasEndedAndDoesNotRepeatIsRemoved) {
    // All are judged at Start + 60s: a duration of 60 has just ended, 61 has a second left, and a
    // duration of 1 is long over but its periodicity keeps it. EndDate is hours away for each
    // chain, so it is Duration that lets the chain "ended" go.
    for (const auto& [id, duration, periodicity] :
         {std::tuple("ended", 60, 0), {"needed", 60, 0}, {"runs", 61, 0}, {"repeats", 1, 1}}) {
        actions.SetOrUpdateObservableActions(id, {Start, duration, periodicity});
        chains.SetOrUpdateObservableOffers(
            id, {.StartDate = Start, .EndDate = Start + 9h, .Duration = duration, .Periodicity = periodicity});
    }
    Push();
    actions.TryRemoveCompletedActions(Start + 60s);
    chains.TryRemoveCompletedOffers(Start + 60s, [](std::string_view id) { return id == "needed"; });

    EXPECT_THAT(Push(), testing::AllOf(testing::HasSubstr("\"Actions\""), testing::HasSubstr("\"UnlimitedOffers\"")));
    EXPECT_TRUE(!actions.GetAction("ended") && actions.GetAction("runs") && actions.GetAction("repeats"));
    EXPECT_TRUE(!chains.GetOffer("ended") && chains.GetOffer("runs") && chains.GetOffer("repeats"));
    EXPECT_TRUE(chains.GetOffer("needed"));
}

TEST_F(OfferState, APullWithoutAListEmptiesItButKeepsTriggerStartsAndOffers) {
    actions.SetTriggerAction("sale", {Start});
    chains.SetTriggerOffer("ladder", {.StartDate = Start});
    offers.SetOrUpdateOffers("basket");
    groups.SetOrUpdateObservableGroup("ring", "bundle");
    roulettes.TryCreateAndAddAction("7");

    // Each section is there and not empty, but lacks its list. A stray key must not keep old
    // entries alive.
    Pull(R"({"actions": {"x": 1}, "actionOffers": {"x": 1}, "cyclicActionsGroups": {"x": 1},
             "unlimited_offers": {"x": 1}, "prizeRoulettes": {"x": 1}})");
    EXPECT_TRUE(actions.GetActions().empty() && chains.GetOffers().empty() && groups.GetGroups().empty());
    EXPECT_EQ(roulettes.GetActionsCount(), 0);
    EXPECT_EQ(actions.GetLastTriggerActionStart("sale"), Start.UnixSeconds());
    EXPECT_EQ(chains.GetLastTriggerOfferStart("ladder"), Start.UnixSeconds());
    EXPECT_TRUE(offers.GetOffer("basket"));
}

TEST_F(OfferState, RemovingMarksOnlyWhenThereWasSomething) {
    const auto removeAll = [&] {
        actions.RemoveAction("it");
        offers.RemoveOffer("it");
        groups.RemoveObservableGroup("it");
        chains.RemoveOffer("it");
        roulettes.Delete("it");
        return ParseJson(Push()).value().AsMap().size();
    };
    actions.SetOrUpdateObservableActions("it", {});
    offers.SetOrUpdateOffers("it");
    groups.SetOrUpdateObservableGroup("it", "bundle");
    chains.SetOrUpdateObservableOffers("it", {});
    roulettes.TryCreateAndAddAction("it");
    // The five additions are pushed away first, so that the counts below come from the removals
    // alone.
    RestartWith(Push());
    EXPECT_EQ(groups.GetGroup("it")->ActiveBundleId, "bundle");

    EXPECT_EQ(removeAll(), 5);
    EXPECT_EQ(removeAll(), 0);
}

TEST_F(OfferState, AChainKeepsItsPlaceThroughANewRunAndARestart) {
    chains.SetOrUpdateObservableOffers("ladder", {})->IncreaseBuy(500, 3);
    // State, dates, duration, limit and periodicity come from this call, while LastBuyTime 500,
    // BuyCount 3 and CurrentOfferReward 3 survive from the line above. A fresh record would put
    // the player back at the start of the chain.
    chains.SetOrUpdateObservableOffers("ladder", {ActiveUnlimitedOfferStates::InAction, Start, Start + 1min, 60, 6, 9});

    const std::string stored = Push();
    EXPECT_EQ(stored,
              R"({"unlimited_offers":{"UnlimitedOffers":[{"Key":"ladder","Value":{"Id":"ladder","State":2,)"
              R"("StartDate":"2027-01-04T00:00:00Z","EndDate":"2027-01-04T00:01:00Z","Duration":60,"LastBuyTime":500,)"
              R"("BuyCount":3,"MaxPurchasesNumber":6,"Periodicity":9,"OfferType":1,"CurrentOfferReward":3,)"
              R"("ReplacedStart":"0001-01-01T00:00:00Z"}}]}})");
    RestartWith(stored);
    // Nothing differs from the stored state here, so SaveChanges has to mark the list by itself.
    // The equal text shows that no field is lost in Pull.
    chains.SaveChanges();
    EXPECT_EQ(Push(), stored);
}

TEST_F(OfferState, ARouletteRemembersEachPrizeOnce) {
    // Neither call creates a roulette for an unknown id; TryCreateAndAddAction has to come first.
    roulettes.AddCompletedPrize("7", 1);
    roulettes.SetPlacementOrder("7", {1});
    EXPECT_EQ(Push(), "{}");

    ASSERT_TRUE(roulettes.TryCreateAndAddAction("7"));
    // Prize 2 comes twice but is stored once, in order of arrival: [2,0]. Prize 0 is an id like
    // the others.
    for (const int prize : {2, 0, 2}) roulettes.AddCompletedPrize("7", prize);
    RestartWith(Push());
    EXPECT_FALSE(roulettes.TryCreateAndAddAction("7"));
    EXPECT_FALSE(roulettes.GetPlacementOrder("7"));
    EXPECT_TRUE(roulettes.IsPrizeCompleted("7", 0));
    EXPECT_FALSE(roulettes.IsPrizeCompleted("7", 1));

    roulettes.SetPlacementOrder("7", {1, 0, 2});
    EXPECT_EQ(Push(), R"({"prizeRoulettes":{"Actions":[{"Key":"7","Value":)"
                      R"({"Id":"7","PrizesPlacementOrder":[1,0,2],"CompletedPrizeIds":[2,0]}}]}})");
}

}  // namespace

}  // namespace Ombrel::Tuppet
