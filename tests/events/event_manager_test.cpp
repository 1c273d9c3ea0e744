/*
 * Drives EventManager through a calendar by moving a clock that starts at noon and firing the
 * signals a running game would send. Fair stands in for a real event: the manager calls it, and it
 * writes what it was told into Notes, while opened windows are gathered in a list of their own.
 * Tests set up the calendar, saved record or event definition first, then call Start, then Skip,
 * and compare the notes, windows and records. Notes and windows only grow during a test, so one
 * late check also covers the steps before it.
 */
#include "events/engine/event_manager.h"

#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/engine/events/events_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/base_event_observer.h"
#include "events/engine/event_preview_params.h"
#include "events/engine/events_point_aggregator.h"
#include "state/engine/events/challenge_events_model.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/no_windows.h"
#include "support/state_test.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

// The key of the calendar entry, which names one run. The same event can have several runs, each
// with its own key.
constexpr int RunId = 3;
// The event that the entry refers to as its item. It also ends the window names, as in
// "ActivateFair7".
constexpr int EventId = 7;

struct TestGame : GameManager {
    Engine::GameState GameState() const override { return State; }

    // Tests set this directly. The manager learns of the change only when they fire
    // GameStateChangedSignal as well.
    Engine::GameState State = GameState::Default;
};

/// Event 7, in which a harvest earns a ribbon. It notes what it is told.
class Fair : public TypedEventObserver<ChallengeEventsModel, ChallengeEventScheme>, public ICompetitionEventObserver {
public:
    Fair() {
        // The tests may still change this definition, since the helpers below refer to it and do
        // not copy it.
        Definition.Currency = "ribbon";
        Definition.Missions.emplace_back().EventName = "harvest";
    }

    std::string UnitId() const override { return "fair_tent"; }
    void OpenWindow(RunningEvent) override { Notes.push_back("window"); }
    BaseEventInfoHelper& DataProvider() override { return _points; }
    const CompetitionEventConfigScheme* GetConfigScheme(int) const override { return &Definition.Config; }

    BaseCompetitionEventPublicScheme Definition;
    std::vector<std::string> Notes;

private:
    struct Points : BaseEventInfoHelper {
        explicit Points(const Fair& fair) : BaseEventInfoHelper(fair), Event(fair.Definition) {}

        const std::string& EventTemplate() const override { return Event.Prefab; }
        const std::string& Currency() const override { return Event.Currency; }
        std::span<const EventMissionScheme> GetMissions(int) const override { return Event.Missions; }
        std::optional<int> CalculateRewardPoints(std::string_view formula, std::string_view, int) const override {
            // An empty formula is worth one point, and any other throws, which lets a test see how
            // the aggregator takes a failure.
            return formula.empty() ? 1 : throw std::runtime_error("no number");
        }

        const BaseCompetitionEventPublicScheme& Event;
    };

    struct Progress : CompetitionEventProgressHandler {
        explicit Progress(Fair& fair) : CompetitionEventProgressHandler(fair), Notes(fair.Notes) {}

        void OnImplementMission(const EventMissionScheme& mission, RunningEvent, const GameEventSignal&) override {
            Notes.push_back(mission.EventName);
        }

        // Refers to the fair's own list, so missions land in order between "start" and "finish".
        std::vector<std::string>& Notes;
    };

    const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const override {
        // Knows only event 7, so any other id gets null.
        return eventId == EventId ? &Definition : nullptr;
    }
    std::string PrefabWindowKey() const override { return "Fair"; }
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override {
        return std::make_unique<Progress>(*this);
    }
    ChallengeEventScheme CreateImplementedPrivateData(const EventPublicScheme& entry) const override {
        return {entry.EventEntity()->Item, entry.EventEntity()->Collection, 1};
    }
    void AfterActivateHook(int id, const EventPublicScheme&) override {
        Notes.push_back("start");
        // Clears the ribbons that were left from earlier: a stock of 5 is 0 once the event has
        // started.
        TakeOverCurrency({id, EventId});
    }
    void TryFinishEvent(RunningEvent run) override {
        Notes.push_back("finish");
        // Moves the record from the open events to the closed ones, where it stays until a later
        // run has ended.
        CloseRecord(run.CalendarId);
    }

    Points _points{*this};
};

