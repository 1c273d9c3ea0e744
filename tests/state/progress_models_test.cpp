/*
 * Checks the rules of quests, triggers, tutorials, statistics, boosters and daily tasks. Quests
 * and triggers take their conditions from balance data that the caller passes in, and keep only
 * counters and states of their own. Inc raises a counter and returns it, and Invoke marks one
 * condition as done and tells whether that was the last. The results are read from return values,
 * from the signals that were heard and from the pushed JSON.
 */
#include "balance/engine/progress/quests_public_model.h"
#include "balance/engine/progress/triggers_public_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "state/engine/progress/boosters_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/progress/stats_private_model.h"
#include "state/engine/progress/triggers_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/game/daily_tasks_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

class Progress : public StateTest {
protected:
    Progress() { StartNewPlayer(); }
};

TEST_F(Progress, QuestRunsFromOpeningToClosing) {
    const auto& events = Heard<GameEventSignal>();
    const auto& registered = Heard<RegisterAlertSignal>();
    const auto& deleted = Heard<DeleteAlertSignal>();
    QuestsModel& quests = Get<QuestsModel>();
    const QuestPublicScheme info{.Character = "miller", .Missions = {{.Id = 1}, {.Id = 2}}};

    quests.Open(9, info);
    quests.Activate(9, info);
    EXPECT_EQ(quests.Quests().At(9).State, QuestState::OPENED);
    EXPECT_EQ(quests.Inc(9, 1, 4), 4);
    // Mission 3 is not part of the quest, so it gets no counter and cannot complete anything.
    EXPECT_EQ(quests.Inc(9, 3, 4), 0);
    EXPECT_FALSE(quests.Invoke(9, 3));
    EXPECT_FALSE(quests.Invoke(9, 1));
    // True because mission 1 is done already. Mission 2 was never counted up, so Invoke does not
    // look at the counter.
    EXPECT_TRUE(quests.Invoke(9, 2));
    quests.Close(9, info);

    EXPECT_EQ(Push(), R"({"quests":{"Quests":{},"ClosedQuests":[9]}})");
    ASSERT_EQ(events.size(), 4u);
    // The ID is text in this event but a number in the last one, and a listener has to ask for the
    // right type.
    EXPECT_EQ(events[1].GetParam<std::string>(EventParams::ID), "9");
    EXPECT_EQ(events[3].GetParam<int>(EventParams::ID), 9);
    EXPECT_THAT(registered.at(0).Tags, ElementsAre("quest_opened", "miller", "9"));
    EXPECT_EQ(deleted.at(0).Tags, registered.at(0).Tags);
    EXPECT_THAT(deleted.at(1).Tags, ElementsAre("quest_completed", "9"));

    // Two missions with one id would share a counter. The refusal must come before anything is
    // stored, so no half-made quest 3 is left.
    EXPECT_THROW(quests.Activate(3, {.Missions = {{.Id = 1}, {.Id = 1}}}), std::logic_error);
    EXPECT_TRUE(quests.Quests().empty());
}

TEST_F(Progress, TriggerSkipsTheStatesWithoutConditions) {
    using enum TriggerState;
    const std::vector<TriggerCondition> some{{.Id = 1}};
    const std::pair<TriggerPublicScheme, std::vector<TriggerState>> cases[] = {
        {{.Activate = some, .Open = some, .Close = some}, {ACTIVATE, OPEN, CLOSE, DONE}},
        {{.Activate = some, .Close = some}, {ACTIVATE, CLOSE, DONE}},
        {{.Open = some}, {OPEN, DONE}},
        {{}, {}}};

    TriggersModel& triggers = Get<TriggersModel>();
    // With conditions for Activate and Close only, the trigger starts in ACTIVATE, skips OPEN and
    // goes on to CLOSE and DONE. Inc must give 1 in each state, so counters start afresh, and the
    // loop ends once DONE has no condition to count. The cases share id 5, so the last one also
    // shows that no finished trigger stays behind.
    for (const auto& [info, expected] : cases) {
        triggers.Activate(5, info);
        std::vector<TriggerState> states;
        if (triggers.Triggers().Contains(5)) states.push_back(triggers.Triggers().At(5).State);
        while (triggers.Inc(5, 1, 1) == 1 && triggers.Invoke(5, 1)) states.push_back(triggers.NextState(5, info));
        EXPECT_EQ(states, expected);
        EXPECT_EQ(triggers.NextState(5, info), UNDEFINED);
    }
}

TEST_F(Progress, TriggerKeepsItsCountersWhenTheBalanceChanges) {
    TriggerScheme trigger{TriggerState::OPEN, {{1, {4, false}}, {2, {1, true}}}};
    // Only the list for the current state, OPEN, is used, so condition 8 is ignored. Condition 1
    // keeps its 4, condition 2 has left the balance and goes, and 3 starts at 0.
    trigger.ActualizeConditions({.Activate = {{.Id = 8}}, .Open = {{.Id = 3}, {.Id = 1}}});
    EXPECT_EQ(ToJson(trigger.Conditions), R"({"1":{"Value":4,"Done":false},"3":{"Value":0,"Done":false}})");
}

