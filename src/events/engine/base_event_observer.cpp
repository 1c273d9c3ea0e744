/*
 * Leads the events of one type from preview through activation to their end, and keeps their saved
 * records in step. `_runnedEvents` lists the runs that have begun, while
 * `GetRunningEventsCollection` asks the records and the clock, so a run whose time is up leaves
 * the second at once but stays in the first until `Deactivate`. Events can share a currency, and
 * the warehouse keeps one sum for it; `HoldsPoints` marks the record which that sum belongs to,
 * and `PointsLeft` keeps the points of a record that had to give way.
 */
#include "events/engine/base_event_observer.h"

#include "balance/engine/events/base_event_public_scheme.h"
#include "balance/engine/events/events_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "events/engine/event_preview_params.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/function_ref.h"
#include "kit/base/numbers.h"
#include "state/engine/events/i_event_model.h"
#include "state/engine/player/level_available.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {
namespace {

using DefinitionOf = FunctionRef<const BaseEventPublicScheme*(int eventId)>;

// An event without a definition matches nothing, not even itself.
bool AreForSameCurrency(int one, int other, DefinitionOf definitionOf) {
    const BaseEventPublicScheme* first = definitionOf(one);
    const BaseEventPublicScheme* second = definitionOf(other);
    return first && second && first->Currency == second->Currency;
}

/// The run whose points the warehouse has of this event's currency; null for none.
std::shared_ptr<BaseEventScheme> HolderOfPoints(const IEventModel& model, int eventId, DefinitionOf definitionOf) {
    // Closed records are searched too, as a run can still be the holder after its record was
    // closed.
    for (const auto& records : {model.Events(), model.ClosedEvents()})
        for (const auto& [id, record] : records)
            if (record->HoldsPoints && AreForSameCurrency(record->EventId, eventId, definitionOf)) return record;
    return nullptr;
}

// Tells whether one of the given runs collects this event's currency. While that is so, the points
// in the warehouse must not be burnt on behalf of another event.
bool IsGathered(const std::vector<RunningEvent>& running, int eventId, DefinitionOf definitionOf) {
    return std::ranges::any_of(
        running, [&](const RunningEvent& run) { return AreForSameCurrency(run.EventId, eventId, definitionOf); });
}

}  // namespace

void BaseEventObserver::Initialize() {
    _gameEvent = _signals->On<GameEventSignal>([this](const GameEventSignal& signal) {
        // The subscription is made before the handler exists, so a signal that arrives in between
        // is passed over.
        if (_eventHandler) _eventHandler->OnEvent(signal);
    });
    AddRunningEvents();
    _eventHandler = InstantiateEventHandler();
    DropAlertsWithoutRun();
    OnInitialized();
}

// A record that only an announcement has made does not count: its event has yet to be activated. So has one that a
// wrong clock began too early, and one whose points had to make room for those of an event of a wrong date.
void BaseEventObserver::AddRunningEvents() {
    const auto definitionOf = std::bind_front(&BaseEventObserver::GetBaseEventPublicScheme, this);
    for (const auto& [id, record] : SelectEventsPrivateSchemes()) {
        const EventPublicScheme* entry = GetPublicEventScheme(id);
        const bool liesAhead = entry && _time->CurrentDateTime() < entry->StartDate;
        // True only for a run within its time that does not hold the points while another record
        // of the same currency does. If no record holds them, the run still counts as begun.
        const bool lacksPoints = IsInTimeIntervalEvent(id) && !record->HoldsPoints &&
                                 HolderOfPoints(Records(), record->EventId, definitionOf);
        if (record->Activated && !liesAhead && !lacksPoints) _runnedEvents.push_back({id, record->EventId});
    }
}

