#pragma once

#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "platform/engine/reminders/game_notification.h"

namespace Ombrel::Kit {
class AppEvents;
class Clock;
class Display;
class SignalBus;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class DesktopNotices;
}

namespace Ombrel::Tuppet {

/// The device's reminders on a desktop, which keeps none for a program: they wait here, and go to its notification
/// service when they become due while the game's window is minimised. Once the game has ended, its `ReminderProgram`
/// shows them, also those that still stand on the desktop. Without such a service they are only logged. A click on one
/// brings the window back or starts the game, which then hears of it.
class MobileNotificationsAdapter : public IGameNotificationsPlatform, public IDisposable {
public:
    void Initialize() override;
    void Dispose() override { _subscriptions.Clear(); }

    GameNotification CreateNotification() const override;
    int ScheduleNotification(GameNotification& notification) override;
    void CancelNotification(int systemId) override { _scheduled.erase(systemId); }
    void CancelAllScheduledNotifications() override { _scheduled.clear(); }
    void DismissAllDisplayedNotifications() override;

    /// A desktop offers neither; both throw `std::logic_error`.
    void DismissNotification(int id) override;
    std::optional<GameNotification> GetLastNotification() const override;

private:
    std::vector<GameNotification> TakeDue();
    void Show(GameNotification notification);
    void CollectClicks();
    void OnSecondInBackground();
    void OnSecondInForeground();
    void TakeClickOnClosedGame();
    void LeaveDisplayed();

    Inject<DesktopNotices> _notices;
    Inject<AppEvents> _app;
    Inject<Display> _display;
    Inject<Clock> _clock;
    Inject<SignalBus> _signals;
    Inject<Files> _files;
    Inject<DeviceInfo> _device;

    int _lastSystemId = 0;
    std::map<int, GameNotification> _scheduled;
    /// By the service's numbers.
    std::map<std::uint32_t, GameNotification> _displayed;
    /// These wait until the game runs again.
    std::vector<GameNotification> _opened;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
