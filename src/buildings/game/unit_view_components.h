// Small parts that the game's views on the map may have.
#pragma once

#include "kit/animation/state_animator.h"
#include "units/engine/views/animate_unit_component.h"

namespace Ombrel::Tuppet {

struct AnimatorData {
    Ref<StateAnimator> animator;
    std::string playWorkParameterName;
};
RECORD(AnimatorData, animator, playWorkParameterName)

/// Sets a flag in each of some animators while its unit works. Their charts decide about transitions.
class AnimatorAnimateUnitComponent : public Component, public IAnimateUnitComponent {
public:
    void PlayWork(bool /*withTransition*/) override { SetWorking(true); }
    void PlayIdle(bool /*withTransition*/) override { SetWorking(false); }

private:
    void OnEnable() override;
    Task<> RemindAnimators();
    void SetWorking(bool works);
    void TellAnimators();

    std::vector<AnimatorData> animators;
    bool isWorking = false;

    RECORD_FRIEND(AnimatorAnimateUnitComponent);
};
RECORD(AnimatorAnimateUnitComponent, animators)

/// A car that has it takes no taps: it removes the tap shape of its object, and then itself.
class CarTapComponent : public Component {
    void OnCreate() override;
};

}  // namespace Ombrel::Tuppet
