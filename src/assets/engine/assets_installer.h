#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

/// `IAssetService`, over the content that comes with the game.
void InstallAssetService(Container& container);

/// `LockitsManager`.
void InstallLocalisation(Container& container);

/// `ISoundAdapter`. Its preparation waits for the game to bind its catalogue of keys.
void InstallSound(Container& container);

/// Avatars and downloaded pictures. They need the atlas manager and an HTTP client.
void InstallPictures(Container& container);

}  // namespace Ombrel::Engine
