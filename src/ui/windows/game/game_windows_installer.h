#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The game's own window behaviours.
void InstallGameWindows(Container& container);

}  // namespace Ombrel::Tuppet