TEST_F(Progress, TutorialsRunOneAtATime) {
    TutorialsModel& tutorials = Get<TutorialsModel>();
    EXPECT_TRUE(tutorials.Open("sow"));
    EXPECT_FALSE(tutorials.Open("bake"));
    EXPECT_FALSE(tutorials.Open("sell"));
    tutorials.SetStep(3);
    tutorials.SetStep(5);
    EXPECT_EQ(tutorials.Step(), 5);
    EXPECT_TRUE(tutorials.HasStep(3));

    EXPECT_EQ(tutorials.TryOpenNextTutotial(), std::nullopt);
    tutorials.Close();
    // Nothing is active after Close, so step 6 is dropped and "sow" keeps [3,5].
    tutorials.SetStep(6);
    // The tutorial queued last opens first: "sell" starts while "bake" goes on waiting.
    EXPECT_EQ(tutorials.TryOpenNextTutotial(), "sell");
    EXPECT_EQ(tutorials.Step(), 0);
    EXPECT_EQ(Push(), R"({"tutorials":{"TutorialsQueue":["bake"],"Active":"sell","Steps":{"sow":[3,5],"sell":[]}}})");
}

TEST_F(Progress, StatisticsStayVisibleThoughThatWasNeverPushed) {
    // The stored section says nothing about being available, yet the statistics must not vanish
    // after a restart.
    Pull(R"({"stats":{"Stats":{"4":{"Points":2}}}})");
    EXPECT_EQ(Get<StatsPrivateModel>().Inc(4), 3);
    EXPECT_TRUE(Get<StatsPrivateModel>().StatsAvailable());
}

TEST_F(Progress, BoosterKeepsItsLastFiveActivations) {
    BoostersModel& boosters = Get<BoostersModel>();
    // Of the times 1 to 6 the first is dropped, so index 0 holds 2 and index 4 holds 6. ItemId
    // stays at the first item, and Deactivate closes only the newest activation.
    for (int time = 1; time <= 6; ++time) boosters.Activate(Format("item{0}", time), "rain", {time});
    boosters.Deactivate("rain", 9);

    const Value stored = ParseJson(Push()).value()["boosters"]["Boosters"].AsList().at(0);
    EXPECT_EQ(stored["Key"], Value("rain"));
    EXPECT_EQ(stored["Value"]["ItemId"], Value("item1"));
    const Value::List& times = stored["Value"]["ActivatedTimes"].AsList();
    EXPECT_EQ(ToJson(times.at(0)), R"({"ActivateTime":2,"DeactivateTime":null})");
    EXPECT_EQ(ToJson(times.at(4)), R"({"ActivateTime":6,"DeactivateTime":9})");

    // Started at 1000 for 600 seconds, the booster ends at 1600, and now is clamped to that range:
    // 900 gives 1000, 1300 stays, 2000 gives 1600. A recorded end such as 5000 is returned as it
    // is.
    for (const auto [now, until] : {std::pair{900, 1000}, {1300, 1300}, {2000, 1600}})
        EXPECT_EQ(BoosterTimestamps{1000}.GetClampedDurationDeactivatedTime(now, 600), until);
    EXPECT_EQ((BoosterTimestamps{1000, 5000}).GetClampedDurationDeactivatedTime(1300, 600), 5000);
}

TEST_F(Progress, BoosterKeepsTheTimeThatAnEarlierVersionAdded) {
    Pull(
        R"({"boosters":{"Boosters":[{"Key":"rain","Value":{"ActivatedTimes":[{"ActivateTime":1,"AddedTime":200}]}}]}})");
    Get<BoostersModel>().Activate("item1", "rain", {5});
    Pull(Push());
    // Start 1, duration 100 and the added 200 make 301. Losing AddedTime in the push would give
    // 101.
    EXPECT_EQ(Get<BoostersModel>().Boosters().At("rain").ActivatedTimes.front().NaturalEnd(100), 301);
}

TEST_F(Progress, StreakOfDailyTasksLastsOnlyOverCompletedDaysOfOneWeek) {
    struct Case {
        bool IsDayDone;
        bool IsWeekDone;
        int Streak;
    };
    DailyTasksModel& daily = Get<DailyTasksModel>();
    // The streak of 3 survives only in the first case. A missed day or a finished week sets it to
    // 0, and the day's own counter starts again each time. Both tasks are set anew in each round,
    // so no case depends on the one before.
    for (const Case& day : {Case{true, false, 3}, Case{false, false, 0}, Case{true, true, 0}}) {
        daily.DayTask() = {2, day.IsDayDone};
        daily.WeekTask() = {3, day.IsWeekDone};
        daily.UpdateCalculatedData({{4, DailyTaskScheme::For(4)}}, 100);
        EXPECT_EQ(daily.WeekTask().Value, day.Streak);
        EXPECT_EQ(daily.DayTask().Value, 0);
    }
    EXPECT_EQ(daily.Inc(4, 2), 2);
    EXPECT_TRUE(daily.Invoke(4));
    EXPECT_FALSE(daily.Invoke(5));
}

}  // namespace
}  // namespace Ombrel::Tuppet