OrderedMap<int, std::shared_ptr<BaseEventScheme>> BaseEventObserver::SelectEventsPrivateSchemes() const {
    // The map is a copy, so the filter leaves the model's own list alone. The records are shared,
    // however, so a change made through one of them reaches the model.
    OrderedMap<int, std::shared_ptr<BaseEventScheme>> records = Records().Events();
    records.RemoveIf([this](const auto& entry) { return entry.second->Type != ObserverType(); });
    return records;
}

BaseEventScheme& BaseEventObserver::GetOrCreatePrivateDataScheme(int id, const EventPublicScheme& eventConfig) {
    if (!Records().GetEventByCalendarId(id)) CreateAndSavePrivateDataScheme(id, eventConfig);
    // Looked up again because the record may have just been made; this relies on the creation
    // having stored it under the same id. The reference belongs to the model's record, so a change
    // to it must be followed by `SetDirtyKeyForModel`.
    return *Records().GetEventByCalendarId(id);
}

bool BaseEventObserver::IsRunned(int id) const {
    return std::ranges::find(_runnedEvents, id, &RunningEvent::CalendarId) != _runnedEvents.end();
}

// A second call for the same calendar id does nothing. The record is marked and the run listed
// before `OnEventStarted` fires, so its listeners already find the event begun.
void BaseEventObserver::Activate(int id, const EventPublicScheme& eventConfig) {
    if (IsRunned(id)) return;

    BeforeActivateHook(id, eventConfig);
    GetOrCreatePrivateDataScheme(id, eventConfig).Activated = true;
    SetDirtyKeyForModel();

    // A run pairs two ids: that of the calendar entry, and that of the event which the entry
    // names. The same event can thus come back later under another calendar id.
    const RunningEvent run{id, eventConfig.EventEntity()->Item};
    _runnedEvents.push_back(run);
    OnEventStarted.FireGuarded(run);
    AfterActivateHook(id, eventConfig);
}

void BaseEventObserver::BeforeActivateHook(int id, const EventPublicScheme& eventConfig) {
    CreateAndSavePrivateDataScheme(id, eventConfig);
    TryRegisterAlertSignal();
}

void BaseEventObserver::Deactivate(RunningEvent run) {
    const std::shared_ptr<BaseEventScheme> record = Records().GetEventByCalendarId(run.CalendarId);
    // The run was announced but never activated, so there is nothing to finish: the record goes
    // without a closing window or an analytics signal.
    if (record && record->EventId == run.EventId && !record->Activated) {
        RemovePrivateDataScheme(run.CalendarId);
        return DropAlertsWithoutRun();
    }

    // A run that has not begun, or was already deactivated, ends here, so the closing steps happen
    // once.
    if (std::ranges::find(_runnedEvents, run) == _runnedEvents.end()) return;

    const auto definitionOf = std::bind_front(&BaseEventObserver::GetBaseEventPublicScheme, this);
    const bool lacksPoints = record && record->PointsLeft > 0;
    // Points that were put aside return to the warehouse before the run is finished, unless a
    // running event is gathering the same currency; then they stay in the record.
    if (lacksPoints && !IsGathered(GetRunningEventsCollection(), run.EventId, definitionOf)) TakeOverCurrency(run);
    TryFinishEvent(run);
    CallEventCompleteWindow();
    _signals->Fire(AnalyticsCustomEventSignal("outro_pop_up_shown")
                       .Add("event_name", Format("{0}{1}", ObserverType(), run.EventId))
                       .Add("event_id", run.CalendarId));
    // Removed only after the finish and the closing window, so `HasBegun` still holds during both.
    std::erase(_runnedEvents, run);
    DropAlertsWithoutRun();
}

std::vector<RunningEvent> BaseEventObserver::GetRunningEventsCollection() const {
    std::vector<RunningEvent> running;
    // Goes by the records and the clock, not by `_runnedEvents`: a run counts while it is
    // activated and within its dates.
    for (const auto& [id, record] : SelectEventsPrivateSchemes())
        if (record->Activated && IsInTimeIntervalEvent(id)) running.push_back({id, record->EventId});
    return running;
}

