#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class SignalBus;
class StateAnimator;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class AmbientRandom;
class TilemapGridService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Keeps an object wobbling, wider and flatter by turns: a running engine.
class ScaleShaker : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void CopyScale();

    Ref<SceneObject> _shakingObject;
    /// A share of the scale.
    float _amplitude = 0.02f;
    Vec2 _axis{1, 1};
    /// Seconds from one extreme to the other.
    float _duration = 0.15f;
    /// These keep the scale of the shaker's own object.
    std::vector<Ref<SceneObject>> _repeatTransforms;

    Vec2 _startScale;
    Tween _shake;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(ScaleShaker);
};
RECORD(ScaleShaker, _shakingObject, _amplitude, _axis, _duration, _repeatTransforms)

/// Starts the lamps of one traffic light together, at a phase of their own. Cars do not heed it. It is there for as
/// long as a crossroad is near it.
class TrafficLightController : public Component {
protected:
    void OnStart() override;

private:
    bool IsAtCrossroad() const;

    std::vector<Ref<StateAnimator>> _animators;
    Inject<AmbientRandom> _random;
    Inject<TilemapGridService> _grid;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(TrafficLightController);
};
RECORD(TrafficLightController, _animators)

}  // namespace Ombrel::Tuppet
