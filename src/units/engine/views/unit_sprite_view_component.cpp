/*
 * Swaps a still picture by state, and leaves it alone when asked for work or idle.
 */
#include "units/engine/views/unit_sprite_view_component.h"

#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

COMPONENT(UnitSpriteViewComponent, SetState)

void UnitSpriteViewComponent::SetState(int state) {
    if (state < 0) return Log::Error("state < 0!!!");
    if (_spriteData.empty()) return;
    // Compares the `State` field, not the index: with entries for 0 and then 2, state 1 gets the
    // picture of 2.
    const auto own = std::ranges::find(_spriteData, state, &SpriteUpgradeData::State);
    Object().GetOrAdd<SpriteView>().SetSprite((own == _spriteData.end() ? _spriteData.back() : *own).Sprite);
}

void UnitSpriteViewComponent::PlayWork(bool) { Log::Message("No animations"); }

void UnitSpriteViewComponent::PlayIdle(bool) { Log::Message("No animations"); }

}  // namespace Ombrel::Engine
