/*
 * Keeps one tween running towards the latest target, and replaces it only when the target has
 * really moved.
 */
#include "map/engine/camera/interpolate_position_controller.h"

#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Engine {

void InterpolatePositionController::CallInterpolate(Vec2 target) {
    constexpr float SamePlace = 1e-5f;
    if (_params.AxisesFilter.X == 0) target.X = _moved->WorldPosition().X;
    if (_params.AxisesFilter.Y == 0) target.Y = _moved->WorldPosition().Y;
    // A caller may repeat its target in every frame; restarting the tween each time would hold it
    // at its beginning.
    if (_lastTarget && (*_lastTarget - target).Length() < SamePlace) return;

    _lastTarget = target;
    _move.Kill();
    _move = MoveInWorldTo(*_moved, target, _params.Duration).Eased(_params.AnimCurve).Play();
}

void InterpolatePositionController::Dispose() {
    _move.Kill();
    _lastTarget.reset();
}

}  // namespace Ombrel::Engine
