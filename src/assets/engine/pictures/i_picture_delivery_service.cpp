/*
 * Both public calls here wrap their receiver in a callback and send it through the virtual
 * `Deliver`, so a subclass that overrides it decides when and how often they are answered.
 */
#include "assets/engine/pictures/i_picture_delivery_service.h"

#include "kit/canvas/image.h"

namespace Ombrel::Engine {

void IPictureDeliveryService::SetSpriteCallbackWithQuery(std::string_view queryPicture, CallbackWithQuery callback) {
    // The query is copied, as the caller's text may be gone when a late answer comes.
    Deliver(queryPicture, [query = std::string(queryPicture), callback = std::move(callback)](SpriteRef sprite) {
        if (callback) callback(std::move(sprite), query);
    });
}

void IPictureDeliveryService::SetSpriteToImage(std::string_view queryPicture, Image& image) {
    Deliver(queryPicture, [image = Ref(&image)](SpriteRef sprite) {
        if (image) image->SetSprite(std::move(sprite));
    });
}

void IPictureDeliveryService::Deliver(std::string_view queryPicture, Callback callback) {
    if (callback) callback(GetSpriteFromQuery(queryPicture));
}

}  // namespace Ombrel::Engine
