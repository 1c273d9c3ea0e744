#include "events/game/stages/challenge_event_observer.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

/// A town that was left under the final window of an earlier version: the first stage is paid, and its reward waits in
/// the record.
class Challenge : public GameTest {
protected:
    Challenge() {
        options.Date = *DateTime::Parse("2027-01-26T09:00:00Z");
        awake.Events = true;
        KeepOnlyEvents({"challengeevents"});
        StartPrepared(12);
        RunUntil([this] { return Observer().HasRunningEvent(); });

        Run = Observer().GetRunningEvent();
        Record().RewardsForStages = {Observer().GetNextReward(Run)->RewardTemplate};
        Record().StagesCompleted = 1;
        Record().IsCompleted = true;
        Get<IStockModel>().AddItem("harvest_medal", 400, "Test");
        CoinsBefore = Coins();
    }

    ChallengeEventObserver& Observer() { return Get<ChallengeEventObserver>(); }
    ChallengeEventScheme& Record() { return Get<ChallengeEventsModel>().GetScheme(Run.CalendarId); }
    int Coins() { return Get<IStockModel>().TotalCount("coins"); }
    int Medals() { return Get<IStockModel>().TotalCount("harvest_medal"); }

    RunningEvent Run;
    int CoinsBefore = 0;
};

TEST_F(Challenge, WhatTheEndOwesSinceAnEarlierVersionIsPaidOnce) {
    // The medals are those of the next challenge.
    Record().HoldsPoints = false;
    for (int again = 0; again < 2; ++again) {
        Observer().Deactivate(Run);
        EXPECT_EQ(Coins(), CoinsBefore + 310);
    }
    EXPECT_EQ(Medals(), 400);
}

TEST_F(Challenge, WhatIsEarnedAfterAWrongDateHadEndedItIsPaidToo) {
    Observer().Deactivate(Run);
    EXPECT_EQ(Coins(), CoinsBefore + 310 + 210);
    EXPECT_EQ(Medals(), 400 - 270);
}

TEST_F(Challenge, WhatAnEarlierVersionBeganKeepsItsPricesFromNowOn) {
    Record().StartedFields = 0;
    Kill();
    StartGame();
    EXPECT_GT(Record().StartedFields, 0);
}

}  // namespace
}  // namespace Ombrel::Tuppet
