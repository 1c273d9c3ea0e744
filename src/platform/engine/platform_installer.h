#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of the store, adverts, reminders, analytics and logins.
void InstallPlatform(Container& container);

}  // namespace Ombrel::Engine
