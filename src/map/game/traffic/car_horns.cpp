/*
 * Turns a tap on the map into a horn sound. Initialize subscribes OnClick, which converts the tap
 * to world units and compares it with the positions of the active traffic actors.
 */
#include "map/game/traffic/car_horns.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/input_signals.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "map/game/traffic/actor_kinds.h"

namespace Ombrel::Tuppet {
namespace {

/// From the middle of a car to the edge of a fingertip, in world units.
constexpr float Reach = 0.7f;

}  // namespace

void CarHorns::Initialize() {
    _clicked = _signals->On<ClickSignal>([this](const auto& click) { OnClick(click); });
}

void CarHorns::OnClick(const ClickSignal& click) {
    // A tap that hit something clickable is left alone, and so is one in any game state with a
    // flag besides MapOverview.
    if (click.ClickableClicked || (click.GameState & ~InputGameState::MapOverview) != InputGameState::None) return;
    const Vec2 point = _cameras->CurrentCamera()->ScreenToWorld(click.Position);
    for (const auto& [actor, owner] : _traffic->GetActiveActors()) {
        const auto* car = dynamic_cast<const CarBehaviour*>(actor);
        if (!car || !car->HasHorn() || (car->Position() - point).Length() > Reach) continue;
        _sound->PlaySound(SFX::World().TapOnMap.OnCar);
        // One hoot for a tap, even where several cars are within reach.
        return;
    }
}

}  // namespace Ombrel::Tuppet
