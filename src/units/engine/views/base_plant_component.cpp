/*
 * Shows a crop's growth as one sprite per stage, and swaps the sprite only when the stage or the
 * plant changes.
 */
#include "units/engine/views/base_plant_component.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/world/tap_shape.h"

namespace Ombrel::Engine {

void BasePlantComponent::SetPlant(std::string plantId, bool) {
    // Another crop at the same stage still needs its own picture.
    if (std::exchange(_plantId, plantId) != plantId) _stage = NoStage;
}

void BasePlantComponent::HidePlant(bool) {
    _plantRenderer->SetSprite(nullptr);
    _stage = NoStage;
}

void BasePlantComponent::SetProgress(float progress) {
    // Rounds down, so the last stage needs full progress: with five states, 0.5 gives stage 2 and
    // the picture "st3". Negative progress counts as 0.
    const int stage = progress > 0 ? static_cast<int>(std::min(progress, 1.f) * (PlantStatesCount - 1)) : 0;
    if (std::exchange(_stage, stage) == stage) return;
    _plantRenderer->SetSprite(_atlases->GetSprite(Format("{0}_st{1}", _plantId, stage + 1), "crops"));
    _plantRenderer->Object().GetOrAdd<TapSprite>();
}

}  // namespace Ombrel::Engine
