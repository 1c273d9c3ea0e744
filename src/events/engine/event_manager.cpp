/*
 * Walks the calendar when the game state, level or location changes or the clock is set back, and
 * moves each entry on by its status. `Follow` serves one entry: it ends it, or sets a countdown
 * that calls `Follow` again, activates it if it is due and brings up its news. Each walk discards
 * `_countdowns` and builds them anew, while `_news` outlives the walks, so a window waiting for
 * its turn is not queued twice. The observers are initialized first, and the walks begin once the
 * location screen is complete. Separately, a check each second closes lessons whose event no
 * longer runs.
 */
#include "events/engine/event_manager.h"

#include "balance/engine/events/events_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "events/engine/i_event_observer.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/events/i_event_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {
namespace {

/// A countdown cannot span many decades, so a far date is approached in steps of this length.
constexpr std::chrono::days LongestWait{365};

}  // namespace

BootDependencies EventManager::Dependencies() const { return DependsOn<SyncManager, AlertsManager>(); }

Task<> EventManager::InitializeAsync() {
    _observers = _container->All<IEventObserver>();
    for (IEventObserver& observer : _observers) observer.Initialize();

    _subscriptions += _signals->On<LocationLoadedSignal>(
        [this](const LocationLoadedSignal& signal) { _isAtHome = signal.LocationMode == LocationMode::Home; });
    _subscriptions += _signals->On<LocationScreenCompleteSignal>([this] { OnLocationScreenComplete(); });
    _subscriptions += _signals->On<EverySecondSignal>([this] { EndLessonWithoutRun(); });
    return {};
}

void EventManager::Dispose() {
    _subscriptions.Clear();
    _rechecks.Clear();
    _countdowns.clear();
    _news.clear();
}

void EventManager::OnLocationScreenComplete() {
    UpdateEventsStatus();

    const auto recheckSoon = [this] { _tasks.Start(UpdateEventsStateAfterDelay()); };
    // If the signal comes again, the old handlers go first; otherwise each change would start two
    // walks.
    _rechecks.Clear();
    _rechecks += _signals->On<GameStateChangedSignal>([this] { UpdateEventsStatus(); });
    _rechecks += _signals->On<LevelUpSignal>(recheckSoon);
    _rechecks += _signals->On<LocationLoadedSignal>(recheckSoon);
    // A clock that was ahead has ended what still runs.
    _rechecks += _signals->On<OnServerTimeUpdatedSignal>([this] {
        // Say the last look was at 12:00 and the clock is corrected to 11:00: an entry that ended
        // at 11:30 is active again, but an ended entry gets no new countdown, so only a walk can
        // bring it back.
        if (_time->CurrentDateTime() < _lastLook) UpdateEventsStatus();
    });
}

Task<> EventManager::UpdateEventsStateAfterDelay() {
    co_await Frames(2);
    UpdateEventsStatus();
}

void EventManager::UpdateEventsStatus() {
    // This stands before the early returns, so that freezing, a tutorial or being away from home
    // also stops the old waits. They are set again by the next walk that gets through.
    _countdowns.clear();

    if (_options.TryGet() && _options->FreezesEvents) return;

    for (const auto& [id, entry] : _calendar->Content()) {
        // Asked for each entry, as the start of one event may begin a tutorial.
        if (_game->IsTutorialState() || !_isAtHome) return;
        if (!entry.EventEntity())
            Log::Error("Not set eventEntity in calendar ID {0}", id);
        else if (AlowedLevel(entry))
            Guarded("A timed event failed", [&] { Follow(id, entry); });
    }
}

void EventManager::Follow(int id, const EventPublicScheme& entry) {
    IEventObserver& observer = *ObserverOf(&entry);
    const DateTime now = _lastLook = _time->CurrentDateTime();
    const EventActiveStatus status = entry.CheckStatus(now);
    if (status == EventActiveStatus::Ended) return CompleteEvent(id, entry);

    // The wait comes first, so that a re-check from inside the observer can end it. It lasts at least a second: at the
    // very moment of its announcement an entry still counts as not started.
    const TimeSpan wait = std::clamp<TimeSpan>(entry.GetNextStateTime(now) - now, std::chrono::seconds(1), LongestWait);
    // If the status changes in 400 days, the first wait takes 365; `Follow` then finds the status
    // unchanged and waits for the other 35.
    _countdowns[id].StartUntil(now + wait, [this, id] {
        // A new balance may have replaced the calendar meanwhile.
        if (const EventPublicScheme* current = _calendar->Find(id); current && AlowedLevel(*current))
            Follow(id, *current);
    });

    // This is called at each look while the entry is active, not just at its start, so an observer
    // has to accept a run that it already has.
    if (status == EventActiveStatus::Active) observer.Activate(id, entry);
    if (status != EventActiveStatus::NotStarted) OnEventStatusChanged.FireGuarded();
    if (!HasNews(id, entry)) return;
    if (observer.PicksItsMoment()) return ShowNews(id, entry);
    if (TaskScope& news = _news[id]; news.IsEmpty()) news.Start(ShowNewsInTurn(id));
}

// The two previews are marked as seen separately, so a player who knows the announcement still
// gets the window for the start. An entry that has not started or has ended brings no news.
bool EventManager::HasNews(int id, const EventPublicScheme& entry) const {
    const IEventObserver& observer = *ObserverOf(&entry);
    const RunningEvent run{id, entry.EventEntity()->Item};
    const EventActiveStatus status = entry.CheckStatus(_time->CurrentDateTime());
    if (status == EventActiveStatus::Announcement) return !observer.IsSawAnnounce(run);
    return status == EventActiveStatus::Active && !observer.IsSawActivate(run);
}

