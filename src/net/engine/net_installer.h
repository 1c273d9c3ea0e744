#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The steps of the start-up that log in and pull: `AuthManager` and `SyncManager`. The game binds an `ISyncService`.
void InstallNetManagers(Container& container);

/// The HTTP queue, the account and the socket channel, on the device's real network.
void InstallNetServices(Container& container);

}  // namespace Ombrel::Engine
