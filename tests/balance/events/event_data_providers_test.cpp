/*
 * Checks the providers that answer questions about running events: what a game action is worth in
 * the renovation and rating events, and which pass tasks are dealt, renewed and rewarded. They
 * combine three sources: the balance loaded by the test, the player's record of the run, and the
 * server time sent by signal. CompetitionPoints covers the point formulas, PassTasks the life of
 * the tasks. Time is plain seconds, so the limits can be tested to the second.
 */
#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "events/game/providers/rating_event_public_data_provider.h"
#include "events/game/providers/renovation_event_public_data_provider.h"
#include "events/game/providers/trail_passes_task_provider.h"
#include "events/game/providers/trailpass_event_public_data_provider.h"
#include "kit/base/records/json.h"
#include "state/game/events/rating_events_model.h"
#include "state/game/events/renovation_events_model.h"
#include "state/game/events/trail_passes_event_model.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {

namespace {

// Differs from the event id, so that a provider which mixes up the two fails.
constexpr int RunId = 40;
constexpr int EventId = 1;
constexpr RunningEvent TheRun{RunId, EventId};

struct TestObserver : IRunningEvents {
    // A default RunningEvent stands for no event at all. Tests assign {} to end the run.
    bool HasRunningEvent() const override { return Running != RunningEvent(); }
    RunningEvent GetRunningEvent() const override { return Running; }
    const EventPublicScheme* GetPublicEventScheme(int calendarId) const override { return Calendar->Find(calendarId); }

    RunningEvent Running = TheRun;
    Inject<EventsPublicModel> Calendar;
};

class EventDataTest : public BalanceTest {
protected:
    EventDataTest() {
        container.BindInstance(player).As<ILevelAvailable>();
        container.Bind<TimeManager>();
        // Asked for at once, so that the manager exists before a test sends the first time.
        Get<TimeManager>();
    }

    /// Binds a model of the player's state with a record for the run.
    template <class Model, class Record>
    Model& Join(Record record) {
        // The record is activated under the run's id, after the model is set up. The container
        // owns the model, and the reference returned is to that one.
        container.Bind<Model>();
        Get<Model>().Setup();
        Get<Model>().Activate(RunId, std::move(record));
        return Get<Model>();
    }

    void SetTime(int time) { signals.Fire(UpdateServerTimeSignal{time}); }

    TestPlayer player;
};

class CompetitionPoints : public EventDataTest {
protected:
    CompetitionPoints() {
        // The last number is the level at joining: 2 here and 4 for the rating. They differ from
        // each other and from the player's level, so the results show which one a formula used.
        Join<RenovationEventsModel>(RenovationEventScheme(EventId, "renovationevents", 2));
        Join<RatingEventsModel>(RatingEventScheme(EventId, "ratingevents", 4));
        // The run lasts from second 3600 to second 10800, and its bonus begins 3600 before the
        // end, at 7200. Formulas are postfix: "ITEM_SP 2 /" halves the price of an item. Harvest
        // has two missions, and the "99" of the second must not decide the points.
        LoadBalance(R"({"items": {"log": {}, "egg": {}},
            "events": {"40": {"startdate": "1970-01-01T01:00", "enddate": "1970-01-01T03:00"}},
            "ratingevents": {"1": {"config": {"PointsFormula": "LEVEL COUNT *"}}},
            "renovationevents": {"1": {"level": 5, "currency": "paint",
                "config": {"PointsFormula": "ITEM_XP COUNT *", "StagesFormula": "BASE_N AV_ORDER *"},
                "scalefactortime": {"TimeBeforeEnd": 3600, "ScaleFactor": 2.5},
                "missions": [{"event": "harvest", "eventParam": "ID"}, {"event": "harvest", "formula": "99"},
                             {"event": "sell", "eventParam": "ItemsSpent", "formula": "ITEM_SP 2 /"}]}},
            "configs": {"levelsbalance": {"data": [{"averageOrder": 3}, {"averageOrder": 7}, {"averageOrder": 20}]},
                        "itembalance": {"data": [{"Id": "log", "xp": 3, "stockCost": "5:coins"},
                                                 {"Id": "egg", "xp": 1, "stockCost": "2.4:coins"}]}}})");
    }

    static GameEventSignal Harvest(std::string id) { return GameEventSignal("harvest").Add(EventParams::ID, id); }
    static GameEventSignal Sale(ItemPairs items) { return GameEventSignal("sell").Add(EventParams::ItemsSpent, items); }

