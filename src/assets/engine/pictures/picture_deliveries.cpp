/*
 * Resolves an avatar query in two stages: the game's atlas first, then the social network's
 * pictures, which are cached as they arrive. Null is the signal between them: a source without the
 * picture returns it, and `PictureAvatarsDeliveryService` then turns to the social source or
 * leaves the callback with it.
 */
#include "assets/engine/pictures/picture_deliveries.h"

#include "assets/engine/pictures/i_social_avatars_loader.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/main_config.h"

namespace Ombrel::Engine {

bool IsPotentialFacebook(std::string_view name) { return name.size() == 16 && name[0] >= '0' && name[0] <= '9'; }

DetectAvatarTypeMode GetAvatarTypeMode(std::string_view name) {
    return IsPotentialFacebook(name) ? DetectAvatarTypeMode::FacebookAvatar : DetectAvatarTypeMode::LocalSprite;
}

SpriteRef PictureDeliveryFromSpriteAtlasManager::GetSpriteFromQuery(std::string_view queryPicture) {
    SpriteRef sprite = _atlases->GetSprite(queryPicture, "items");
    // The atlas's placeholder becomes null, or the avatar service would take it for a real picture
    // and not ask the social network.
    return _atlases->IsNoneSprite(sprite) ? nullptr : sprite;
}

SpriteRef PictureDeliveryFromSpriteAtlasManager::GetDefaultNoneSprite() { return _atlases->GetDefaultNoneSprite(); }

SpriteRef PictureDeliverySocialAvatarsLoader::GetSpriteFromQuery(std::string_view queryPicture) {
    // Started without a callback, just to fill the cache, which is read again below in case the
    // loader answers at once.
    if (!Cached(queryPicture)) Deliver(queryPicture, {});
    return Cached(queryPicture);
}

void PictureDeliverySocialAvatarsLoader::Deliver(std::string_view queryPicture, Callback callback) {
    if (const SpriteRef known = Cached(queryPicture); known && callback) callback(known);

    ISocialAvatarsLoader* loader = _loader.TryGet();
    if (!loader) return;
    const std::string query(queryPicture);
    loader->LoadPictureFromUserId(query, [query, callback = std::move(callback), cached = _cached](SpriteRef sprite) {
        if (callback) callback(sprite);
        // `emplace` leaves an existing entry alone, so a later answer reaches its callback but not
        // the cache.
        if (sprite) cached->emplace(query, std::move(sprite));
    });
}

SpriteRef PictureDeliverySocialAvatarsLoader::Cached(std::string_view queryPicture) const {
    const auto found = _cached->find(queryPicture);
    return found == _cached->end() ? nullptr : found->second;
}

SpriteRef PictureAvatarsDeliveryService::GetSpriteFromQuery(std::string_view queryPicture) {
    if (queryPicture.empty()) return GetDefaultNoneSprite();
    const SpriteRef own =
        IsPotentialFacebook(queryPicture) ? nullptr : _deliveryLocal->GetSpriteFromQuery(queryPicture);
    return own ? own : _deliverySocialFbLoader->GetSpriteFromQuery(queryPicture);
}

SpriteRef PictureAvatarsDeliveryService::GetDefaultNoneSprite() {
    // Asks the local source directly: going through this class's own `GetSpriteFromQuery` with an
    // empty default name would come back here without end.
    const SpriteRef face = _deliveryLocal->GetSpriteFromQuery(_config->DefaultAvatar());
    return face ? face : _deliveryLocal->GetDefaultNoneSprite();
}

void PictureAvatarsDeliveryService::Deliver(std::string_view queryPicture, Callback callback) {
    SpriteRef sprite = GetSpriteFromQuery(queryPicture);
    if (!sprite) return _deliverySocialFbLoader->SetSpriteCallbackWithQuery(queryPicture, std::move(callback));
    if (callback) callback(std::move(sprite));
}

}  // namespace Ombrel::Engine
