/*
 * Repeats a motion with a pause in real time between its cycles. `StartCycle` plays the tween that
 * a subclass builds in `Cycle`; the `PauseThenRepeat` step in it starts a timer, which calls
 * `StartCycle` again. `_motion` holds the cycle and `_timeoutObject` the timer, and stopping has
 * to end both before the pose is restored.
 */
#include "ui/components/engine/motion/periodic_animation_components.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(PeriodicDisplacementComponent)
COMPONENT(PeriodicJumpingComponent)
COMPONENT(PeriodicWiggleComponent)

void PeriodicAnimationComponent::OnCreate() { _startPos = Body().LocalPosition(); }

void PeriodicAnimationComponent::RestorePose() { Body().SetLocalPosition(_startPos); }

// The timer runs apart from the cycle, so steps placed after this one play during the pause. If
// the pause is shorter than they are, the next `StartCycle` cuts them off.
Tween PeriodicAnimationComponent::PauseThenRepeat() {
    return Tween::Call(this, [this] {
        _timeoutObject =
            Tween::Call(this, [this] { StartCycle(); }).After(_timeBetweenAnimationCycles).InRealTime().Play();
    });
}

void PeriodicAnimationComponent::StartCycle() {
    _motion.Kill();
    _motion = Cycle().Play();
}

void PeriodicAnimationComponent::Stop() {
    // A timer left running would start a new cycle on an object that is switched off.
    _timeoutObject.Kill();
    _motion.Kill();
    RestorePose();
}

Tween PeriodicDisplacementComponent::Cycle() {
    const auto moveTo = [this](float offset, float seconds) {
        return _direction == Direction::Horizontal ? MoveXTo(Body(), _startPos.X + offset, seconds)
                                                   : MoveYTo(Body(), _startPos.Y + offset, seconds);
    };
    // With an offset of 10 and a count of 3, the body goes to -10, swings to 10 and back to -10,
    // then returns to its start while the pause already runs.
    return Tween::Sequence()
        .Then(moveTo(-_offset, 0.3f).Eased(Ease::OutSine))
        .Then(Swings(moveTo(_offset, 0.6f).Eased(Ease::InOutSine), _moveNumberPerCycle))
        .Then(PauseThenRepeat())
        .Then(moveTo(0, 0.6f).Eased(Ease::InOutSine));
}

Tween PeriodicJumpingComponent::Cycle() {
    // The default of 3 gives 6 half-jumps, which is three whole hops that end on the ground.
    // Height and stretch loop alike, so the squashed shape meets the ground each time.
    const auto halfJumps = [this](Tween half) { return half.Loops(_jumpNumbersPerCycle + 3, Looping::BackAndForth); };
    const auto stretch = [this](float share) { Body().SetLocalScale({1, _scaleCurve.Evaluate(share)}); };
    return Tween::Sequence()
        .Then(halfJumps(MoveYTo(Body(), _startPos.Y + _jumpHeight, _jumpDuration).Eased(_positionEasingCurve)))
        .With(halfJumps(Tween::Over(this, _jumpDuration, stretch).Eased(Ease::Linear)))
        .Then(ScaleTo(Body(), {1, 1}, 0.1f).Eased(Ease::OutSine))
        .Then(PauseThenRepeat());
}

void PeriodicJumpingComponent::RestorePose() {
    PeriodicAnimationComponent::RestorePose();
    // The hop sets the scale outright and ends at 1, so its rest is 1 and not a remembered scale.
    Body().SetLocalScale({1, 1});
}

void PeriodicWiggleComponent::OnCreate() {
    PeriodicAnimationComponent::OnCreate();
    _defaultScale = Body().LocalScale();
}

Tween PeriodicWiggleComponent::Cycle() {
    const float half = _animationDuration / 2;
    const auto swell = [&](float factor) {
        // Without scaling, an empty wait fills the place of the step, so the sequence below is
        // built the same way in both cases.
        return _useScale ? ScaleTo(Body(), _defaultScale * factor, half) : Tween::Wait(0);
    };
    // By default it turns to 15 degrees in half the duration, makes four full swings, which end at
    // 15 again, and then turns back to 0.
    return Tween::Sequence()
        .Then(RotateTo(Body(), _angle, half).Eased(Ease::OutSine))
        .With(swell(_scaleFactor))
        .Then(Swings(RotateTo(Body(), -_angle, _animationDuration).Eased(Ease::InSine), _wiggleNumberPerCycle))
        .Then(PauseThenRepeat())
        .Then(RotateTo(Body(), 0, _animationDuration).Eased(Ease::InOutSine))
        .With(swell(1));
}

// Leaves out the base version, as the wiggle does not change the position.
void PeriodicWiggleComponent::RestorePose() {
    Body().SetLocalRotation(0);
    Body().SetLocalScale(_defaultScale);
}

}  // namespace Ombrel::Engine
