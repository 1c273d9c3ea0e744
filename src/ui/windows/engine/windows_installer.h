#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The window manager and the register of behaviours. They need the stage, the asset service and the game manager;
/// the windows themselves also need sound.
void InstallWindows(Container& container);

}  // namespace Ombrel::Engine
