/*
 * Turns work on units, and the player's absence, into reminders at the manager. A notifier of unit
 * work takes its entry's id from the balance when the app is unpaused, and both starting and
 * cancelling build the instance id from it, so the unpause has to come first. Comeback reminders
 * go the other way: queued on pause, cancelled on unpause.
 */
#include "platform/engine/reminders/notifiers.h"

#include "balance/engine/messages/notifications_public_model.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

void BaseUnitWorkNotifiers::OnAppUnpause() {
    const auto entries = _notifications->GetByType(NotificationType());
    if (entries.empty())
        throw std::runtime_error(Format("There is no notification of the type {0}", NotificationType()));
    _notificationId = entries.begin()->first;
}

void BaseUnitWorkNotifiers::Start(int instanceId, std::string_view unitTitleKey, int duration) {
    CancelAllNotifications();
    // The call above misses what is queued under an instance id, so this unit's earlier reminder
    // is taken back here before a new one gets the same id.
    Cancel(instanceId);
    Manager->ScheduleNotification(_notificationId, std::chrono::seconds(duration),
                                  {.Data = NotificationData{{}, instanceId, std::string(unitTitleKey)},
                                   .UniqueId = CalculateNotificationInstanceId(_notificationId, instanceId)});
}

void BaseUnitWorkNotifiers::Cancel(int instanceId) {
    Manager->CancelNotification(CalculateNotificationInstanceId(_notificationId, instanceId));
}

void ComebackNotificationNotifiers::OnAppPause() {
    for (const auto& [id, entry] : _notifications->GetByType(NotificationType())) Manager->ScheduleNotification(id, {});
}

void InstallNotifiers(Container& container) {
    container.Bind<BuildNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<CraftingNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FeedNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<ComebackNotificationNotifiers>().As<INotificationNotifiers>();
}

}  // namespace Ombrel::Engine
