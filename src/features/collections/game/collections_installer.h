#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Chests, the museum and the small games.
void InstallCollections(Container& container);

}  // namespace Ombrel::Tuppet
