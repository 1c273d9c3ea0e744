#pragma once

#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

/// Fetches the profile pictures of a social network. While none is bound, such avatars never arrive.
class ISocialAvatarsLoader {
public:
    virtual ~ISocialAvatarsLoader() = default;

    /// Calls back on the main thread, and only when the picture has come.
    virtual void LoadPictureFromUserId(std::string userId, std::function<void(SpriteRef)> onLoaded) = 0;
};

}  // namespace Ombrel::Engine
