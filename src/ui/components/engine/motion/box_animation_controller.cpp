/*
 * Pops boxes and panels in and out by scaling their content, and sets the flags of the box's
 * animator. Each controller holds one tween in `_pop` and kills it before it starts another or
 * sets a resting state, so two motions do not work on the same content. Input is off during a pop
 * and comes back when a pop in completes.
 */
#include "ui/components/engine/motion/box_animation_controller.h"

#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

void SetUsable(SceneObject& content, bool isUsable) {
    auto& group = content.GetOrAdd<OpacityGroup>();
    group.SetInteractable(isUsable);
    group.SetTakesPointers(isUsable);
}

// Sets input, scale and activity together, so that the content ends in one of two whole states
// whatever scale a killed pop has left.
void Rest(SceneObject& content, bool isShown) {
    SetUsable(content, isShown);
    content.SetLocalScale({1, 1});
    content.SetActive(isShown);
}

/// From nothing to two sizes and then to its own.
Tween PopIn(SceneObject& content, float delay, Vec2 first, Vec2 second) {
    SetUsable(content, false);
    // Scaled to nothing before it is switched on, or the content would stand there at its old size
    // during the delay.
    content.SetLocalScale({0, 0});
    content.SetActive(true);
    // The three steps take 0.35 seconds after the delay, and input returns at their end.
    return Tween::Sequence()
        .Then(ScaleTo(content, first, 0.15f).Eased(Ease::OutQuad).After(delay))
        .Then(ScaleTo(content, second, 0.1f).Eased(Ease::InOutQuad))
        .Then(ScaleTo(content, {1, 1}, 0.1f).Eased(Ease::InOutQuad))
        .OnComplete([&content] { SetUsable(content, true); })
        .Play();
}

}  // namespace

COMPONENT(BoxAnimationController, CloseBox, LoadingComplete, FlyingStart, FlyOpen, FlyComplete, JumpingStart)
COMPONENT(PanelAnimationController)

void BoxAnimationController::ShowAtOnce(bool isShown) {
    _pop.Kill();
    Rest(*content, isShown);
    EndLoading();
}

void BoxAnimationController::ShowAnimated(float delay) {
    _pop.Kill();
    _pop = PopIn(*content, delay, {0.9f, 1.2f}, {1.1f, 0.95f});
}

void BoxAnimationController::HideAnimated(float delay) {
    _pop.Kill();
    // Input goes off at once, even while the delay still runs.
    SetUsable(*content, false);
    _pop = Tween::Sequence()
               .Then(ScaleTo(*content, {1.1f, 0.95f}, 0.1f).Eased(Ease::InOutQuad).After(delay))
               .Then(ScaleTo(*content, {0.9f, 1.2f}, 0.1f).Eased(Ease::InOutQuad))
               .Then(ScaleTo(*content, {0, 0}, 0.15f).Eased(Ease::InQuad))
               .BoundTo(this)
               .OnComplete([this] {
                   // Comes before the report, so that a listener may show the box again without
                   // its being hidden right after.
                   Rest(*content, false);
                   Report(OnHideAnimationComplete);
               })
               .Play();
}

void BoxAnimationController::Loading(int count) {
    // The count goes in before the flag, so that the chart already has it when "Load" turns true.
    animator->SetNumber("ItemsCount", static_cast<float>(count));
    animator->SetFlag("Load", true);
}

void BoxAnimationController::Close() {
    _isClosing = true;
    animator->SetFlag("Close", true);
}

void BoxAnimationController::CloseBox() {
    // The flags are cleared first, so a listener that starts loading again does not have its new
    // flag wiped.
    EndLoading();
    Report(OnCloseBox);
}

void BoxAnimationController::EndLoading() {
    animator->SetFlag("Load", false);
    // "Close" is cleared only if `Close` has set it, since a chart whose owner does not use that
    // flag may lack it.
    if (std::exchange(_isClosing, false)) animator->SetFlag("Close", false);
}

void PanelAnimationController::SetShown(bool isShown) {
    _pop.Kill();
    Rest(*content, isShown);
}

void PanelAnimationController::ShowAnimated() {
    _pop.Kill();
    _pop = PopIn(*content, 0, {1.05f, 0.85f}, {0.95f, 1.1f});
}

void PanelAnimationController::HideAnimated() {
    _pop.Kill();
    SetUsable(*content, false);
    // `InBack` swells the panel slightly before it shrinks; the panel is switched off and its
    // scale put back to 1 at the end.
    _pop = ScaleTo(*content, {0, 0}, 0.3f)
               .Eased(Ease::InBack)
               .OnComplete([&panel = *content] { Rest(panel, false); })
               .Play();
}

}  // namespace Ombrel::Engine
