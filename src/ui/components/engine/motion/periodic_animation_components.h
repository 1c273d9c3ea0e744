// Components that make an object draw the eye every few seconds, for as long as their own object is switched on: so a
// badge may let the icon below it hop. The rest pose is the one at their creation, so name a child of whatever a layout
// or anchors place.
#pragma once

#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class PeriodicAnimationComponent : public Component {
protected:
    void OnCreate() override;
    void OnEnable() override { StartCycle(); }
    void OnDisable() override { Stop(); }

    /// The motion of one cycle, not yet playing. One of its steps is `PauseThenRepeat`.
    virtual Tween Cycle() = 0;
    virtual void RestorePose();

    /// A step that takes no time: the pause before the next cycle is counted from here, in real time.
    Tween PauseThenRepeat();

    /// `swing` there and back, `count` less one times in all, and once at least.
    static Tween Swings(Tween swing, int count) { return swing.Loops(std::max(count - 1, 1), Looping::BackAndForth); }

    /// What moves.
    SceneObject& Body() const { return _body ? *_body : Object(); }

    Vec2 _startPos;

private:
    void StartCycle();
    void Stop();

    Ref<SceneObject> _body;  // its own object unless given
    float _timeBetweenAnimationCycles = 10;
    Tween _motion;
    Tween _timeoutObject;

    RECORD_FRIEND(PeriodicAnimationComponent);
};
RECORD(PeriodicAnimationComponent, _body, (_timeBetweenAnimationCycles, "timeBetweenAnimationCycles"))

/// Shakes along one axis.
class PeriodicDisplacementComponent : public PeriodicAnimationComponent {
public:
    enum class Direction { Vertical, Horizontal };

private:
    Tween Cycle() override;

    Direction _direction = Direction::Horizontal;
    float _offset = 10;
    int _moveNumberPerCycle = 3;

    RECORD_FRIEND(PeriodicDisplacementComponent);
};
ENUM_NAMES(PeriodicDisplacementComponent::Direction, Vertical, Horizontal)
RECORD_DERIVED(PeriodicDisplacementComponent, PeriodicAnimationComponent, _direction, _offset, _moveNumberPerCycle)

/// Hops: `_jumpNumbersPerCycle` and three more half-jumps, so an even number ends at the top.
class PeriodicJumpingComponent : public PeriodicAnimationComponent {
private:
    Tween Cycle() override;
    void RestorePose() override;

    Curve _positionEasingCurve{{{0, 0, 2, 2}, {1, 1, 0, 0}}};
    Curve _scaleCurve{{{0, 0.85f}, {0.3f, 1.06f}, {1, 1}}};  // the height, from the ground at 0 to the top at 1
    float _jumpDuration = 5;
    float _jumpHeight = 20;
    int _jumpNumbersPerCycle = 3;

    RECORD_FRIEND(PeriodicJumpingComponent);
};
RECORD_DERIVED(PeriodicJumpingComponent, PeriodicAnimationComponent, _positionEasingCurve, _scaleCurve, _jumpDuration,
               _jumpHeight, _jumpNumbersPerCycle)

/// Rocks from side to side, and swells a little.
class PeriodicWiggleComponent : public PeriodicAnimationComponent {
private:
    void OnCreate() override;
    Tween Cycle() override;
    void RestorePose() override;

    float _angle = 15;
    int _wiggleNumberPerCycle = 5;
    float _animationDuration = 0.15f;
    bool _useScale = true;
    float _scaleFactor = 1.05f;
    Vec2 _defaultScale{1, 1};

    RECORD_FRIEND(PeriodicWiggleComponent);
};
RECORD_DERIVED(PeriodicWiggleComponent, PeriodicAnimationComponent, _angle, _wiggleNumberPerCycle, _animationDuration,
               _useScale, _scaleFactor)

}  // namespace Ombrel::Engine
