// Where avatars come from.
#pragma once

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class IMainConfig;
class ISocialAvatarsLoader;
class SpriteAtlasManager;

enum class DetectAvatarTypeMode { LocalSprite, FacebookAvatar };

/// Whether it looks like the id of a social account: sixteen characters, the first a digit.
bool IsPotentialFacebook(std::string_view name);
DetectAvatarTypeMode GetAvatarTypeMode(std::string_view name);

/// The pictures of the atlas "items".
class PictureDeliveryFromSpriteAtlasManager : public IPictureDeliveryService {
public:
    SpriteRef GetSpriteFromQuery(std::string_view queryPicture) override;
    SpriteRef GetDefaultNoneSprite() override;

private:
    Inject<SpriteAtlasManager> _atlases;
};

/// Profile pictures. It keeps the first that came for each id, and a callback gets both that and the new answer.
class PictureDeliverySocialAvatarsLoader : public IPictureDeliveryService {
public:
    SpriteRef GetSpriteFromQuery(std::string_view queryPicture) override;

private:
    using Cache = std::map<std::string, SpriteRef, std::less<>>;

    void Deliver(std::string_view queryPicture, Callback callback) override;
    SpriteRef Cached(std::string_view queryPicture) const;

    Inject<ISocialAvatarsLoader> _loader;
    std::shared_ptr<Cache> _cached = std::make_shared<Cache>();  // an answer may outlast this object
};

/// What views ask: the game's own picture where there is one, and else the social network's.
class PictureAvatarsDeliveryService : public IPictureDeliveryService {
public:
    /// The placeholder for an empty query, as for a friend who has deleted the account.
    SpriteRef GetSpriteFromQuery(std::string_view queryPicture) override;
    /// The face with which everybody begins.
    SpriteRef GetDefaultNoneSprite() override;

private:
    void Deliver(std::string_view queryPicture, Callback callback) override;

    Inject<PictureDeliveryFromSpriteAtlasManager> _deliveryLocal;
    Inject<PictureDeliverySocialAvatarsLoader> _deliverySocialFbLoader;
    Inject<IMainConfig> _config;
};

}  // namespace Ombrel::Engine
