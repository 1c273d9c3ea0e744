#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The event in which a place is renovated.
void InstallRenovation(Container& container);

}  // namespace Ombrel::Tuppet
