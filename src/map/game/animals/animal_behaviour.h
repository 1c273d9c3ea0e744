#pragma once

#include "kit/animation/state_animator.h"
#include "map/engine/animals/base_animal_behaviour.h"
#include "map/game/traffic/animal_animator_controller.h"

namespace Ombrel::Tuppet {

/// A wild animal, which turns and rests as a walking citizen does.
class AnimalBehaviour : public BaseAnimalBehaviour {
    void SetDirection(Vec2Int step) override { _animatorController->SetDirection(step); }
    bool TryRunIdle(std::function<void()> onFinish) override { return _idleBehaviour->TryRunIdle(std::move(onFinish)); }

    Ref<AnimalAnimatorController> _animatorController;
    Ref<AnimalIdleBehaviour> _idleBehaviour;

    RECORD_FRIEND(AnimalBehaviour);
};
RECORD_DERIVED(AnimalBehaviour, BaseAnimalBehaviour, _animatorController, _idleBehaviour)

/// Gives one animal other clips than its kind has, when a template or an editor calls `Override`.
class AnimalAnimatorOverrider : public Component {
public:
    void Override() { _animator->ReplaceClips(_animationsToChange); }

private:
    Ref<StateAnimator> _animator;
    ClipsByName _animationsToChange;

    RECORD_FRIEND(AnimalAnimatorOverrider);
};
RECORD(AnimalAnimatorOverrider, _animator, _animationsToChange)

}  // namespace Ombrel::Tuppet
