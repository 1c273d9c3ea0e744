/*
 * Loads large pictures on request and drops them again, either one background by a key given at
 * run time or a group of loaders together. The group stays disabled until each load has ended and
 * succeeded.
 */
#include "ui/windows/game/decorations/big_sprite_loaders.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BigSpriteLoaderComponent)

Task<> BackgroundLoaderController::LoadBackGround(std::string path) {
    if (!_backgroundImage->Loaded()) _backgroundImage->SetSpriteKey(std::move(path), false);
    return _backgroundImage->LoadAsync();
}

void BackgroundLoaderController::UnLoadBackGround() {
    if (_backgroundImage) _backgroundImage->Unload();
}

Task<> BigSpriteLoaderComponent::LoadBigSprites() {
    std::vector<Task<>> loads;
    for (const auto& loader : Loaders()) {
        loader->GetImage().SetEnabled(false);
        loads.push_back(loader->LoadAsync());
    }
    co_await WhenAll(std::move(loads));

    // The wait alone doesn't prove that the pictures are there. Throwing here skips the enabling
    // below, so none of the group shows.
    if (!std::ranges::all_of(Loaders(), [](const auto& loader) { return loader->Loaded(); }))
        throw std::runtime_error("A picture of " + Object().Name() + " can't be loaded");
    for (const auto& loader : Loaders()) loader->GetImage().SetEnabled(true);
}

void BigSpriteLoaderComponent::UnLoadBigSprites() {
    for (const auto& loader : Loaders()) loader->Unload();
}

const std::vector<Ref<BigSpriteLoader>>& BigSpriteLoaderComponent::Loaders() {
    // The search runs once and its result is kept, so loaders added below the object later are not
    // picked up.
    if (!_bigSpriteLoaders) {
        const auto found = Object().FindAllInChildren<BigSpriteLoader>(Search::InactiveToo);
        _bigSpriteLoaders.emplace(found.begin(), found.end());
    }
    return *_bigSpriteLoaders;
}

}  // namespace Ombrel::Tuppet
