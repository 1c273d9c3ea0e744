/*
 * Fetches a sprite by its key, shows it in an image and releases it to the asset service on
 * unloading. Loading and unloading both raise a stamp, so a sprite that arrives after a newer load
 * or an unload is released instead of shown. A new key first stops the running tasks and unloads.
 */
#include "ui/components/engine/big_sprite_loader.h"

#include "assets/engine/loading/i_asset_service.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BigSpriteLoader)

void BigSpriteLoader::SetSpriteKey(std::string key, bool autoLoad) {
    if (key == _spriteKey) return;
    Tasks().Clear();
    Unload();
    _spriteKey = std::move(key);
    if (autoLoad) Tasks().Start(LoadAsync());
}

Task<> BigSpriteLoader::LoadAsync() {
    if (_spriteKey.empty()) co_return Log::Error("SpriteKey is null");
    if (Loaded()) throw std::logic_error("Загружаем уже загруженую графику");

    // Copied, because the key may change during the wait and the release has to name the one that
    // was asked for.
    const std::string key = _spriteKey;
    const int stamp = ++_stamp;
    SpriteRef sprite = co_await _assetService->GetAssetAsync<Sprite>(key, TypeOf<BigSpriteLoader>());
    if (!sprite) co_return;
    if (stamp != _stamp) co_return _assetService->ReleaseAsset(key, TypeOf<BigSpriteLoader>());
    _image->SetSprite(std::move(sprite));
    _loadedKey = key;
}

void BigSpriteLoader::Unload() {
    ++_stamp;
    if (!Loaded()) return;
    if (_image) _image->SetSprite(nullptr);
    _assetService->ReleaseAsset(std::exchange(_loadedKey, {}), TypeOf<BigSpriteLoader>());
}

}  // namespace Ombrel::Engine
