#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// Binds the managers, services and models that any game on this engine has, by calling each folder's install
/// functions. The kit's own services (signals, clock, disk, stage) are bound before, by whoever owns the container.
namespace EngineInstaller {

void InstallBindings(Container& container);

}  // namespace EngineInstaller

}  // namespace Ombrel::Engine
