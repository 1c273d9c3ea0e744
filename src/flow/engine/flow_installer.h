#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of commands, triggers and the tutorial.
void InstallFlow(Container& container);

}  // namespace Ombrel::Engine
