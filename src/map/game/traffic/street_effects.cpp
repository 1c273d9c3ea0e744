/*
 * Keeps two street details alive. One loops a scale tween for as long as it is enabled and passes
 * its own object's scale to the followers at each step. The other starts its animators at one
 * shared phase, then shows or hides its own object every second by the roads around it.
 */
#include "map/game/traffic/street_effects.h"

#include "core/engine/signals/time_signals.h"
#include "kit/animation/state_animator.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/paths/tilemap_path_finder.h"

namespace Ombrel::Tuppet {

COMPONENT(ScaleShaker)
COMPONENT(TrafficLightController)

void ScaleShaker::OnEnable() {
    if (!_shakingObject) return;
    SceneObject& object = *_shakingObject;
    _startScale = object.LocalScale();
    // The axes swing in opposite directions: at scale 1 by 1 with the default fields this is
    // (0.02, -0.02), so the first extreme is 1.02 by 0.98.
    const Vec2 swing = _axis * _startScale * Vec2{_amplitude, -_amplitude};
    _shake = Tween::Sequence()
                 .Then(ScaleTo(object, _startScale + swing, _duration / 2).Eased(Ease::OutQuad))
                 .Then(ScaleTo(object, _startScale - swing, _duration).Eased(Ease::InOutQuad))
                 .Then(ScaleTo(object, _startScale, _duration / 2).Eased(Ease::InQuad))
                 .After(_random->Range(0.1f, 0.3f))
                 .Loops(Tween::Endless)
                 .BoundTo(*this)
                 .OnStep([this] { CopyScale(); })
                 .Play();
}

void ScaleShaker::OnDisable() {
    _shake.Kill();
    // Without this the next `OnEnable` would take a scale from mid-swing as the resting one.
    if (_shakingObject) _shakingObject->SetLocalScale(_startScale);
}

void ScaleShaker::CopyScale() {
    for (const Ref<SceneObject>& follower : _repeatTransforms)
        if (follower) follower->SetLocalScale(Object().LocalScale());
}

void TrafficLightController::OnStart() {
    const float phase = _random->Share();
    for (const auto& animator : _animators) animator->PlayFrom(std::string(animator->State()), phase);
    // The roads are the player's to move.
    Keep(_signals->On<EverySecondSignal>([this] {
        if (_grid->IsInitialized()) Object().SetActive(IsAtCrossroad());
    }));
}

bool TrafficLightController::IsAtCrossroad() const {
    // Two cells each way make a square of 5 by 5 around the light's own cell.
    constexpr int Reach = 2;
    const TilemapPathFinder roads(*_grid, ChunkType::Road);
    const Vec2Int own = _grid->WorldToCell(Object().WorldPosition());
    for (int x = -Reach; x <= Reach; ++x)
        for (int y = -Reach; y <= Reach; ++y)
            if (const Vec2Int cell = own + Vec2Int{x, y}; roads.CanMove(cell) && roads.IsCrossRoad(cell)) return true;
    return false;
}

}  // namespace Ombrel::Tuppet
