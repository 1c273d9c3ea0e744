#include "map/game/traffic/street_effects.h"

#include "kit/animation/state_animator.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(ScaleShaker)
COMPONENT(TrafficLightController)

void ScaleShaker::OnEnable() {
    if (!_shakingObject) return;
    SceneObject& object = *_shakingObject;
    _startScale = object.LocalScale();
    const Vec2 swing = _axis * _startScale * Vec2{_amplitude, -_amplitude};
    _shake = Tween::Sequence()
                 .Then(ScaleTo(object, _startScale + swing, _duration / 2).Eased(Ease::OutQuad))
                 .Then(ScaleTo(object, _startScale - swing, _duration).Eased(Ease::InOutQuad))
                 .Then(ScaleTo(object, _startScale, _duration / 2).Eased(Ease::InQuad))
                 .After(_random->Range(0.1f, 0.3f))
                 .Loops(Tween::Endless)
                 .BoundTo(*this)
                 .OnStep([this] { CopyScale(); })
                 .Play();
}

void ScaleShaker::OnDisable() {
    _shake.Kill();
    if (_shakingObject) _shakingObject->SetLocalScale(_startScale);
}

void ScaleShaker::CopyScale() {
    for (const Ref<SceneObject>& follower : _repeatTransforms)
        if (follower) follower->SetLocalScale(Object().LocalScale());
}

void TrafficLightController::OnStart() {
    const float phase = _random->Share();
    for (const auto& animator : _animators) animator->PlayFrom(std::string(animator->State()), phase);
}

}  // namespace Ombrel::Tuppet
