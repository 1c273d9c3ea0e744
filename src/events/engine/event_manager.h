#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/time/countdown.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

class EventsPublicModel;
class IEventObserver;
class IEventTutorials;
class IGameManager;
class ScreenOwner;
class TutorialsModel;
struct DebugOptions;
struct EventPublicScheme;

/// The calendar of timed events. It works out from the server's time where each entry stands, and tells the observer of
/// the entry's kind to announce, start and end it. It knows no kind itself: each is a bound `IEventObserver`.
///
/// It begins when the first loading screen has gone, and rests during a tutorial and away from the home town.
class EventManager : public BaseAsyncBootable, public IDisposable {
public:
    /// By calendar id, in the calendar's order.
    using Entries = OrderedMap<int, const EventPublicScheme*>;

    /// After each attempt to announce, start or end an event, also one that changed nothing.
    Event<> OnEventStatusChanged;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override;

    Entries GetCalendarEvents(bool isFilterAllowedLvl, bool isFilterCurrentOrFuture) const;
    /// Those that are announced right now, and for which the player has the level.
    Entries GetAnnouncmentEvents() const;

    /// Both do nothing for an id that the calendar does not know.
    void TryOpenWindow(int calendarId);
    void TryShowAnnounceWithoutSave(int calendarId);

    /// Null, with an error in the log, for a kind without an observer.
    IEventObserver* GetWorkerByType(std::string_view type) const;
    /// The first whose running event has a unit on the map; null when there is none.
    IEventObserver* GetWorkerWithUnit() const;

private:
    void OnLocationScreenComplete();
    Task<> UpdateEventsStateAfterDelay();
    void UpdateEventsStatus();

    /// Does what the entry's status asks for, and waits for the next.
    void Follow(int id, const EventPublicScheme& entry);
    void CompleteEvent(int id, const EventPublicScheme& entry);

    /// Whether the player has yet to hear what the entry's status means.
    bool HasNews(int id, const EventPublicScheme& entry) const;
    void ShowNews(int id, const EventPublicScheme& entry);
    Task<> ShowNewsInTurn(int id);

    void EndLessonWithoutRun();

    bool AlowedLevel(const EventPublicScheme& entry) const;
    IEventObserver* ObserverOf(const EventPublicScheme* entry) const;

    Inject<Container> _container;
    Inject<EventsPublicModel> _calendar;
    Inject<TimeManager> _time;
    Inject<IGameManager> _game;
    Inject<DebugOptions> _options;
    Inject<ScreenOwner> _screen;
    Inject<IEventTutorials> _tutorials;
    Inject<TutorialsModel> _lessons;

    std::vector<std::reference_wrapper<IEventObserver>> _observers;
    std::map<int, Countdown> _countdowns;
    /// By calendar id.
    std::map<int, TaskScope> _news;
    DateTime _lastLook;
    bool _isAtHome = true;
    Subscriptions _subscriptions;
    Subscriptions _rechecks;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
