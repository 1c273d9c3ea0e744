#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of the store, adverts, reminders, analytics and logins.
void InstallGamePlatform(Container& container);

}  // namespace Ombrel::Tuppet
