#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The stored account, and the step of the start-up that logs in.
void InstallSigningIn(Container& container);

/// The step that pulls, and pushes from then on. It needs the game's `ISyncService`.
void InstallSyncManager(Container& container);

/// The HTTP queue, the account and the socket channel, on the device's real network.
void InstallNetServices(Container& container);

}  // namespace Ombrel::Engine