    TestObserver observer;
    RenovationEventPublicDataProvider renovation{observer};
    RatingEventPublicDataProvider rating{observer};
};

TEST_F(CompetitionPoints, AGameEventIsWorthWhatItsItemsAre) {
    // Four logs at 3 xp give 12, and a missing amount counts as one. In a sale the log gives 3,
    // the egg 2 and the unknown item nothing, 5 in all; rounding only the sum of 3.7 would give 4.
    // A harvest without a known item is worth 1, and so is a sale with an empty list, but a sale
    // of unknown items only is worth 0.
    const std::pair<GameEventSignal, int> cases[] = {
        {Harvest("log").Add(EventParams::Amount, 4), 12},
        {Harvest("log"), 3},
        {Harvest("unknown"), 1},
        {GameEventSignal("harvest"), 1},
        // Each item is rounded up by itself: 2.5 and 1.2.
        {Sale({{"log", 1}, {"unknown", 1}, {"egg", 1}}), 5},
        {Sale({{"unknown", 1}}), 0},
        {Sale({}), 1},
    };
    for (const auto& [signal, points] : cases) EXPECT_EQ(renovation.GetEventPoints(signal), ItemPair("paint", points));

    // No mission asks for "build", so there is no answer rather than zero points.
    EXPECT_FALSE(renovation.GetEventPoints(GameEventSignal("build")));
    observer.Running = {};
    EXPECT_FALSE(renovation.GetEventPoints(Harvest("log")));
}

TEST_F(CompetitionPoints, FormulasGoByTheLevelAtWhichThePlayerJoined) {
    // An empty formula falls back to the one of the event: level 4 times 3 items is 12.
    EXPECT_EQ(rating.CalculateRewardPoints("", "log", 3), 12);
    // Joined at level 2, the player gets the second averageOrder, 7, and 7 times 10 is 70.
    EXPECT_EQ(renovation.CalculateStepPoints(10), 70);
    EXPECT_THROW(rating.CalculateRewardPoints("COUNT 0 /", "log", 3), std::runtime_error);
    // A product with one operand is an error like the division by zero above, not a silent 0.
    EXPECT_THROW(rating.CalculateRewardPoints("COUNT *", "log", 3), std::runtime_error);
}

TEST_F(CompetitionPoints, TheLastHourOfARenovationPaysMore) {
    int changes = 0;
    const Subscription listening = renovation.OnScaleFactorChange.On([&] { ++changes; });

    // 3 points times 2.5 round up to the even 8, and 1 point down to the even 2.
    for (const auto& [time, points] : {std::pair(7199, 3), {7200, 8}, {10799, 8}, {10800, 3}}) {
        SetTime(time);
        EXPECT_EQ(renovation.GetEventPoints(Harvest("log"))->second, points) << time;
    }
    // Four times were set, but 10799 has the factor that 7200 had already brought, so it calls
    // nobody.
    EXPECT_EQ(changes, 3);

    SetTime(7200);
    EXPECT_EQ(renovation.GetEventPoints(Harvest("egg"))->second, 2);
    // The bonus belongs to the run in progress. Another run gets a factor of 1 even within that
    // hour.
    EXPECT_EQ(renovation.GetScaleFactor({RunId + 1, EventId}), 1);
}

TEST_F(CompetitionPoints, ARewardNeedsARunningEventAndItsMission) {
    EXPECT_EQ(renovation.CanGiveEventReward("sell").value().Event, observer.Running);
    // An empty name skips the question of the mission, but the last check shows that it still
    // needs a running event.
    EXPECT_TRUE(renovation.CanGiveEventReward(""));
    EXPECT_FALSE(renovation.CanGiveEventReward("build"));

    observer.Running = {};
    EXPECT_FALSE(rating.CanGiveEventReward(""));
}

TEST_F(CompetitionPoints, TheRealFormulasGivePoints) {
    LoadRealBalance();
    // More than 1, because 1 is what an action without items is worth. Only a higher value shows
    // that the formula counted the bread.
    EXPECT_GT(
        rating
            .GetEventPoints(GameEventSignal("market_order_sell").Add(EventParams::ItemsSpent, ItemPairs{{"bread", 3}}))
            .value()
            .second,
        1);
    EXPECT_TRUE(renovation.GetEventPoints(GameEventSignal("delivery_box_fill")));
    EXPECT_GT(renovation.CalculateStepPoints(6), 0);
}

