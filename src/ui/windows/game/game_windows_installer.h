#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The loading screen, the screen fade, the pool of characters, and the game's own window behaviours.
void InstallGameWindows(Container& container);

}  // namespace Ombrel::Tuppet
