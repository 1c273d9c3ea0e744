#pragma once

#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/particles/emitter.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class IAnimationComponent {
public:
    virtual void Play() = 0;
    virtual void Stop() = 0;

protected:
    ~IAnimationComponent() = default;
};

/// A finger or an arrow that moves from `_offset` to the origin of its parent, again and again. Stopped, it stays
/// where it is.
class PointerAnimationComponent : public Component, public IAnimationComponent {
public:
    void Play() override;
    void Stop() override { _seq.Kill(); }

protected:
    void OnEnable() override;

    /// The endless motion, not yet playing.
    virtual Tween Motion() = 0;
    Tween SwingTo(Vec2 position) const;

    Ref<SceneObject> _movableBody;
    Ref<SceneObject> _scalebleBody;
    Curve _positionEasingCurve{{{0, 0}, {1, 1}}};
    Curve _scaleCurve{{{0, 1}}};  // a swing's height, along its way
    float _oneSwingDuration = 0.5f;
    Vec2 _offset;

private:
    bool _playOnEnable = false;
    Tween _seq;

    RECORD_FRIEND(PointerAnimationComponent);
};
RECORD(PointerAnimationComponent, _movableBody, _scalebleBody, _positionEasingCurve, _scaleCurve, _oneSwingDuration,
       _offset, _playOnEnable)

/// Swings back and forth, until it is stopped or switched off.
class PointerSwingAnimationComponent : public PointerAnimationComponent {
private:
    void OnDisable() override { Stop(); }
    Tween Motion() override;
};
RECORD_DERIVED(PointerSwingAnimationComponent, PointerAnimationComponent)

/// Comes, presses with a ring, goes back and rests. It plays on while it is switched off.
class PointerTapAnimationComponent : public PointerAnimationComponent {
private:
    Tween Motion() override;

    Ref<Emitter> _ringVFX;

    RECORD_FRIEND(PointerTapAnimationComponent);
};
RECORD_DERIVED(PointerTapAnimationComponent, PointerAnimationComponent, _ringVFX)

}  // namespace Ombrel::Engine
