#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// The special offers, which the game calls actions.
void InstallSpecials(Container& container);

}  // namespace Ombrel::Engine
