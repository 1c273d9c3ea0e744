#include "events/game/stages/challenge_event_observer.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

/// A town whose challenge is over, and which was left under the final window of an earlier version: the first stage is
/// paid, and its reward waits in the record.
class Challenge : public GameTest {
protected:
    Challenge() {
        options.Date = *DateTime::Parse("2027-01-26T09:00:00Z");
        awake.Events = true;
        KeepOnlyEvents({"challengeevents"});
        StartPrepared(12);
        RunUntil([this] { return Observer().HasRunningEvent(); });
    }

    ChallengeEventObserver& Observer() { return Get<ChallengeEventObserver>(); }
    int Coins() { return Get<IStockModel>().TotalCount("coins"); }
};

TEST_F(Challenge, WhatTheEndOwesSinceAnEarlierVersionIsPaidOnce) {
    const RunningEvent run = Observer().GetRunningEvent();
    ChallengeEventScheme& record = Get<ChallengeEventsModel>().GetScheme(run.CalendarId);
    record.RewardsForStages = {Observer().GetNextReward(run)->RewardTemplate};
    record.StagesCompleted = 1;
    record.IsCompleted = true;
    // Those of the next challenge.
    Get<IStockModel>().AddItem("harvest_medal", 400, "Test");

    const int coins = Coins();
    for (int again = 0; again < 2; ++again) {
        Observer().Deactivate(run);
        EXPECT_EQ(Coins(), coins + 310);
    }
    EXPECT_EQ(Get<IStockModel>().TotalCount("harvest_medal"), 400);
}

}  // namespace
}  // namespace Ombrel::Tuppet