RunningEvent BaseEventObserver::GetRunningEvent() const {
    const std::vector<RunningEvent> running = GetRunningEventsCollection();
    // When several run at once, the first in the order of the records is taken; with none, a
    // default `RunningEvent` is returned.
    return running.empty() ? RunningEvent() : running.front();
}

const EventPublicScheme* BaseEventObserver::GetPublicEventScheme(int id) const { return _calendar->Find(id); }

int BaseEventObserver::GetEventDuration(int id) const {
    const EventPublicScheme* entry = GetPublicEventScheme(id);
    // The seconds left until the end, not the length of the whole event. Nothing here stops the
    // value at 0 once the end has passed.
    return entry ? TruncateToInt(TotalSeconds(entry->EndDate - _time->CurrentDateTime())) : 0;
}

bool BaseEventObserver::IsInTimeIntervalEvent(int id) const {
    const EventPublicScheme* entry = GetPublicEventScheme(id);
    return entry && entry->IsInCurrentInterval(_time->CurrentDateTime());
}

bool BaseEventObserver::HasBegun(int eventId) const {
    return std::ranges::find(_runnedEvents, eventId, &RunningEvent::EventId) != _runnedEvents.end();
}

int BaseEventObserver::GetEventLevel(int eventId) const {
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(eventId);
    // An unknown event asks for a level that no player reaches, which makes it unavailable.
    if (!definition) return std::numeric_limits<int>::max();
    // An event that has begun no longer asks for a level. With a required level of 12, a player at
    // level 10 is kept out before the start but not afterwards.
    return HasBegun(eventId) ? 0 : definition->Level;
}

bool BaseEventObserver::IsEventAvailable(int eventId) const { return _player->Level() >= GetEventLevel(eventId); }

void BaseEventObserver::OpenAnnounceWindow(RunningEvent run) { ShowPreviewWindow(run, Preview::Announce, nullptr); }

void BaseEventObserver::OpenActivateWindow(RunningEvent run) {
    // The callback runs when the preview is closed and may come late, which is why
    // `OpenWindowOrTutorial` checks the dates again.
    ShowPreviewWindow(run, Preview::Activate, [=, this] { OpenWindowOrTutorial(run); });
}

bool BaseEventObserver::IsSawAnnounce(RunningEvent run) const {
    const std::shared_ptr<BaseEventScheme> record = Records().GetEventByCalendarId(run.CalendarId);
    return record && record->AnounceViewed;
}

bool BaseEventObserver::IsSawActivate(RunningEvent run) const {
    const std::shared_ptr<BaseEventScheme> record = Records().GetEventByCalendarId(run.CalendarId);
    return record && record->ActivateViewed;
}

void BaseEventObserver::ShowPreviewWindow(RunningEvent run, Preview preview, std::function<void()> onButtonClick) {
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(run.EventId);
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    // Checked before the window opens, so a run that is missing from the balance or the calendar
    // leaves no record behind.
    if (!definition || !entry)
        throw std::logic_error(
            Format("The balance has no {0} {1} under calendar id {2}", ObserverType(), run.EventId, run.CalendarId));

    const bool isAnnouncement = preview == Preview::Announce;
    OpenPreviewWindow(preview, run.EventId, *definition, *entry, std::move(onButtonClick));

    // An announcement comes before the activation, so the record may have to be made here. If the
    // run is never activated, `Deactivate` removes it again.
    BaseEventScheme& record = GetOrCreatePrivateDataScheme(run.CalendarId, *entry);
    (isAnnouncement ? record.AnounceViewed : record.ActivateViewed) = true;
    // An activation raises its alert in `BeforeActivateHook` instead.
    if (isAnnouncement) TryRegisterAlertSignal();
    SetDirtyKeyForModel();
    Log::Message(
        "ShowPreviewWindow ObserverType = {0} CalendarId = {1} EventId = {2}\nisAnnounceViewd = {3}, isActivateViewd "
        "{4}",
        ObserverType(), run.CalendarId, run.EventId, isAnnouncement, !isAnnouncement);
}

