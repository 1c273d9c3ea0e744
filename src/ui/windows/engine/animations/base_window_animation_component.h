#pragma once

#include "core/engine/utility/flags.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
class OpacityGroup;
}

namespace Ombrel::Engine {

enum class AnimationType { None = 0, Open = 1, Close = 2 };
FLAG_OPERATORS(AnimationType)
ENUM_NAMES(AnimationType, None, Open, Close)

/// How windows pop up and shrink away, unless they are told otherwise. The cards of lists do the same.
Curve PopUpCurve();
Curve ShrinkCurve();

class IWindowAnimationComponent {
public:
    virtual ~IWindowAnimationComponent() = default;

    /// Switches the object on first.
    virtual Task<> OpenAsync() = 0;
    /// With `disable`, the object is switched off at the end of the animation.
    virtual Task<> CloseAsync(bool disable) = 0;
    /// Back to the looks from which it can be opened or shown again.
    virtual void Reset() = 0;
};

/// Brings its object, a window or a panel of one, onto the screen and off it. The template says in which of the two
/// directions it moves at all: `"animate": "Open, Close"`.
class BaseWindowAnimationComponent : public Component, public IWindowAnimationComponent {
public:
    Task<> OpenAsync() final;
    Task<> CloseAsync(bool disable) final;

    /// These jump to the end of the animation.
    virtual void ForcedOpen() { Reset(); }
    virtual void ForcedClose() = 0;

protected:
    virtual Task<> AnimateOpenAsync() = 0;
    virtual Task<> AnimateCloseAsync(bool disable) = 0;

    virtual Curve DefaultOpenAnimationCurve() const { return PopUpCurve(); }
    virtual Curve DefaultCloseAnimationCurve() const { return ShrinkCurve(); }
    virtual float DefaultOpenDuration() const { return 0.4f; }
    virtual float DefaultCloseDuration() const { return 0.25f; }

    float OpenDuration() const { return _isUseCustomSpeedAnimation ? _customOpenDuration : DefaultOpenDuration(); }
    float CloseDuration() const { return _isUseCustomSpeedAnimation ? _customCloseDuration : DefaultCloseDuration(); }

    /// For `Tween::Eased`. A curve that ends before the time 1 holds its last value; a longer one is squeezed.
    Curve OpenAnimationCurve() const;
    Curve CloseAnimationCurve() const;

    OpacityGroup& CanvasGroup() const;

    /// Plays the tween. When it gets to its end and `disable` is set, the object is switched off.
    Task<> PlayClosingAsync(Tween tween, bool disable);

    bool Animates(AnimationType direction) const { return HasFlag(_animate, direction); }

    bool _isManualAnimationCurve = false;
    float _waitTimeBeforeStart = 0;  // of the opening

private:
    AnimationType _animate = AnimationType::None;
    Curve _openCurve;
    Curve _closeCurve;
    bool _isUseCustomSpeedAnimation = false;
    float _customOpenDuration = 0;
    float _customCloseDuration = 0;

    RECORD_FRIEND(BaseWindowAnimationComponent);
};
RECORD_KEYS(BaseWindowAnimationComponent, (_animate, "animate"), (_isManualAnimationCurve, "isManualAnimationCurve"),
            _openCurve, _closeCurve, (_waitTimeBeforeStart, "waitTimeBeforeStart"),
            (_isUseCustomSpeedAnimation, "isUseCustomSpeedAnimation"), _customOpenDuration, _customCloseDuration)

/// The animations of one view. They start together, and the slowest is waited for.
using WindowAnimations = std::vector<Ref<BaseWindowAnimationComponent>>;

/// On the object, and on those below it that are switched on.
WindowAnimations FindWindowAnimations(SceneObject& object);

Task<> OpenAll(const WindowAnimations& animations);

/// The objects stay switched on.
Task<> CloseAll(const WindowAnimations& animations);

/// For a view that is switched off right afterwards.
Task<> CloseAndResetAll(WindowAnimations animations);

}  // namespace Ombrel::Engine
