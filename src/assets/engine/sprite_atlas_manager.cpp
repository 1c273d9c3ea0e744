/*
 * Start-up notes which of the fixed atlas types have sprites and picks a placeholder; requests
 * then search the atlases by a key such as "items/none". TryGetSprite logs and gives null for a
 * blank name, an absent type or an unknown sprite, and GetSprite swaps that null for the
 * placeholder. Before start-up no type counts as present, so a request finds nothing.
 */
#include "assets/engine/sprite_atlas_manager.h"

#include "kit/device/pictures/atlases.h"

namespace Ombrel::Engine {
namespace {

constexpr std::string_view AtlasesTypes[] = {"units", "items", "crops", "ui_icons"};
constexpr std::string_view NoneIconName = "none";

std::string KeyOf(std::string_view name, std::string_view type) { return Format("{0}/{1}", type, name); }

}  // namespace

Task<> SpriteAtlasManager::InitializeAsync() {
    for (const std::string_view type : AtlasesTypes) {
        if (_atlases->Keys(type).empty()) continue;
        _presentTypes.emplace_back(type);
        // The last type with a "none" wins: if "units" and "items" both have one, that of "items"
        // is kept.
        if (SpriteRef none = _atlases->Find(KeyOf(NoneIconName, type))) _noneIcon = std::move(none);
    }
    return {};
}

SpriteRef SpriteAtlasManager::GetSprite(std::string_view name, std::string_view type) const {
    const SpriteRef sprite = TryGetSprite(name, type);
    return sprite ? sprite : GetDefaultNoneSprite();
}

SpriteRef SpriteAtlasManager::TryGetSprite(std::string_view name, std::string_view type) const {
    if (Trim(name).empty()) {
        Log::Warning("Request sprite with empty name");
        return nullptr;
    }
    if (std::ranges::find(_presentTypes, type) == _presentTypes.end()) {
        Log::Error("Atlas with type '{0}' not found. Available atlas types: {1}", type, Join(_presentTypes, ", "));
        return nullptr;
    }

    SpriteRef sprite = _atlases->Find(KeyOf(name, type));
    if (!sprite) Log::Warning("Sprite {0} didn't find in any atlases with type {1}", name, type);
    return sprite;
}

SpriteRef SpriteAtlasManager::GetDefaultNoneSprite() const { return _noneIcon ? _noneIcon : _atlases->Missing(); }

}  // namespace Ombrel::Engine
