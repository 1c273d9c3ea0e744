#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// What this game's buildings ask for.
void InstallBuildings(Container& container);

}  // namespace Ombrel::Tuppet
