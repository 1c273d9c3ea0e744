#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The debug panel and the map editor.
void InstallTools(Container& container);

}  // namespace Ombrel::Tuppet
