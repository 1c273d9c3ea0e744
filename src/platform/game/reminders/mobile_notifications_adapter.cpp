/*
 * Plays the part of a phone's notifications on a desktop, driven by a tick each second.
 * ScheduleNotification keeps reminders in _scheduled. In the background, due ones are shown and
 * move to _displayed, and a click moves them on to _opened. In the foreground, due ones are
 * dropped, and opened ones are announced through NotificationReceived. Two files in the data
 * folder carry the state past a run: one takes what is still displayed on quitting, the other
 * brings clicks made while the game was closed.
 */
#include "platform/game/reminders/mobile_notifications_adapter.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/time_signals.h"
#include "kit/base/clock.h"
#include "kit/base/random.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "platform/engine/reminders/notifications_file.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "platform/game/reminders/notice_of.h"

namespace Ombrel::Tuppet {

void MobileNotificationsAdapter::Initialize() {
    // The queue's file holds the ids of an earlier run, which must not name reminders of this one.
    _lastSystemId = Random().Range(0, 1 << 30);

    _subscriptions += _app->StillPaused.On([this] { OnSecondInBackground(); });
    _subscriptions += _app->Quitting.On([this] { LeaveDisplayed(); });
    _subscriptions += _signals->On<EverySecondSignal>([this] { OnSecondInForeground(); });
    // What it leads to is not there before.
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { TakeClickOnClosedGame(); });
}

GameNotification MobileNotificationsAdapter::CreateNotification() const {
    GameNotification notification;
    notification.BadgeNumber = 0;
    return notification;
}

int MobileNotificationsAdapter::ScheduleNotification(GameNotification& notification) {
    // An empty time compares as earlier than any other, so TakeDue would find such a reminder due
    // at once and Show would dereference nothing.
    if (!notification.DeliveryTime) throw std::logic_error("A notification needs a delivery time");

    notification.Scheduled = true;
    // The ids start below 2^30, which leaves an int room for over a billion more. Only this copy
    // gets the id; the caller learns it from the return value.
    GameNotification& kept = _scheduled[++_lastSystemId] = notification;
    kept.Id = kept.SystemId = _lastSystemId;
    return _lastSystemId;
}

void MobileNotificationsAdapter::DismissAllDisplayedNotifications() {
    // Once _displayed is empty, a click can no longer be matched to its reminder, so waiting
    // clicks are taken first.
    CollectClicks();
    for (const auto& [number, notification] : std::exchange(_displayed, {})) _notices->Close(number);
}

void MobileNotificationsAdapter::DismissNotification(int) {
    throw std::logic_error("DismissNotification is not implemented");
}

std::optional<GameNotification> MobileNotificationsAdapter::GetLastNotification() const {
    throw std::logic_error("GetLastNotification is not implemented");
}

void MobileNotificationsAdapter::OnSecondInBackground() {
    for (GameNotification& due : TakeDue()) Show(std::move(due));
    CollectClicks();
}

void MobileNotificationsAdapter::OnSecondInForeground() {
    // While the game is paused, due reminders are left for OnSecondInBackground to show.
    if (_app->IsPaused()) return;

    // A player who is here needs no reminder.
    TakeDue();
    // The list is emptied before the handlers run, so each click is announced once.
    for (const GameNotification& opened : std::exchange(_opened, {})) NotificationReceived.Fire(opened);
}

void MobileNotificationsAdapter::TakeClickOnClosedGame() {
    const Path file = _device->DataFolder / NotificationsFile::ClickedName;
    for (GameNotification& clicked : NotificationsFile::Load(*_files, file, CreateNotification())) {
        // The Id is set to the SystemId, as ScheduleNotification does, so handlers see the same
        // kind of id from both ways.
        clicked.Id = clicked.SystemId;
        _opened.push_back(std::move(clicked));
    }
    // Without this, the same click would be announced again at the next start.
    std::ignore = _files->Remove(file);
}

// Nobody here will hear a click on them any more.
void MobileNotificationsAdapter::LeaveDisplayed() {
    // Reminders already answered leave _displayed here and so are not written to the file.
    CollectClicks();
    if (_displayed.empty()) return;
    const Path file = _device->DataFolder / NotificationsFile::Name;
    // The file is written whole, so what it already holds is read first and kept.
    std::vector<GameNotification> left = NotificationsFile::Load(*_files, file);
    for (auto& [number, notification] : _displayed) {
        // It has been shown already, so it is stored without a delivery time.
        notification.DeliveryTime.reset();
        left.push_back(notification);
    }
    std::ignore = _files->Write(file, NotificationsFile::Serialize(left));
    // This empties _displayed, so it has to come after the file is written.
    DismissAllDisplayedNotifications();
}

std::vector<GameNotification> MobileNotificationsAdapter::TakeDue() {
    std::vector<GameNotification> due;
    std::erase_if(_scheduled, [&](const auto& entry) {
        // A reminder due at this very moment counts. Each is copied out before its entry is
        // erased, so it is handed over once.
        const bool isDue = entry.second.DeliveryTime <= _clock->LocalNow();
        if (isDue) due.push_back(entry.second);
        return isDue;
    });
    return due;
}

void MobileNotificationsAdapter::Show(GameNotification notification) {
    Log::Message("Reminder: {0}: {1}", notification.Title, notification.Body);
    const Result<std::uint32_t> number = _notices->Show(NoticeOf(notification));
    // The reminder has already left _scheduled, so one that the desktop refuses is not tried
    // again.
    if (!number) return Log::Message("The desktop did not show it: {0}", number.error());

    _signals->Fire(AnalyticsCustomEventSignal("Push_has_been_sent")
                       .Add("DeliveryTime", LocalTimeText(*notification.DeliveryTime)));
    // The move comes last because the signal above still reads the delivery time.
    _displayed[*number] = std::move(notification);
}

void MobileNotificationsAdapter::CollectClicks() {
    for (const auto& [number, isClick] : _notices->TakeAnswers()) {
        auto answered = _displayed.extract(number);
        // The node is empty when the number is no longer known. An answer that is not a click
        // still takes the reminder out of _displayed, but does not open it.
        if (!answered || !isClick) continue;
        _opened.push_back(std::move(answered.mapped()));
        if (Display* display = _display.TryGet()) display->BringToFront();
    }
}

}  // namespace Ombrel::Tuppet
