#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of locations, the grid, cameras, input and traffic.
void InstallMap(Container& container);

}  // namespace Ombrel::Engine