class PassTasks : public EventDataTest {
protected:
    // Not at the turn of a day, so renewals that keep the hour of the start can be told from
    // renewals at midnight.
    static constexpr int Start = 1000;
    static constexpr int Day = TimeManager::SecondsInDay;

    PassTasks() {
        // The player begins at level 5, which opens task 4 and not yet task 3. One day1 task is
        // dealt at a time from those that are open. There is no amount for months, so task 1 stays
        // in the backlog.
        LoadBalance(R"({"trailpass": {"1": {
            "config": {"AmountOfTasks": {"Day1": 1, "Week": 2}, "Rewards": [{"points": 10}, {"points": 100}, {"points": 250}]},
            "tasks": [{"id": 1, "type": "month", "level_end": 99},
                      {"id": 2, "type": "day1", "level_end": 99, "mission": {"id": 20, "value": "10"}, "Reward": "30"},
                      {"id": 3, "type": "day1", "level_start": 6, "level_end": 20},
                      {"id": 4, "type": "day1", "level_start": 5, "level_end": 5},
                      {"id": 5, "type": "week", "level_end": 99}]}}})");
    }

    // The order matters: the tasks in progress are drawn from the backlog, which has to be there
    // first. Marking the changes as pushed at the end lets IsMarked show only what happens
    // afterwards.
    void Begin() {
        SetTime(Start);
        tasks.GenerateTaskBacklog(TheRun);
        tasks.ResetTime(RunId, Start);
        tasks.CreateTasksInProgress(TheRun);
        passes.ChangesPushed(passes.GetChanges());
    }

    /// The tasks in progress, after a frame at that time.
    std::string TasksAt(int time) {
        SetTime(time);
        tasks.TryToRegenerateTasksInProgress(TheRun);
        return ToJson(passes.Get(RunId).TasksInProgress);
    }

    bool IsMarked() { return !passes.GetChanges().Data.empty(); }

    // Initialized before the providers below it, so the model is bound and active by the time they
    // are built.
    TrailPassesEventModel& passes = Join<TrailPassesEventModel>(TrailPassEventScheme(EventId, "trailpass"));
    TrailPassesTaskProvider tasks;
    TrailpassEventPublicDataProvider answers;
};

TEST_F(PassTasks, ALevelUpDropsWhatItClosesAndAppendsWhatItOpens) {
    Begin();
    // Task 2 has been dealt and stands behind task 4, which is the next day1 task in turn.
    EXPECT_EQ(passes.Get(RunId).TasksBacklog, (std::vector{1, 4, 2, 5}));

    // Level 6 closes task 4, which ends at 5, and opens task 3. The newcomer goes to the very end,
    // behind the week's task, and the others keep their places.
    player.Reached = 6;
    tasks.RegenerateTaskBacklog(TheRun);
    EXPECT_EQ(passes.Get(RunId).TasksBacklog, (std::vector{1, 2, 5, 3}));
    EXPECT_TRUE(IsMarked());
}

TEST_F(PassTasks, APeriodRenewsOnlyItsOwnTasksAndTakesTurnsAmongThem) {
    Begin();
    // Exactly one day later is still too early. The renewal comes a second after that, and until
    // then nothing is marked as changed.
    EXPECT_EQ(TasksAt(Start + Day), R"({"2":0,"5":0})");
    EXPECT_FALSE(IsMarked());

    passes.IncrementTask(RunId, 5, 7);
    // The day gives up task 2 for task 4, while the week's task keeps its 7.
    EXPECT_EQ(TasksAt(Start + Day + 1), R"({"5":7,"4":0})");

    // Days away count as one renewal, and the next stays at the hour of the start.
    EXPECT_EQ(TasksAt(Start + 5 * Day + 5), R"({"5":7,"2":0})");
    // Counted in whole days from the start, not from the late return at 5 days and 5 seconds.
    EXPECT_EQ(passes.Get(RunId).ResetTime.At("day1"), Start + 6 * Day);
    EXPECT_EQ(passes.Get(RunId).ResetTime.At("month"), Start + 28 * Day);
}

TEST_F(PassTasks, ARenewalBeyondTheEndOfTheClockNeverComes) {
    Begin();
    // Adding 28 days here would overflow an int, so the time is held at INT_MAX. The shorter day1
    // period would still fit.
    tasks.ResetTime(RunId, INT_MAX - 2 * Day);
    EXPECT_EQ(passes.Get(RunId).ResetTime.At("month"), INT_MAX);
}

