#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// What the windows of the timed events ask for.
void InstallEventWindows(Container& container);

}  // namespace Ombrel::Tuppet
