#pragma once

#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {
class Image;
}

namespace Ombrel::Engine {

/// Finds the picture for an avatar query: the name of a picture of the game, or a social account's id.
class IPictureDeliveryService {
public:
    using Callback = std::function<void(SpriteRef)>;
    using CallbackWithQuery = std::function<void(SpriteRef, const std::string& query)>;

    virtual ~IPictureDeliveryService() = default;

    /// Null while the picture is not at hand; the call then starts fetching it.
    virtual SpriteRef GetSpriteFromQuery(std::string_view queryPicture) = 0;

    /// The callback may come at once, much later or never, so it must hold views by `Ref`.
    void SetSpriteCallbackWithQuery(std::string_view queryPicture, Callback callback) {
        Deliver(queryPicture, std::move(callback));
    }
    /// For a view that may show somebody else by then.
    void SetSpriteCallbackWithQuery(std::string_view queryPicture, CallbackWithQuery callback);

    void SetSpriteToImage(std::string_view queryPicture, Image& image);

    virtual SpriteRef GetDefaultNoneSprite() { return nullptr; }

protected:
    /// Unless overridden, what is at hand is delivered at once.
    virtual void Deliver(std::string_view queryPicture, Callback callback);
};

}  // namespace Ombrel::Engine
