#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of the timed events.
void InstallEvents(Container& container);

}  // namespace Ombrel::Engine
