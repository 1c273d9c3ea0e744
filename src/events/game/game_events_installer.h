#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of the timed events.
void InstallGameEvents(Container& container);

}  // namespace Ombrel::Tuppet
