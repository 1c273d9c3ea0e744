/*
 * Ties an event icon to the observer of its kind. `Initialize` finds the observer, subscribes and
 * draws; later drawings come from a started event, the passing minute or `UpdateIconStatus`. Each
 * drawing sets the visibility and the countdown first, then gives the derived class its turn
 * through `DrawProgress` and `OnDrawn`.
 */
#include "hud/game/icons/base_event_icon_hud_controller.h"

#include "balance/engine/events/events_public_model.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/engine/event_manager.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {

void BaseEventIconHudController::Initialize() {
    // Drops the earlier handlers, so a repeated call doesn't make each signal count twice.
    _subscriptions.Clear();
    _eventObserver = _eventManager->GetWorkerByType(Type());
    if (!_eventObserver) return SetActiveButton(false);

    _subscriptions += _eventObserver->OnEventStarted.On([this](RunningEvent run) {
        _eventIds = run;
        Draw();
    });
    // A clock that is put right may have hidden the icon of a run that has begun long ago.
    _subscriptions += _signals->On<OnMinutePassedSignal>([this] {
        if (!Object().IsActive()) DrawRunningEvent();
    });
    Subscribe();
    DrawRunningEvent();
}

void BaseEventIconHudController::UpdateIconStatus() {
    BaseIconHudController::UpdateIconStatus();
    DrawRunningEvent();
}

void BaseEventIconHudController::DrawRunningEvent() {
    if (!IsEventRunning()) return SetActiveButton(false);
    _eventIds = _eventObserver->GetRunningEvent();
    Draw();
}

void BaseEventIconHudController::Draw() {
    DrawTimeLeft();
    OnDrawn();
}

void BaseEventIconHudController::DrawTimeLeft() {
    const EventPublicScheme* entry = _eventObserver->GetPublicEventScheme(_eventIds.CalendarId);
    const int now = _time->CurrentTime();
    // A calendar entry that is missing gives -1 and so takes the same way out as one that has
    // ended.
    const int duration = entry ? static_cast<int>(TimeManager::DateTimeToUnixTimestamp(entry->EndDate) - now) : -1;
    if (_timerText) _timerText->Object().SetActive(duration > 0);
    if (duration < 1) return Log::Message("Draw denied because isExistDuringEvent = False");

    // This has to come before `Refresh`, which does nothing for an inactive object.
    SetActiveButton(_player->IsAvailableLevel(_eventObserver->GetEventLevel(_eventIds.EventId)));
    const auto tick = [this](int left) {
        if (_timerText) _timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true));
    };
    _timer.Start(now, duration, tick, nullptr, [this] { SetActiveButton(false); });
    Refresh();
}

void BaseEventIconHudController::Refresh() {
    if (!Object().IsActive()) return;
    IsEventRunning() ? DrawProgress() : SetActiveButton(false);
}

void BaseEventIconHudController::OpenMechanicalWindow() {
    // The event may have ended since the last drawing, so a tap checks again and takes the current
    // run's ids.
    if (!IsEventRunning()) return SetActiveButton(false);
    _eventIds = _eventObserver->GetRunningEvent();
    OpenEventWindow();
}

}  // namespace Ombrel::Tuppet
