/*
 * Binds the queue with its settings, and the manager that fills it, so that the container can
 * supply both.
 */
#include "platform/engine/reminders/notifications_installer.h"

#include "kit/base/wiring/container.h"
#include "platform/engine/reminders/notifications_manager.h"

namespace Ombrel::Engine::NotificationsInstaller {

void InstallBindings(Container& container, const NotificationsSettings& settings) {
    container.Bind<NotificationsPlatformAdapter>(settings);
    container.Bind<NotificationsManager>();
}

}  // namespace Ombrel::Engine::NotificationsInstaller
