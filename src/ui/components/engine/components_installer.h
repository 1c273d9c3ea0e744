#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The engine's share of the services behind the widgets and the HUD.
void InstallComponents(Container& container);

}  // namespace Ombrel::Engine
