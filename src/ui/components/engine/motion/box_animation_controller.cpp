#include "ui/components/engine/motion/box_animation_controller.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BoxAnimationController, CloseBox, FlyingStart, FlyOpen, FlyComplete, JumpingStart)

void BoxAnimationController::ShowAnimated(float delay) {
    _pop.Kill();
    content->SetLocalScale({0, 0});
    _pop = Tween::Sequence()
               .Then(ScaleTo(*content, {0.9f, 1.2f}, 0.15f).After(delay))
               .Then(ScaleTo(*content, {1.1f, 0.95f}, 0.1f))
               .Then(ScaleTo(*content, {1, 1}, 0.1f))
               .Play();
}

void BoxAnimationController::Loading(int count) {
    animator->SetNumber("ItemsCount", static_cast<float>(count));
    animator->SetFlag("Load", true);
}

void BoxAnimationController::CloseBox() {
    animator->SetFlag("Load", false);
    Report(OnCloseBox);
}

}  // namespace Ombrel::Engine
