/*
 * Turns a click into a water tap: it filters by game state, converts the screen position to the
 * world, looks up the grid chunk there, and only for water fires the signal and plays the sound.
 */
#include "map/game/water/water_interaction_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Tuppet {

void WaterInteractionController::Initialize() {
    _clicked = _signals->On<ClickSignal>([this](const auto& click) { OnPointerUp(click); });
}

void WaterInteractionController::OnPointerUp(const ClickSignal& click) {
    // In an extra location the grid is still the town's, whose river nobody sees.
    if (IsRearranging(click.GameState) || HasFlag(click.GameState, InputGameState::ExtraLocation)) return;
    const Camera* camera = _stage->GetScenery().MainCamera();
    // The conversion needs a camera and the lookup an initialized grid, so a click before either
    // is there is dropped.
    if (!camera || !_grid->IsInitialized()) return;

    const Vec2 point = camera->ScreenToWorld(click.Position);
    if (_grid->GetChunk(_grid->WorldToCell(point)) != ChunkType::Water) return;
    // The signal carries the exact point, not its cell.
    _signals->Fire(WaterInteractionSignal{point});
    _sound->PlaySound(SFX::World().TapOnMap.OnWater);
}

}  // namespace Ombrel::Tuppet
