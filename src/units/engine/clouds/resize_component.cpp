/*
 * Derives one scale for both axes from the camera's half height, and applies it unless an
 * animation holds the scale.
 */
#include "units/engine/clouds/resize_component.h"

#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {

void ResizeComponent::CalculateScale() {
    constexpr float MinOrthographicSize = 3.6f;
    const Camera* camera = GetStage().GetScenery().MainCamera();
    const float zoom = camera ? camera->HalfHeight() : MinOrthographicSize;
    // With limits of 0.01 and 0.02 and a step of 0.0014, a half height of 5.6 gives 0.0128. The
    // outer `max` lets `MinSize` win over a smaller `MaxSize`.
    _targetScale = std::max(std::min(MinSize + (zoom - MinOrthographicSize) * SizeStep, MaxSize), MinSize);
    if (!_isScaleAnimated && Object().LocalScale() != TargetScale()) Object().SetLocalScale(TargetScale());
}

}  // namespace Ombrel::Engine
