/*
 * Animates a button's press as a squash and its release as a rebound. Changes of the control's
 * state move it from StopUp through PlayingDown, StopDown and PlayingUp back to StopUp. A release
 * during the way down is remembered and played once that has ended, so a quick tap still shows
 * both halves. The squash scales the container if there is one; otherwise Pass works it into the
 * branch's transform.
 */
#include "ui/components/engine/buttons/ombrel_bump_button.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

constexpr Vec2 AtRest{1, 1};
constexpr Vec2 UsualDownScale{0.93f, 0.93f};
constexpr float UsualBeginTime = 0.15f;
constexpr float UsualEndTime = 0.25f;
constexpr float FakePressSeconds = 0.015f;

CurveKey Smooth(float time, float value, float tangent) { return {time, value, tangent, tangent}; }

/// Squashes at once, dips to twice as far, and rebounds.
const Curve& PressCurve() {
    // The values say how much of the way to the down scale is covered. With the usual 0.93, the
    // peak of about 2.03 gives 1 - 0.07 × 2.03, roughly 0.86.
    static const Curve curve({Smooth(0, 0.9865349f, -0.8915001f), Smooth(1.2697599f, 2.0306368f, 0.049850076f),
                              Smooth(2.6046143f, 0.7209424f, -0.10600545f),
                              Smooth(3.2935402f, 0.98500997f, 0.17003182f)});
    return curve;
}

const Curve& ReleaseCurve() {
    static const Curve curve({Smooth(0, 0, 0), Smooth(0.3939215f, 1.0899429f, 0.52311337f), Smooth(1, 1, 2.6497338f)});
    return curve;
}

}  // namespace

COMPONENT(OmbrelBumpButton, FakeClickAnim)

void OmbrelBumpButton::OnCreate() {
    // Taken before the first squash, which is multiplied by it: a container at scale 2 goes to
    // 1.86 for a squash of 0.93.
    _normalScale = (_container ? *_container : Object()).LocalScale();
    Keep(StateChanged.On([this](ControlState state) { DoStateTransition(state); }));
}

// A button that closes its window must be at rest when that opens again.
void OmbrelBumpButton::OnDisable() {
    OmbrelButton::OnDisable();
    KillScaleAndResetState();
}

void OmbrelBumpButton::Pass(Branch& branch) const {
    OmbrelButton::Pass(branch);
    if (_container || _squash == AtRest) return;
    const Vec2 middle = OwnRect().WorldBounds().Centre();
    // Scales about the middle, which stays in place. With the middle at x = 100 and a squash of
    // 0.93, a point at 200 moves to 193.
    branch.WorldToTarget = branch.WorldToTarget * Affine::Of(middle, _squash) * Affine::Of(-middle);
}

void OmbrelBumpButton::DoStateTransition(ControlState state) {
    if (state == ControlState::Pressed) return OnPointerDown();
    if (_animationState == StateAnimation::StopDown) return PlayAnimationUp();
    _wereTouchUp = true;
}

void OmbrelBumpButton::OnPointerDown() {
    // A press before the button is back at rest starts neither sound nor animation.
    if (_animationState != StateAnimation::StopUp) return;
    if (!_isMutedDefaultClick) AskForSound();
    _wereTouchUp = false;
    PlayAnimationDown();
}

void OmbrelBumpButton::PlayAnimationDown() {
    _animationState = StateAnimation::PlayingDown;
    SetSquash(AtRest);
    SquashTo(_useCustomDownScale ? _downScale : UsualDownScale, _useCustomBeginTime ? _beginTime : UsualBeginTime)
        .Eased(_useCustomAnimationDown ? _animationDownCurve : PressCurve())
        .OnComplete([this] {
            _animationState = StateAnimation::StopDown;
            if (_wereTouchUp) PlayAnimationUp();
        })
        .Play();
}

void OmbrelBumpButton::PlayAnimationUp() {
    _animationState = StateAnimation::PlayingUp;
    SquashTo(AtRest, _useCustomEndTime ? _endTime : UsualEndTime)
        .Eased(_useCustomAnimationUp ? _animationUpCurve : ReleaseCurve())
        .OnComplete([this] { _animationState = StateAnimation::StopUp; })
        .Play();
}

void OmbrelBumpButton::FakeClickAnim() {
    PlayAnimationDown();
    // Comes long before the usual 0.15 seconds of the way down are over, and SquashTo kills that
    // tween, so the button turns back early.
    Tween::Call(this, [this] { PlayAnimationUp(); }).After(FakePressSeconds).Play();
}

void OmbrelBumpButton::KillScaleAndResetState() {
    if (_animationState == StateAnimation::StopUp) return;
    _sequenceAnimation.Kill();
    SetSquash(AtRest);
    _animationState = StateAnimation::StopUp;
}

void OmbrelBumpButton::SetSquash(Vec2 squash) {
    Change(_squash, squash);
    if (_container) _container->SetLocalScale(_normalScale * squash);
}

Tween OmbrelBumpButton::SquashTo(Vec2 squash, float seconds) {
    // Both directions share one tween, so the former is stopped before another starts to write the
    // squash.
    _sequenceAnimation.Kill();
    return _sequenceAnimation =
               TweenOf(*this, &OmbrelBumpButton::Squash, &OmbrelBumpButton::SetSquash, squash, seconds);
}

}  // namespace Ombrel::Engine