void BaseEventObserver::OpenPreviewWindow(Preview preview, int eventId, const BaseEventPublicScheme& definition,
                                          const EventPublicScheme& eventConfig, std::function<void()> onButtonClick) {
    auto params = std::make_shared<EventPreviewParams>();
    params->TitleKeyTxt = definition.Title;
    params->DescriptionKeyTxt = definition.Description;
    params->BigSpriteKey = GetBigSpriteKeyFormat(eventId);
    params->IconPoints = definition.Currency;
    // The date that matters next: an announcement gets the start of the event, an activation gets
    // its end.
    params->StartDate = preview == Preview::Announce ? eventConfig.StartDate : eventConfig.EndDate;
    params->CharacterName = CharacterName();
    params->OnClose = std::move(onButtonClick);
    _signals->Fire(OpenWindowSignal{GetPreviewWindowPrefabName(preview, eventId), std::move(params)});
}

std::string BaseEventObserver::GetPreviewWindowPrefabName(Preview preview, int eventId) const {
    // The name holds the kind of preview and the event id, so each event needs a window of its own
    // for each kind.
    return Format("{0}{1}{2}", EnumText(preview), PrefabWindowKey(), eventId);
}

std::string BaseEventObserver::GetBigSpriteKeyFormat(int eventId) const {
    return Format("BigSprites/picture_renovation_{0}.png", eventId);
}

std::string BaseEventObserver::GetTutorKey(int eventId) const {
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(eventId);
    return definition ? definition->TutorialKey : std::string();
}

void BaseEventObserver::OpenWindowOrTutorial(RunningEvent run) {
    // The window that leads here can stay open until the event is over.
    if (!IsInTimeIntervalEvent(run.CalendarId)) return;

    const std::string tutorial = GetTutorKey(run.EventId);
    const IEventTutorials* tutorials = _tutorials.TryGet();
    // With no tutorial named, or with it already completed, the window opens directly.
    if (tutorial.empty() || (tutorials && tutorials->TutorialCompleted(tutorial))) return OpenWindow(run);
    // Must take effect at once, because the next check asks whether the tutorial has become
    // active.
    _signals->Fire(StartTutorialSignal{tutorial});
    // The tutorial did not start: another one is running, or tutorials are switched off. The window needs none.
    if (tutorials && !tutorials->IsActiveTutorial(tutorial)) OpenWindow(run);
}

// One that had to wait would come when the window is gone.
void BaseEventObserver::Teach(const std::string& lesson) {
    const IEventTutorials* tutorials = _tutorials.TryGet();
    if (tutorials && !tutorials->TutorialCompleted(lesson) && !_lessons->IsRunning())
        _signals->Fire(StartTutorialSignal{lesson});
}

std::vector<std::string> BaseEventObserver::LessonsOf(int eventId) const {
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(eventId);
    return definition && !definition->TutorialKey.empty() ? std::vector{definition->TutorialKey}
                                                          : std::vector<std::string>();
}

bool BaseEventObserver::Teaches(const std::string& lesson) const {
    return std::ranges::any_of(GetRunningEventsCollection(),
                               [&](RunningEvent run) { return Contains(LessonsOf(run.EventId), lesson); });
}

// ---- Alerts

void BaseEventObserver::TryRegisterAlertSignal() { RaiseAlert(InfoAlert()); }

void BaseEventObserver::RaiseAlert(const std::string& tag) { _signals->Fire(LastingAlert({tag})); }

void BaseEventObserver::DropAlerts(const std::string& tag) { _signals->Fire(EndOfAlerts({tag})); }

