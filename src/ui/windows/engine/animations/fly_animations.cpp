/*
 * Slides an object between an opened and a closed offset that the subclasses supply. OnEnable puts
 * it at the closed place, and opening and closing both go through NewSlide, so that one slide at a
 * time moves the object.
 */
#include "ui/windows/engine/animations/fly_animations.h"

#include "kit/canvas/canvas.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(FlyLeftWindowAnimationComponent)
COMPONENT(FlyRightWindowAnimationComponent)
COMPONENT(FlyUpWindowAnimationComponent)
COMPONENT(FallDownWindowAnimationComponent)
COMPONENT(FlyWindowAnimationComponent)

void BaseFlyWindowAnimationComponent::OnEnable() {
    // Without this, an object that is about to slide in would first show at its opened place.
    if (!_openedByDefault && Animates(AnimationType::Open)) ForcedClose();
}

Task<> BaseFlyWindowAnimationComponent::AnimateOpenAsync() {
    co_await NewSlide(OpenedPosition(), OpenDuration()).Eased(OpenAnimationCurve()).After(_waitTimeBeforeStart).Play();
}

Task<> BaseFlyWindowAnimationComponent::AnimateCloseAsync(bool disable) {
    return PlayClosingAsync(NewSlide(ClosedPosition(), CloseDuration()).Eased(CloseAnimationCurve()), disable);
}

Tween BaseFlyWindowAnimationComponent::NewSlide(Vec2 position, float seconds) {
    _tween.Kill();
    return _tween = TweenOf(OwnRect(), &CanvasRect::Offset, &CanvasRect::SetOffset, position, seconds);
}

Vec2 BaseFlyWindowAnimationComponent::OffScreen(Vec2 direction) const {
    const Canvas* canvas = Object().FindInParents<Canvas>();
    // Multiplied axis by axis: on a canvas of 1000 by 600, {-1, 0} gives {-1000, 0}. Without a
    // canvas above it, the screen's size is used.
    return direction * (canvas ? canvas->OwnRect().Size() : GetStage().ScreenSize());
}

Vec2 FlyWindowAnimationComponent::ClosedPosition() const {
    // Turns the anchor's place into an offset by adding the distance to it. With an offset of 20,
    // a local position of 120 and an anchor at 520, the result is 420.
    return OwnRect().Offset() + _closedPositionAnchor->LocalPosition() - Object().LocalPosition();
}

}  // namespace Ombrel::Engine
