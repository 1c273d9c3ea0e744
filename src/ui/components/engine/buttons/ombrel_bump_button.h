#pragma once

#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/buttons/ombrel_button.h"

namespace Ombrel::Engine {

/// A button that scales itself, as seen by those who scale it too.
class IScalableButton {
public:
    /// Stops a running animation, and is at rest again.
    virtual void KillScaleAndResetState() = 0;
    virtual Vec2 NormalStateScale() const = 0;

protected:
    ~IScalableButton() = default;
};

/// The usual button: it squashes with a sound when it is pressed, and springs back when it is let go. A press during
/// either animation starts nothing, but still clicks.
///
/// It scales the container that its template names. Without one it is only drawn squashed, so it keeps its whole area
/// for the finger, and its object's scale is free for other animations.
class OmbrelBumpButton : public OmbrelButton, public IScalableButton {
public:
    /// Looks pressed and released, without a sound or a click.
    void FakeClickAnim();

    void KillScaleAndResetState() override;
    Vec2 NormalStateScale() const override { return _normalScale; }

    /// The factors by which it is squashed right now.
    Vec2 Squash() const { return _squash; }

    void Pass(Branch& branch) const override;

protected:
    void OnCreate() override;
    void OnDisable() override;

    virtual void OnPointerDown();
    virtual void PlayAnimationDown();
    virtual void PlayAnimationUp();

private:
    enum class StateAnimation { StopUp, PlayingDown, StopDown, PlayingUp };

    bool SoundsAtTap() const override { return false; }
    void DoStateTransition(ControlState state);
    void SetSquash(Vec2 squash);
    Tween SquashTo(Vec2 squash, float seconds);

    Ref<SceneObject> _container;
    bool _useCustomDownScale = false;
    Vec2 _downScale{0.93f, 0.93f};
    bool _useCustomBeginTime = false;
    float _beginTime = 0.25f;
    bool _useCustomAnimationDown = false;
    Curve _animationDownCurve{{{0, 0, 1, 1}, {1, 1, 1, 1}}};
    bool _useCustomEndTime = false;
    float _endTime = 0.25f;
    bool _useCustomAnimationUp = false;
    Curve _animationUpCurve = _animationDownCurve;
    bool _isMutedDefaultClick = false;

    Vec2 _normalScale{1, 1};
    Vec2 _squash{1, 1};
    StateAnimation _animationState = StateAnimation::StopUp;
    Tween _sequenceAnimation;
    bool _wereTouchUp = false;

    RECORD_FRIEND(OmbrelBumpButton);
};
RECORD_DERIVED(OmbrelBumpButton, OmbrelButton, _container, _useCustomDownScale, _downScale, _useCustomBeginTime,
               _beginTime, _useCustomAnimationDown, _animationDownCurve, _useCustomEndTime, _endTime,
               _useCustomAnimationUp, _animationUpCurve, _isMutedDefaultClick)

}  // namespace Ombrel::Engine