// Drops the alerts only when every record of this type belongs to a run that has ended or left the
// calendar. A run that is announced but has yet to start keeps them all. With no records the
// condition holds as well, so leftover alerts go too.
void BaseEventObserver::DropAlertsWithoutRun() {
    const auto hasEnded = [this](const auto& run) {
        const EventPublicScheme* entry = GetPublicEventScheme(run.first);
        return !entry || entry->CheckStatus(_time->CurrentDateTime()) == EventActiveStatus::Ended;
    };
    if (!std::ranges::all_of(SelectEventsPrivateSchemes(), hasEnded)) return;
    for (const std::string& tag : AlertTags()) DropAlerts(tag);
}

// ---- The end, which may be a mistake of the clock

void BaseEventObserver::TellOfEnd(RunningEvent run) {
    // Reports the end only to a player who has seen the activation and has not completed the run.
    if (IsSawActivate(run) && !IsCompleted(run))
        _signals->Fire(GameEventSignal(BaseGameEvents::EventOver).Add(EventParams::Type, std::string(ObserverType())));
}

void BaseEventObserver::CloseRecord(int id) {
    ClosePrivateDataScheme(id);
    const EventPublicScheme* run = GetPublicEventScheme(id);
    for (const int closed : Records().ClosedEvents().Keys()) {
        const EventPublicScheme* earlier = GetPublicEventScheme(closed);
        // Closed records are kept while they may still matter. When a run from day 10 to day 20 is
        // closed, a closed one that ended on day 10 is removed, and one that ended on day 12
        // stays. One that the calendar no longer has is removed in any case.
        if (!earlier || (run && earlier->EndDate <= run->StartDate)) RemovePrivateDataScheme(closed);
    }
}

// Makes this run the holder of its currency. If another record holds 30 in the warehouse and this
// one has 12 put aside, the other ends with 30 in `PointsLeft`, and the warehouse has this run's
// 12.
void BaseEventObserver::TakeOverCurrency(RunningEvent run) {
    const std::shared_ptr<BaseEventScheme> record = Records().GetEventByCalendarId(run.CalendarId);
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(run.EventId);
    // A record that already holds the points must stop here, or the burning below would take them
    // out of the warehouse.
    if (!record || !definition || record->HoldsPoints) return;

    // Has to come before the mark is set: it looks for the present holder, which must still be the
    // other record.
    BurnCurrency(run.EventId);
    record->HoldsPoints = true;
    // The exchange clears `PointsLeft` as it reads it, so the same points cannot be added twice.
    if (const int points = std::exchange(record->PointsLeft, 0); points > 0)
        _stock->AddItem(definition->Currency, points, std::string(ObserverType()), false, false);
    SetDirtyKeyForModel();
}

void BaseEventObserver::BurnCurrency(int eventId) {
    const BaseEventPublicScheme* definition = GetBaseEventPublicScheme(eventId);
    if (!definition) return;
    const auto definitionOf = std::bind_front(&BaseEventObserver::GetBaseEventPublicScheme, this);
    // With a holder the points are moved into its record and can come back through
    // `TakeOverCurrency`; without one they are simply lost.
    if (const auto holder = HolderOfPoints(Records(), eventId, definitionOf)) {
        holder->HoldsPoints = false;
        // Noted before the warehouse is emptied below, since afterwards the count would be gone.
        holder->PointsLeft = _stock->TotalCount(definition->Currency);
    }
    SetDirtyKeyForModel();
    _stock->TakeItem(definition->Currency, _stock->TotalCount(definition->Currency), BurnTag(eventId));
}

void BaseEventObserver::BurnLeftovers(int eventId) {
    const auto definitionOf = std::bind_front(&BaseEventObserver::GetBaseEventPublicScheme, this);
    // While a running event gathers the same currency, the points in the warehouse are left to it.
    if (!IsGathered(GetRunningEventsCollection(), eventId, definitionOf)) BurnCurrency(eventId);
}

}  // namespace Ombrel::Engine
