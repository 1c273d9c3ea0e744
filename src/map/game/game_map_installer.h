#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of locations, the grid, cameras, input and traffic.
void InstallGameMap(Container& container);

}  // namespace Ombrel::Tuppet