/// It is noon. The fair is announced at 13:00, and runs from 14:00 to 15:00.
class EventCalendar : public StateTest {
protected:
    // The calendar is in place before the player starts, and the manager is not initialised here,
    // so a test can still change the clock, the record or the definition before Start.
    EventCalendar() {
        container.BindInstance(game).As<IGameManager>();
        container.Bind<NoWindows>().As<IWindowManager>();
        container.Bind<ScreenOwner>();
        container.BindInstance(fair).As<IEventObserver, ICompetitionEventObserver>();
        container.Bind<BinaryParser>();
        container.Bind<EventsPublicModel>();
        SetCalendar("");
        StartNewPlayer();
    }

    // The text is put behind entry 3 inside the same object, so it must be empty or begin with a
    // comma. The announcement is given in seconds before the start: 3600 before 14:00 is 13:00.
    void SetCalendar(std::string_view furtherEntries) {
        const std::string json =
            R"({"3": {"event": [{"collection": "challengeevents", "item": 7}], "announcement": 3600,
            "startdate": "2027-01-04T14:00:00Z", "enddate": "2027-01-04T15:00:00Z"})" +
            std::string(furtherEntries) + "}";
        Get<EventsPublicModel>().Update(std::make_shared<EventsPublicScheme>(*ParseJson<EventsPublicScheme>(json)));
    }

    // The manager and ScreenOwner come first, and the two screen signals follow, so that both are
    // there when the signals are fired. Time that should pass while the game is closed has to be
    // skipped before this call.
    void Start() {
        Await(manager.InitializeAsync());
        Get<ScreenOwner>();
        signals.Fire<LocationScreenCompleteSignal>();
        signals.Fire<OnLoadingScreenClosedSignal>();
        Step(3);
    }

    /// As a run before this one has saved it.
    void SetRecord(std::string_view flags) {
        Pull(R"({"challengeevents": {"Events": {"3": {"EventId": 7, "Type": "challengeevents", )" + std::string(flags) +
             "}}}}");
    }

    void Skip(TimeSpan span) {
        clock.Skip(span);
        Step(5);
    }

    std::vector<std::string> WindowNames() const {
        std::vector<std::string> names;
        for (const OpenWindowSignal& window : windows) names.push_back(window.WindowName);
        return names;
    }

    TestGame game;
    Fair fair;
    EventManager manager;
    // Listening begins with the fixture, so windows opened during Start are in the list too.
    const std::vector<OpenWindowSignal>& windows = Heard<OpenWindowSignal>();
};

