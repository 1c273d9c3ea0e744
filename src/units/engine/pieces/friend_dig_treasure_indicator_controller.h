#pragma once

#include "kit/scene/motion/tween.h"
#include "units/engine/clouds/resize_component.h"

namespace Ombrel::Kit {
class Slider;
}

namespace Ombrel::Engine {

/// The bar that fills, from the moment it is handed out, while the player digs in a friend's town.
class FriendDigTreasureIndicatorController : public ResizeComponent {
public:
    void SetOnFinishCallback(std::function<void()> onFinish) { _onFinish = std::move(onFinish); }
    void SetTool(bool isFree);
    void Release() override;

protected:
    void OnShown() override;

private:
    float animationTime = 0.6f;
    Ref<Slider> progress;
    Ref<SceneObject> freeToolIcon;
    Ref<SceneObject> paidToolIcon;

    std::function<void()> _onFinish;
    Tween _filling;

    RECORD_FRIEND(FriendDigTreasureIndicatorController);
};
RECORD_DERIVED(FriendDigTreasureIndicatorController, ResizeComponent, animationTime, progress, freeToolIcon,
               paidToolIcon)

}  // namespace Ombrel::Engine
