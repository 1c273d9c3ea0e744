#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The catalogue of units, and the sale of land.
void InstallGameUnits(Container& container);

}  // namespace Ombrel::Tuppet
