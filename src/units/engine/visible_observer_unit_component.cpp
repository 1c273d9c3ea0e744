/*
 * Projects a world point into the viewport on request and takes the larger of its two distances
 * from the middle.
 */
#include "units/engine/visible_observer_unit_component.h"

#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {

VisibleObserverUnitComponent& VisibleObserverUnitComponent::CreateInstance(SceneObject& parent) {
    return parent.AddChild("VisibleObserverComponent").Add<VisibleObserverUnitComponent>();
}

float VisibleObserverUnitComponent::DistanceToScreenCenter() const {
    const Camera* camera = GetStage().GetScenery().MainCamera();
    // Without a camera the object counts as farther away than any finite limit.
    if (!camera) return std::numeric_limits<float>::infinity();
    const Vec2 point = camera->WorldToViewport(Object().WorldPosition() + _offset);
    // A point at (0.9, 0.6) is off by 0.4 and 0.1, which gives 0.8.
    return std::max(std::abs(point.X - 0.5f), std::abs(point.Y - 0.5f)) * 2;
}

}  // namespace Ombrel::Engine
