/*
 * Moves and scales a held item in two ways: one loops a hop from the place where the object
 * stands, the other runs a single tween to a raised or a resting state. Both keep their tween in a
 * field, so that the next call can stop it.
 */
#include "ui/components/engine/highlights/highlight_behaviours.h"

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(JumpingHighlightBehaviour, Highlight)
COMPONENT(UpAndScaleHighlightBehaviour, Highlight)

void JumpingHighlightBehaviour::Highlight(bool enabled) {
    // The running tween is the only record of the state. A second enable would save a pose in
    // mid-hop as the start, and a disable without a hop would restore a stale one.
    if (enabled == _seq.IsPlaying()) return;
    if (!enabled) {
        _seq.Kill();
        Object().SetLocalPosition(_startPosition);
        return Object().SetLocalScale(_startScale);
    }

    _startPosition = Object().LocalPosition();
    _startScale = Object().LocalScale();
    const auto hop = [this](float time) {
        const Curve& ease = _positionEasingCurve;
        // Time goes from 0 to 1 and is stretched to the curve's end: with an end of 2, time 0.5
        // reads it at 1.
        const float height = ease.Keys().empty() ? Evaluate(DefaultEase, time) : ease.Evaluate(time * ease.EndTime());
        const float scale = _scaleCurve.Evaluate(time);
        Object().SetLocalPosition({_startPosition.X, Lerp(_startPosition.Y, _offsetDistance, height)});
        if (!_scaleCurve.Keys().empty()) Object().SetLocalScale({scale, scale});
    };
    _seq = Tween::Over(*this, _oneJumpDuration, hop)
               .Eased(Ease::Linear)
               .Loops(Tween::Endless, Looping::BackAndForth)
               .Play();
}

void UpAndScaleHighlightBehaviour::Highlight(bool enabled) {
    const float scale = enabled ? _scaleHighlighted : 1;
    const Vec2 offset{0, enabled ? _moveUpHighlighted : 0};
    CanvasRect& rect = Object().GetOrAdd<CanvasRect>();
    _change.Kill();
    _change =
        Tween::Sequence()
            .Then(ScaleTo(Object(), {scale, scale}, _timeout).Eased(Ease::OutBack))
            .With(TweenOf(rect, &CanvasRect::Offset, &CanvasRect::SetOffset, offset, _timeout).Eased(Ease::OutBack))
            .Play();
}

}  // namespace Ombrel::Engine
