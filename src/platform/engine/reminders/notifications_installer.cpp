#include "platform/engine/reminders/notifications_installer.h"

#include "kit/base/container.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "platform/engine/reminders/notifiers.h"

namespace Ombrel::Engine::NotificationsInstaller {

void InstallBindings(Container& container, const NotificationsSettings& settings) {
    container.Bind<NotificationsPlatformAdapter>(settings);
    container.Bind<NotificationsManager>();
    container.Bind<BuildNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<CraftingNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<FeedNotificationNotifiers>().As<INotificationNotifiers>();
    container.Bind<ComebackNotificationNotifiers>().As<INotificationNotifiers>();
}

}  // namespace Ombrel::Engine::NotificationsInstaller
