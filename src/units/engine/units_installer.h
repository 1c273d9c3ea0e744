#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of the units of the map.
void InstallUnits(Container& container);

/// The towns on which they stand.
void InstallLocations(Container& container);

}  // namespace Ombrel::Engine
