#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Camera;
}

namespace Ombrel::Engine {

/// Keeps an element of the interface over an object on the map, until the element is switched off or either is gone.
class FollowTargetWorldAndUIComponent : public Component {
public:
    /// The element stands `hintVerticalOffset` pixels below the object.
    void Setup(Camera& camera, float hintVerticalOffset);
    void SetFollowing(SceneObject& follower, SceneObject& target, bool isStartFollowing = true);

    void StartFollowing() { _isFollowing = true; }
    void StopFollowing() { _isFollowing = false; }

private:
    void OnLateUpdate() override;

    Ref<Camera> _camera;
    Ref<SceneObject> _follower;
    Ref<SceneObject> _target;
    float _verticalOffset = 0;
    bool _isFollowing = false;
};

}  // namespace Ombrel::Engine
