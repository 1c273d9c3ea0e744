#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/date_time.h"
#include "kit/base/function_ref.h"

namespace Ombrel::Kit {
class Clock;
}

namespace Ombrel::Engine {

class BasePlayerModel;
struct GameNotification;
class LockitsManager;
class NotificationsPlatformAdapter;
class NotificationsPublicModel;
struct NotificationPublicScheme;

/// Decides about the reminders of one type. Bind it as this, and the `NotificationsManager` finds it.
class INotificationNotifiers {
public:
    virtual ~INotificationNotifiers() = default;

    virtual std::string_view NotificationType() const = 0;

    /// The player is here, also after a cold start: cancel what is no longer wanted.
    virtual void OnAppUnpause() = 0;
    /// The player leaves: schedule what is to come.
    virtual void OnAppPause() = 0;
};

/// A unique id is that of the balance times this, plus an instance.
inline constexpr int InstancesOfOneId = 10000;

/// The unit of which a reminder tells.
struct NotificationData {
    /// Its id, or a marker such as "field".
    std::optional<std::string> UnitId;
    int UnitInstanceId = 0;
    /// The key of its name, which the title then begins with.
    std::optional<std::string> UnitTitle = {};
};

/// What a reminder may have besides its id and time.
struct NotificationDetails {
    std::optional<NotificationData> Data = {};
    std::vector<std::string> TitleParams = {};
    std::vector<std::string> DescParams = {};
    /// Stands for the balance's id where several of one id are queued. Such a reminder is cancelled by this id only.
    std::optional<int> UniqueId = {};
};

/// The one way to remind a player who has left. It words a reminder of the balance in the player's language, keeps it
/// out of the night, and queues it, unless the player has switched its type off. Another language rewords the queue.
class NotificationsManager : public BaseAsyncBootable, public IDisposable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _subscriptions.Clear(); }

    /// The balance's own delay is added, except for a type with "retention" in its name.
    void ScheduleNotification(int id, TimeSpan delay, const NotificationDetails& details = {});

    void CancelNotification(int notificationId);
    void CancelNotifications(std::string_view notificationsType);
    /// Of the work of a unit that is no longer on the map.
    void CancelNotificationsOfUnit(int index);
    /// All of the types that the player has switched off, also those under a unique id.
    void CancelDisabledNotifications();

private:
    void CancelPending(FunctionRef<bool(const GameNotification&)> isMeant);
    void OnApplicationPause(bool isPause);
    void OnProfileDeleted();
    void OnDelivered();
    void OnLanguageChanged();
    const NotificationPublicScheme* SchemeOf(const GameNotification& notification) const;

    Inject<Container> _container;
    Inject<NotificationsPlatformAdapter> _queue;
    Inject<NotificationsPublicModel> _notifications;
    Inject<BasePlayerModel> _player;
    Inject<LockitsManager> _lockits;
    Inject<Clock> _clock;

    std::vector<std::reference_wrapper<INotificationNotifiers>> _notifiers;
    Subscriptions _subscriptions;
};

/// "2027-01-04 12:00:00": a local time, and so without a zone.
std::string LocalTimeText(DateTime localTime);

}  // namespace Ombrel::Engine