void EventManager::ShowNews(int id, const EventPublicScheme& entry) {
    IEventObserver& observer = *ObserverOf(&entry);
    const RunningEvent run{id, entry.EventEntity()->Item};
    // The status is read again, since an announcement that waited for the screen may have become a
    // start meanwhile; then the start alone is told.
    const bool isRunning = entry.CheckStatus(_time->CurrentDateTime()) == EventActiveStatus::Active;
    isRunning ? observer.OpenActivateWindow(run) : observer.OpenAnnounceWindow(run);
}

Task<> EventManager::ShowNewsInTurn(int id) {
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::EventNews);
    // Just the id is carried across the wait. By now the calendar may have been replaced, the
    // event may be over, or its window already seen, so everything is looked up and checked again.
    const EventPublicScheme* entry = _calendar->Find(id);
    if (!entry || !AlowedLevel(*entry) || !HasNews(id, *entry)) co_return;
    ShowNews(id, *entry);
    // Some kinds ask for their window a frame later.
    co_await Frames(2);
}

// Ends the run through its record: the model named like the entry's collection supplies it, and
// the record's own type and event id choose the observer and the run. Without a record nothing is
// deactivated, but the status event still fires.
void EventManager::CompleteEvent(int id, const EventPublicScheme& entry) {
    for (const IEventModel& model : _container->All<IEventModel>()) {
        if (model.DataName() != entry.EventEntity()->Collection) continue;
        const std::shared_ptr<BaseEventScheme> record = model.GetEventByCalendarId(id);
        if (IEventObserver* observer = record ? GetWorkerByType(record->Type) : nullptr)
            observer->Deactivate({id, record->EventId});
    }
    OnEventStatusChanged.FireGuarded();
}

// A lesson about an event has nothing left to point at once no event that has it runs.
void EventManager::EndLessonWithoutRun() {
    IEventTutorials* tutorials = _tutorials.TryGet();
    if (!tutorials || !_lessons->IsRunning()) return;

    const std::string lesson = *_lessons->Active();
    bool isAboutEvent = false;
    // Closing has to wait until the loop is over, as a later observer may still teach the lesson.
    // The calendar search ignores dates, so a lesson is still recognised after its event has
    // ended; one that no entry's event has is left alone.
    for (const IEventObserver& observer : _observers) {
        if (observer.Teaches(lesson)) return;
        isAboutEvent |= std::ranges::any_of(_calendar->Content(), [&](const auto& entry) {
            const LinkedIndexScheme* event = entry.second.EventEntity();
            return event && event->Collection == observer.ObserverType() &&
                   Contains(observer.LessonsOf(event->Item), lesson);
        });
    }
    if (isAboutEvent) tutorials->CloseActiveTutorial();
}

// With both filters off, even entries without an event are returned. The pointers lead into the
// calendar itself, so they should not be kept until a new balance replaces it.
EventManager::Entries EventManager::GetCalendarEvents(bool isFilterAllowedLvl, bool isFilterCurrentOrFuture) const {
    Entries entries;
    for (const auto& [id, entry] : _calendar->Content()) {
        if (isFilterAllowedLvl && !AlowedLevel(entry)) continue;
        if (isFilterCurrentOrFuture && !entry.IsInCurrentOrFutureInterval(_time->CurrentDateTime())) continue;
        entries.Set(id, &entry);
    }
    return entries;
}

EventManager::Entries EventManager::GetAnnouncmentEvents() const {
    Entries entries = GetCalendarEvents(true, false);
    entries.RemoveIf([now = _time->CurrentDateTime()](const auto& entry) {
        return entry.second->CheckStatus(now) != EventActiveStatus::Announcement;
    });
    return entries;
}

void EventManager::TryOpenWindow(int calendarId) {
    const EventPublicScheme* entry = _calendar->Find(calendarId);
    // An observer is found only for an entry that has an event, so neither is null inside the
    // condition.
    if (IEventObserver* observer = ObserverOf(entry)) observer->OpenWindow({calendarId, entry->EventEntity()->Item});
}

// Unlike `Follow`, this asks neither for the status and the level nor whether the player has seen
// the window.
void EventManager::TryShowAnnounceWithoutSave(int calendarId) {
    const EventPublicScheme* entry = _calendar->Find(calendarId);
    if (IEventObserver* observer = ObserverOf(entry))
        observer->OpenAnnounceWindow({calendarId, entry->EventEntity()->Item});
}

// The last one bound counts, so that a test can put a stand-in before a kind's own observer.
IEventObserver* EventManager::GetWorkerByType(std::string_view type) const {
    for (IEventObserver& observer : std::views::reverse(_observers))
        if (observer.ObserverType() == type) return &observer;
    Log::Error("EventManager: Can't find an Event Observer of the specified type: {0}", type);
    return nullptr;
}

IEventObserver* EventManager::GetWorkerWithUnit() const {
    for (IEventObserver& observer : _observers)
        if (observer.HasRunningEvent() && !observer.UnitId().empty()) return &observer;
    return nullptr;
}

// Has to come before `Follow`, `HasNews` and `ShowNews`, which use the observer and the event
// without a null check. It is false when either is missing.
bool EventManager::AlowedLevel(const EventPublicScheme& entry) const {
    const IEventObserver* observer = ObserverOf(&entry);
    return observer && observer->IsEventAvailable(entry.EventEntity()->Item);
}

IEventObserver* EventManager::ObserverOf(const EventPublicScheme* entry) const {
    return entry && entry->EventEntity() ? GetWorkerByType(entry->EventEntity()->Collection) : nullptr;
}

}  // namespace Ombrel::Engine