TEST_F(EventCalendar, AnnouncesStartsAndEndsAnEventWhileThePlayerStaysInTown) {
    const auto& alerts = Heard<RegisterAlertSignal>();
    const auto& analytics = Heard<AnalyticsCustomEventSignal>();
    Get<IStockModel>().AddItem("ribbon", 5, "earlier");
    Start();
    Skip(1h);
    // At 13:00 sharp nothing is announced yet. One second later it is.
    EXPECT_THAT(windows, IsEmpty());

    Skip(1s);
    ASSERT_THAT(WindowNames(), ElementsAre("AnnounceFair7"));
    EXPECT_EQ(dynamic_cast<EventPreviewParams&>(*windows[0].CustomParams).StartDate, DateTime(2027, 1, 4, 14));
    EXPECT_THAT(alerts.at(0).Tags, ElementsAre("challengeeventsInfo"));
    EXPECT_THAT(manager.GetAnnouncmentEvents().Keys(), ElementsAre(RunId));
    // An announced event has no unit in town. The fair is handed out as the worker only once it
    // runs.
    EXPECT_FALSE(manager.GetWorkerWithUnit());

    Skip(1h);
    ASSERT_THAT(WindowNames(), ElementsAre("AnnounceFair7", "ActivateFair7"));
    // For a running event the field StartDate carries the moment of its end, 15:00.
    EXPECT_EQ(dynamic_cast<EventPreviewParams&>(*windows[1].CustomParams).StartDate, DateTime(2027, 1, 4, 15));
    EXPECT_EQ(manager.GetWorkerWithUnit(), &fair);
    // It is 14:00:01 now, so one second of the hour is gone.
    EXPECT_EQ(fair.GetEventDuration(RunId), 3599);
    EXPECT_EQ(Get<IStockModel>().Count("ribbon"), 0);

    signals.Fire<GameStateChangedSignal>();
    // Closing the start window leads on to the event's own window, which is the "window" note
    // between start and finish.
    windows[1].CustomParams->OnClose();
    Skip(1h);
    EXPECT_THAT(fair.Notes, ElementsAre("start", "window", "finish"));
    EXPECT_EQ(windows.size(), 2u);
    EXPECT_EQ(analytics.at(0).GetAll().At("event_name"), EventValue("challengeevents7"));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(EventCalendar, GoesOnWithAnEventThatAClockHadEndedByMistake) {
    Skip(150min);
    Start();
    const int now = Get<TimeManager>().CurrentTime();
    // The clock is first told 15:30, which ends the run, and then 14:30 again. The run has to
    // start anew although its record was closed.
    for (const int told : {now + 3600, now}) {
        signals.Fire(UpdateServerTimeSignal{told});
        Skip(1s);
    }
    EXPECT_THAT(fair.Notes, ElementsAre("start", "finish", "start"));
}

TEST_F(EventCalendar, StartsAnEventWhoseAnnouncementWasSeenBeforeARestart) {
    SetRecord(R"("AnounceViewed": true, "Activated": false)");
    Skip(90min);
    Start();
    Skip(30min);
    // It is exactly 14:00, and the start moment already belongs to the event. The saved record
    // keeps the announcement from being shown twice.
    EXPECT_THAT(fair.Notes, ElementsAre("start"));
    EXPECT_THAT(WindowNames(), ElementsAre("ActivateFair7"));
    EXPECT_THAT(Push(), testing::HasSubstr(R"("Activated":true)"));
}

TEST_F(EventCalendar, DoesNotStartAnEventAgainAfterARestart) {
    SetRecord(R"("ActivateViewed": true)");  // As older saves have it, without "Activated".
    Skip(150min);
    Start();
    // A record whose start window was seen counts as started, so the manager takes the run up
    // quietly at 14:30, with no second start or window.
    EXPECT_THAT(fair.Notes, IsEmpty());
    EXPECT_THAT(windows, IsEmpty());

    // The run is right but the event id is 8, so the call must leave the running event alone.
    fair.Deactivate({RunId, EventId + 1});
    EXPECT_THAT(fair.Notes, IsEmpty());
    Skip(1h);
    EXPECT_THAT(fair.Notes, ElementsAre("finish"));
}

TEST_F(EventCalendar, LeavesNoAlertWithoutAnEventThatItCallsTo) {
    const auto& dropped = Heard<DeleteAlertSignal>();
    Start();
    ASSERT_EQ(dropped.size(), 1u) << "a save may hold one of an event that is long over";
    EXPECT_THAT(dropped[0].Tags, ElementsAre("challengeeventsInfo"));
    EXPECT_TRUE(dropped[0].DeleteAll);

    Skip(150min);
    // It is 14:30. The alert belongs to a running event now, so nothing more is dropped until the
    // run is over at 15:30.
    EXPECT_EQ(dropped.size(), 1u) << "the event runs";
    Skip(1h);
    EXPECT_EQ(dropped.size(), 2u);
}

TEST_F(EventCalendar, WaitsForTheLevelTheTutorialsEndAndTheWayHome) {
    fair.Definition.Level = 2;
    fair.Definition.TutorialKey = "fair_tour";
    Skip(2h);
    Start();

    // The level is reached here, but the tutorial still holds the event back. After that the visit
    // to a friend does, and only the return home lets it start.
    game.State = GameState::Tutorial;
    Get<BasePlayerModel>().SetLevel(2);
    signals.Fire(LevelUpSignal{2});
    Step(3);

    game.State = GameState::Default;
    signals.Fire(LocationLoadedSignal{LocationMode::Friend});
    signals.Fire<GameStateChangedSignal>();
    Step(3);
    // One check is enough for all three obstacles, because a start at any of them would have left
    // a note.
    EXPECT_THAT(fair.Notes, IsEmpty());

    signals.Fire(LocationLoadedSignal{LocationMode::Home});
    Step(5);
    EXPECT_THAT(fair.Notes, ElementsAre("start"));

    const auto& tutorials = Heard<StartTutorialSignal>();
    // With a tutorial key set, closing the start window begins that tutorial.
    windows.at(0).CustomParams->OnClose();
    EXPECT_EQ(tutorials.at(0).TutorialId, "fair_tour");
}

TEST_F(EventCalendar, CountsGameEventsAndPointsOnlyWhileTheEventRuns) {
    GameEventSignal harvest("harvest");
    const EventsPointAggregator points;
    Start();
    Skip(90min);
    signals.Fire(harvest);
    // At 13:30 the event is announced but not running, so the harvest earns no ribbon and leaves
    // no note.
    EXPECT_THAT(points.GetExtraPoints(harvest), IsEmpty());

    Skip(30min);
    signals.Fire(harvest);
    signals.Fire(GameEventSignal("build"));
    EXPECT_THAT(points.GetExtraPoints(harvest), ElementsAre(ItemPair("ribbon", 1)));
    // Two harvests were fired and one is noted, the one at 14:00. The build signal matches no
    // mission.
    EXPECT_THAT(fair.Notes, ElementsAre("start", "harvest"));
}

TEST_F(EventCalendar, PaysNothingByAFormulaThatCannotBeRead) {
    fair.Definition.Missions.front().EventParam = EventParams::ID;
    Start();
    Skip(2h);
    const GameEventSignal harvest = GameEventSignal("harvest").Add(EventParams::ID, std::string("corn"));
    EXPECT_THAT(EventsPointAggregator().GetExtraPoints(harvest), ElementsAre(ItemPair("ribbon", 1)));

    fair.Definition.Missions.front().Formula = "COUNT * 2";
    // The exception is caught and logged once, and the mission is left out of the result instead
    // of appearing with zero points.
    EXPECT_THAT(EventsPointAggregator().GetExtraPoints(harvest), IsEmpty());
    EXPECT_EQ(log.Problems(), "An event cannot count its points: no number\n");
}

TEST_F(EventCalendar, PassesOverEntriesThatItCannotRun) {
    // Entry 4 names no event, entry 5 names a kind without an observer, and entry 6 is sound but
    // lies far ahead. None of them may keep entry 3 from starting.
    SetCalendar(R"(, "4": {}, "5": {"event": [{"collection": "parades", "item": 1}]},
        "6": {"event": [{"collection": "challengeevents", "item": 7}], "startdate": "2200-01-01", "enddate": "2201-01-01"})");
    Skip(2h);
    Start();
    EXPECT_THAT(fair.Notes, ElementsAre("start"));
    EXPECT_EQ(log.Problems(),
              "Not set eventEntity in calendar ID 4\n"
              "EventManager: Can't find an Event Observer of the specified type: parades\n");

    EXPECT_THAT(manager.GetCalendarEvents(false, false).Keys(), ElementsAre(3, 4, 5, 6));
    Skip(1h);
    // The first flag leaves out 4 and 5, which cannot be run, but keeps 3 although it ended at
    // 15:00. The second flag leaves only 6, whose end is still to come.
    EXPECT_THAT(manager.GetCalendarEvents(true, false).Keys(), ElementsAre(3, 6));
    EXPECT_THAT(manager.GetCalendarEvents(false, true).Keys(), ElementsAre(6));
}

TEST_F(EventCalendar, ForgetsAnAnnouncedEventThatThePlayerHasMissed) {
    SetRecord(R"("AnounceViewed": true, "Activated": false)");
    Skip(4h);
    Start();
    EXPECT_THAT(fair.Notes, IsEmpty());
    // The run was announced but never started, and at 16:00 it is over. Its record is removed
    // without a "finish", since there is nothing to pay out.
    EXPECT_FALSE(Get<ChallengeEventsModel>().Contains(RunId));
}

TEST_F(EventCalendar, KeepsTheRecordOfAnEndedRunUntilALaterOneHasEnded) {
    SetCalendar(R"(, "4": {"event": [{"collection": "challengeevents", "item": 7}], "announcement": 60,
        "startdate": "2027-01-04T15:00:00Z", "enddate": "2027-01-04T16:00:00Z"})");
    const auto& records = Get<ChallengeEventsModel>();
    Start();
    // Zero means that no such record is expected. At 14:30 run 3 is open, at 15:30 it is closed
    // and 4 is open, and at 16:30 only 4 is kept, as closed.
    for (const auto& [closed, open] : std::vector<std::pair<int, int>>{{0, 3}, {3, 4}, {4, 0}}) {
        Skip(closed == 0 ? 150min : 60min);
        EXPECT_EQ(records.ClosedEvents().Keys(), closed == 0 ? std::vector<int>() : std::vector{closed});
        EXPECT_EQ(records.Events().Keys(), open == 0 ? std::vector<int>() : std::vector{open});
    }
}

TEST_F(EventCalendar, GoesOnWhenANewBalanceHasReplacedItsEntries) {
    Start();
    // The entries read the same but are new objects, so the manager must not rely on those it met
    // in Start. The event still starts, and only once.
    SetCalendar("");
    Skip(2h);
    EXPECT_THAT(fair.Notes, ElementsAre("start"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
