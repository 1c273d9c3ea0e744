#pragma once

#include "platform/engine/reminders/notifications_platform_adapter.h"

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine::NotificationsInstaller {

/// The manager of reminders and its queue. The game adds an `IGameNotificationsPlatform`, and features their notifiers.
void InstallBindings(Container& container, const NotificationsSettings& settings);

}  // namespace Ombrel::Engine::NotificationsInstaller
