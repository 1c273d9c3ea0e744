#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// This game's share of commands, triggers and the tutorial.
void InstallGameFlow(Container& container);

}  // namespace Ombrel::Tuppet
