/*
 * Places scenery layers by the camera's focus, and sends clouds along a path of two points. The
 * layers are worked out afresh from the focus in each late update, so no error adds up, while a
 * cloud moves on from where it stands.
 */
#include "map/engine/camera/map_parallax.h"

#include "kit/base/random.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"

namespace Ombrel::Engine {

COMPONENT(MapParallaxLayer)
COMPONENT(MapParallaxComponent)

void MapParallaxComponent::OnLateUpdate() {
    const CameraController* camera = _cameras.TryGet() ? _cameras->CurrentCameraController() : nullptr;
    if (!camera || _cameras->IsExtraCameraShown() || camera->MapBounds().IsEmpty()) return;
    const Vec2 focus = camera->GetCameraParalaxFocus();
    if (focus.Y <= _mapBorderMountain->WorldPosition().Y) return;

    const float left = _minBorderPoint->WorldPosition().X, width = camera->MapBounds().Width();
    // With the left edge at 0, a width of 100 and the focus at 25, the share is 0.25; a layer with
    // a `Speed` of 20 then stands at 30, 5 ahead of the focus.
    const float share = std::abs(focus.X - left) / width;
    for (const Ref<MapParallaxLayer>& layer : _layerParallax) {
        if (!layer) continue;
        layer->Object().SetWorldPosition({left + share * (width + layer->Speed), layer->Object().WorldPosition().Y});
    }
}

COMPONENT(MapParallaxClouds)

void MapParallaxClouds::OnUpdate() {
    // The exact comparison works because the last step sets the goal itself.
    if (Object().LocalPosition() == PathPoint(1)) Respawn();
    const Vec2 place = Object().LocalPosition(), goal = PathPoint(1);
    const float step = speed * FrameLoop::Current().DeltaTime(), distance = (goal - place).Length();
    Object().SetLocalPosition(step >= distance ? goal : Lerp(place, goal, step / distance));
}

void MapParallaxClouds::Respawn() {
    constexpr int PercentMirrored = 71;
    if (auto* view = Object().Get<SpriteView>(); view && !spritesCloud.empty())
        view->SetSprite(spritesCloud[_random->Range(0, static_cast<int>(spritesCloud.size()))]);
    // Flips the scale that the last pass has left, so a second flip undoes the first.
    if (_random->Range(0, 100) < PercentMirrored) Object().SetLocalScale(Object().LocalScale() * Vec2{-1, 1});
    Object().SetLocalPosition(PathPoint(0));
}

Vec2 MapParallaxClouds::PathPoint(std::size_t index) const {
    return index < pathPoints.size() ? pathPoints[index]->LocalPosition() : Vec2{};
}

}  // namespace Ombrel::Engine
