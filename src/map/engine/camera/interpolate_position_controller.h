#pragma once

#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Engine {

struct InterpolationParams {
    float Duration = 0.3f;
    Curve AnimCurve{{{0, 0, 1, 1}, {1, 1, 1, 1}}};
    /// An axis with 0 here does not follow the target.
    Vec2 AxisesFilter{1, 1};
};
RECORD(InterpolationParams, Duration, AnimCurve, AxisesFilter)

/// Makes an object follow a target softly: each new target starts a move of the same length in place of the last.
class InterpolatePositionController {
public:
    void SetTransformOfMoving(SceneObject& object) { _moved = object; }
    void SetInterpolationParams(InterpolationParams params) { _params = std::move(params); }

    /// To a point of the world.
    void CallInterpolate(Vec2 target);
    /// Stops the move and forgets its target.
    void Dispose();

private:
    InterpolationParams _params;
    Ref<SceneObject> _moved;
    Tween _move;
    std::optional<Vec2> _lastTarget;

    RECORD_FRIEND(InterpolatePositionController);
};
RECORD(InterpolatePositionController, _params)

}  // namespace Ombrel::Engine
