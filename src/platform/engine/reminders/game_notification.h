#pragma once

#include "kit/base/date_time.h"
#include "kit/base/records/value.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

/// A reminder on its way to the device. All times of reminders are those of the device's wall clock, in its own zone.
struct GameNotification {
    bool operator==(const GameNotification&) const = default;

    /// The game's id; for one that the player has opened, the device's.
    std::optional<int> Id;
    /// The device's id; 0 before it was scheduled.
    int SystemId = 0;

    std::string Title;
    std::string Body;
    std::string Subtitle;
    /// Its type, such as "build".
    std::string Group;
    /// A map, or null.
    Value UserInfo;
    std::optional<int> BadgeNumber;
    std::optional<DateTime> DeliveryTime;
    std::string SmallIcon;
    std::string LargeIcon;

    /// Whether the device has it.
    bool Scheduled = false;
};

/// A reminder in the queue.
struct PendingNotification {
    GameNotification Notification;
    /// Whether it goes back into the queue when the device's reminders are cleared.
    bool Reschedule = false;
};

/// The device's side of the queue.
class IGameNotificationsPlatform {
public:
    virtual ~IGameNotificationsPlatform() = default;

    /// The player has opened one.
    Event<const GameNotification&> NotificationReceived;

    virtual void Initialize() = 0;
    virtual GameNotification CreateNotification() const = 0;

    /// Marks it as scheduled and gives the device's id for it. One without a time throws `std::logic_error`.
    virtual int ScheduleNotification(GameNotification& notification) = 0;
    virtual void CancelNotification(int systemId) = 0;
    virtual void CancelAllScheduledNotifications() = 0;

    virtual void DismissNotification(int id) = 0;
    virtual void DismissAllDisplayedNotifications() = 0;
    virtual std::optional<GameNotification> GetLastNotification() const = 0;

    virtual void OnForeground() {}
    virtual void OnBackground() {}
};

}  // namespace Ombrel::Engine
