/*
 * Plays an endless pointer motion between `_offset` and the parent's origin. `Play` ends the old
 * tween, puts the body at its start and runs what the subclass builds in `Motion`.
 */
#include "ui/components/engine/motion/pointer_animation_components.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(PointerSwingAnimationComponent, Play, Stop)
COMPONENT(PointerTapAnimationComponent, Play, Stop)

void PointerAnimationComponent::Play() {
    _seq.Kill();
    // The first step moves on from wherever the body stands, so after a stop halfway it has to be
    // put back first.
    _movableBody->SetLocalPosition(_offset);
    _seq = Motion().BoundTo(this).Play();
}

void PointerAnimationComponent::OnEnable() {
    if (_playOnEnable) Play();
}

Tween PointerAnimationComponent::SwingTo(Vec2 position) const {
    return MoveTo(*_movableBody, position, _oneSwingDuration).Eased(_positionEasingCurve);
}

Tween PointerSwingAnimationComponent::Motion() {
    const auto stretch = [this](float share) { _scalebleBody->SetLocalScale({1, _scaleCurve.Evaluate(share)}); };
    // The stretch runs on linear time because `_scaleCurve` already gives its shape; both parts go
    // back together on the return.
    return Tween::Sequence()
        .Then(SwingTo({}))
        .With(Tween::Over(_scalebleBody, _oneSwingDuration, stretch).Eased(Ease::Linear))
        .Loops(Tween::Endless, Looping::BackAndForth);
}

Tween PointerTapAnimationComponent::Motion() {
    const auto ring = [this] {
        if (_ringVFX) _ringVFX->Play();
    };
    // Each loop starts over from the top, so the body must be back at `_offset` by its end. With
    // the default swing of 0.5 seconds a loop takes 2.1.
    return Tween::Sequence()
        .Then(SwingTo({}))
        .Then(ScaleTo(*_scalebleBody, {0.85f, 0.85f}, 0.25f).Eased(Ease::InQuad).OnComplete(ring))
        .Then(ScaleTo(*_scalebleBody, {1, 1}, 0.25f).Eased(Ease::OutQuad))
        .Then(SwingTo(_offset))
        .Then(Tween::Wait(0.6f))
        .Loops(Tween::Endless);
}

}  // namespace Ombrel::Engine
