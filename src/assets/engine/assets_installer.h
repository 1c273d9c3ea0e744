#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// `IAssetService`, over the content that comes with the game.
void InstallAssetService(Container& container);

}  // namespace Ombrel::Engine
