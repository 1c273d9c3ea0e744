#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The shop, the storage, terrain, zones and skins.
void InstallTownEditing(Container& container);

}  // namespace Ombrel::Tuppet
