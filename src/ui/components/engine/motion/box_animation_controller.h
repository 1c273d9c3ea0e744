#pragma once

#include "kit/animation/state_animator.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// Moves a box of goods, whose chart has the flags "Load", "Fly" and "Jump" and the number "ItemsCount". The box's
/// clips report back by the operations at the end.
class BoxAnimationController : public Component {
public:
    /// Each may be empty.
    std::function<void()> OnCloseBox, OnFlyingStart, OnFlyOpen, OnFlyComplete;

    /// Pops the box in.
    void ShowAnimated(float delay);
    void Loading(int count);
    void Fly() { animator->SetFlag("Fly", true); }
    void Jump() { animator->SetFlag("Jump", true); }

    void CloseBox();
    void FlyingStart() { Report(OnFlyingStart); }
    void FlyOpen() { Report(OnFlyOpen); }
    void FlyComplete() { Report(OnFlyComplete); }
    void JumpingStart() { animator->SetFlag("Jump", false); }

private:
    static void Report(const std::function<void()>& listener) {
        if (listener) listener();
    }

    Ref<StateAnimator> animator;
    Ref<SceneObject> content;
    Tween _pop;

    RECORD_FRIEND(BoxAnimationController);
};
RECORD(BoxAnimationController, animator, content)

}  // namespace Ombrel::Engine
