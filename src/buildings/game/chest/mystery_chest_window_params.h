#pragma once

#include "buildings/game/chest/mystery_chest_types.h"
#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Tuppet {

/// For the window that the balance names in the chest's `WindowPrefabName`. The chest itself opens in the callbacks.
struct MysteryChestWindowParams : BaseWindowParams {
    MysteryChestType Type{};
    /// The keys that it costs. The window takes them before it calls `OnClickOpen`.
    ItemPairs ItemMaterials;
    std::function<void(MysteryChestType type)> OnClickOpen;
    /// Calls `close` once the advert has been watched. Without one, a text says so at `screenPoint`.
    std::function<void(MysteryChestType type, std::function<void()> close, Vec2 screenPoint)> OnClickOpenByAds;
    /// The player leaves the chest shut.
    std::function<void()> OnClickClose;
    std::string LocaleKey;
};
RECORD_DERIVED(MysteryChestWindowParams, BaseWindowParams, Type, ItemMaterials, LocaleKey)

}  // namespace Ombrel::Tuppet
