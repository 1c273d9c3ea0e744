#pragma once

#include "core/engine/utility/flags.h"
#include "kit/base/files.h"
#include "kit/base/function_ref.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "platform/engine/reminders/game_notification.h"

namespace Ombrel::Kit {
class Clock;
class SignalBus;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

enum class OperatingMode {
    /// Each reminder goes to the device at once.
    NoQueue = 0,
    /// Reminders wait until the game goes to the background.
    Queue = 1,
    /// What the device has is cancelled when the game comes back,
    ClearOnForegrounding = 2,
    /// and is queued again from the file.
    RescheduleAfterClearing = 4,
    QueueAndClear = 3,
    QueueClearAndReschedule = 7,
};
FLAG_OPERATORS(OperatingMode)

struct NotificationsSettings {
    Engine::OperatingMode OperatingMode = OperatingMode::NoQueue;
    /// Numbers the badges of the reminders in the order of their times, unless one has a number of its own.
    bool AutoBadging = false;
    /// The least seconds between two reminders,
    int FilterInterval = 60;
    /// and between two that the quiet hours have put off to the same morning. Those of the day pass between them.
    int MorningInterval = 60;
};

/// The queue through which reminders reach the device. When the game goes to the background it hands over the earliest
/// reminder of each mechanic and all others, spaces and saves them; when the game comes back it reads them again.
///
/// Without a bound `IGameNotificationsPlatform` it never becomes initialised. Until it is, all but `Initialize` and
/// `OnApplicationPause` throws `std::logic_error`.
class NotificationsPlatformAdapter : public IDisposable {
public:
    explicit NotificationsPlatformAdapter(NotificationsSettings settings) : _settings(settings) {}

    /// The player has opened a reminder while the game is in the foreground.
    Event<const PendingNotification&> LocalNotificationDelivered;
    /// A queued one has become due while the player is here anyway.
    Event<const PendingNotification&> LocalNotificationExpired;

    void Initialize();
    void Dispose() override;
    bool IsInitialized() const { return _isInitialized; }
    void OnApplicationPause(bool isPause);

    const std::vector<PendingNotification>& PendingNotifications() const { return _pending; }

    GameNotification CreateNotification() const { return Device().CreateNotification(); }
    /// The entry is good until the queue is next used.
    PendingNotification& ScheduleNotification(GameNotification notification);
    /// The first with this id of the game's.
    void CancelNotification(int id);
    void CancelAllNotifications();
    /// Lets `word` change the texts of all that wait.
    void Reword(FunctionRef<void(GameNotification&)> word);

    void DismissNotification(int id) { Device().DismissNotification(id); }
    void DismissAllNotifications() { Device().DismissAllDisplayedNotifications(); }
    std::optional<GameNotification> GetLastNotification() const { return Device().GetLastNotification(); }

private:
    IGameNotificationsPlatform& Device() const;
    bool Has(OperatingMode flag) const { return HasFlag(_settings.OperatingMode, flag); }
    TimeSpan Interval() const { return std::chrono::seconds(_settings.FilterInterval); }
    TimeSpan MorningInterval() const { return std::chrono::seconds(_settings.MorningInterval); }

    void OnForegrounding();
    void OnBackgrounding();
    void TakeBackReloaded();
    void DropWhatIsDueTooSoon();
    void GroupMechanicNotifications();
    void SpaceMechanicNotifications();
    bool TryNumberBadges();
    void HandOverQueue();

    void RemoveExpired();
    void OnOpened(const GameNotification& opened);

    Path File() const;
    void Save() const;

    NotificationsSettings _settings;
    Inject<IGameNotificationsPlatform> _platform;
    Inject<SignalBus> _signals;
    Inject<Clock> _clock;
    Inject<Files> _files;
    Inject<DeviceInfo> _deviceInfo;

    std::vector<PendingNotification> _pending;
    /// While the player is away: more of a mechanic that has a reminder on the device.
    std::vector<PendingNotification> _heldBack;
    bool _isInitialized = false;
    bool _isInForeground = true;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
