/*
 * Moves the follower to the target's place on the screen in each late update while following is
 * on.
 */
#include "core/engine/views/follow_target_world_and_ui_component.h"

#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"

namespace Ombrel::Engine {

COMPONENT(FollowTargetWorldAndUIComponent, StartFollowing, StopFollowing)

void FollowTargetWorldAndUIComponent::Setup(Camera& camera, float hintVerticalOffset) {
    _camera = camera;
    _verticalOffset = hintVerticalOffset;
}

void FollowTargetWorldAndUIComponent::SetFollowing(SceneObject& follower, SceneObject& target, bool isStartFollowing) {
    _follower = follower;
    _target = target;
    if (isStartFollowing) StartFollowing();
}

void FollowTargetWorldAndUIComponent::OnLateUpdate() {
    // A missing camera ends the following too, so `Setup` has to come before the first update.
    // Once stopped, it resumes only through `StartFollowing`, even if the follower is switched on
    // again.
    if (!_camera || !_target || !_follower || !_follower->IsActive()) StopFollowing();
    if (!_isFollowing) return;
    _follower->SetWorldPosition(_camera->WorldToScreen(_target->WorldPosition()) - Vec2{0, _verticalOffset});
}

}  // namespace Ombrel::Engine