TEST_F(PassTasks, ATaskIsDoneAtItsTargetAndPaysAgainWhenDealtAgain) {
    Begin();
    passes.IncrementTask(RunId, 2, 9);
    // The target is 10, so 9 is not enough and one more is. The model counts by task id 2, while
    // the answers are asked for by mission id 20.
    EXPECT_FALSE(answers.IsTaskDone(TheRun, 20));
    passes.IncrementTask(RunId, 2, 1);
    EXPECT_TRUE(answers.IsTaskDone(TheRun, 20));
    // Done and paid are separate: the reward has to be given before it counts as received.
    EXPECT_FALSE(answers.WasRewardReceived(TheRun, 20));

    passes.GiveRewardByTask(RunId, 2, answers.GetTaskByMission(TheRun, 20)->Reward);
    EXPECT_TRUE(answers.WasRewardReceived(TheRun, 20));
    EXPECT_EQ(answers.GetPoints(TheRun), 30);

    TasksAt(Start + Day + 1);
    // Task 2 left with the renewal, so its count begins anew and gives 1, not 11.
    EXPECT_EQ(passes.IncrementTask(RunId, 2, 1), 1);
    // The turn is back at task 2, dealt with 0 in spite of that 1, and its reward can be earned
    // again.
    EXPECT_EQ(TasksAt(Start + 2 * Day + 1), R"({"5":0,"2":0})");
    EXPECT_FALSE(answers.WasRewardReceived(TheRun, 20));
}

TEST_F(PassTasks, ATaskThatTheBalanceHasLostIsLoggedAndGoesWithTheNextRenewal) {
    // No task 77 exists in the balance, as if it had been removed while the player still had it.
    passes.GetScheme(RunId).TasksInProgress.Set(77, 3);
    EXPECT_FALSE(answers.GetTaskByMission(TheRun, 20));
    EXPECT_THAT(log.Errors(), testing::HasSubstr("CalendarEventId = 40, eventId = 1, missionId = 20"));
    // Begin was not called, so there is no backlog and nothing takes the place of the lost task.
    EXPECT_EQ(TasksAt(Start), "{}");
}

TEST_F(PassTasks, PointsLieBetweenTwoRewardLevels) {
    // The levels are 10, 100 and 250. Exactly 100 already earns the second reward, index 1. Below
    // the first the index is -1 and the range starts at 0; above the last both ends are 250.
    for (const auto& [points, index, least, most] :
         {std::tuple(9, -1, 0, 10), {100, 1, 100, 250}, {120, 1, 100, 250}, {300, 2, 250, 250}}) {
        passes.GetScheme(RunId).Points = points;
        EXPECT_EQ(answers.GetEarnedRewardIndex(TheRun), index) << points;
        EXPECT_EQ(answers.GetMinPointsLevel(TheRun, points), least) << points;
        EXPECT_EQ(answers.GetMaxPointsLevel(TheRun, points), most) << points;
    }
    // For a run without a record the answer is -1, which cannot be mistaken for a number of
    // points.
    EXPECT_EQ(answers.GetMaxPointsLevel({RunId + 1, EventId}, 0), -1);
    EXPECT_EQ(answers.ActiveEvent(), (RunningEvent{RunId, EventId}));
}

TEST_F(PassTasks, WhoDoesEveryTaskOfTheRealPassReachesItsLastReward) {
    LoadRealBalance();
    const TrailPassPublicScheme& pass = *Get<TrailPassesPublicModel>().Find(EventId);
    // Plays at the level that the pass itself asks for.
    player.Reached = pass.Level;
    Begin();

    // 28 days are one whole month period, so the tasks of each period get their renewals. The
    // extra second is needed because a renewal comes only after its moment has passed.
    for (int day = 0; day < 28; ++day) {
        TasksAt(Start + day * Day + 1);
        for (const int taskId : passes.Get(RunId).TasksInProgress.Keys()) {
            const TrailPassTaskPublicScheme& task = *tasks.GetTaskPublicScheme(taskId, EventId);
            // Tasks of longer periods stay in progress over many days and may be paid only once
            // for each time they are dealt.
            if (!answers.WasRewardReceived(TheRun, task.Mission.Id))
                passes.GiveRewardByTask(RunId, taskId, task.Reward);
        }
    }
    // The index counts from 0, so the last reward is one less than their number.
    EXPECT_EQ(answers.GetEarnedRewardIndex(TheRun), std::ssize(pass.Config.Rewards) - 1);
}

}  // namespace

}  // namespace Ombrel::Tuppet
