#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// How an item reacts while a finger is on it. Put one on a child of the object that is dragged.
class IHighlightBehaviour {
public:
    virtual void Highlight(bool enabled) = 0;

protected:
    ~IHighlightBehaviour() = default;
};

/// Hops up and down without end.
class JumpingHighlightBehaviour : public Component, public IHighlightBehaviour {
public:
    void Highlight(bool enabled) override;

private:
    Curve _positionEasingCurve;
    Curve _scaleCurve;  // over one hop upwards
    float _oneJumpDuration = 0.4f;
    float _offsetDistance = 0;  // the local y that a hop reaches

    Tween _seq;
    Vec2 _startPosition;
    Vec2 _startScale;

    RECORD_FRIEND(JumpingHighlightBehaviour);
};
RECORD(JumpingHighlightBehaviour, _positionEasingCurve, _scaleCurve, _oneJumpDuration, _offsetDistance)

/// Rises a little and grows. The object rests on its anchor.
class UpAndScaleHighlightBehaviour : public Component, public IHighlightBehaviour {
public:
    void Highlight(bool enabled) override;

private:
    float _moveUpHighlighted = 20;
    float _scaleHighlighted = 1.15f;
    float _timeout = 0.1f;

    Tween _change;

    RECORD_FRIEND(UpAndScaleHighlightBehaviour);
};
RECORD(UpAndScaleHighlightBehaviour, _moveUpHighlighted, _scaleHighlighted, _timeout)

}  // namespace Ombrel::Engine
