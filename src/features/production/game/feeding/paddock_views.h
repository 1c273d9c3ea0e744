// What moves in the picture of a farm's window, and the panel above a pressed feed.
#pragma once

#include "kit/animation/skeleton.h"
#include "kit/animation/state_animator.h"
#include "kit/base/random.h"
#include "ui/components/engine/dragging/i_info_controller.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Tuppet {

class IItemProvider;
class PlayerModel;

enum class PaddockState { None, Idle, Eat };

class BasePaddockAnimal : public Component {
public:
    /// A forced change has no way in. Another begins after `delay` seconds.
    virtual void SetState(PaddockState state, bool force, float delay) = 0;
};

/// Goes from one random clip of its state to the next, out of step with its neighbours.
class PaddockAnimal : public BasePaddockAnimal {
public:
    void SetState(PaddockState state, bool force, float delay) override;

private:
    void OnDisable() override { _state = PaddockState::None; }
    Task<> IdleAsync(bool force, bool finishesEating);
    Task<> EatAsync(bool force, float delay);
    const std::string& AnyOf(const std::vector<std::string>& clips);

    std::string eatStartAnimation, eatFinishAnimation;
    std::vector<std::string> eatAnimations, idleAnimations;
    Ref<Skeleton> skeletonGraphic;
    bool loopEatAnimation = false;
    bool onlyOneLoopEatAnimationAllowed = false;
    bool skipStartAnimation = false;
    bool enableStartDelay = true;

    PaddockState _state = PaddockState::None;
    Inject<Random> _random;

    RECORD_FRIEND(PaddockAnimal);
};
RECORD(PaddockAnimal, eatStartAnimation, eatAnimations, eatFinishAnimation, idleAnimations, skeletonGraphic,
       loopEatAnimation, onlyOneLoopEatAnimationAllowed, skipStartAnimation, enableStartDelay)

/// Enters the states of an animator, each at a random point.
class PaddockAnimalSimple : public BasePaddockAnimal {
public:
    void SetState(PaddockState state, bool force, float delay) override;

private:
    std::string _idleState, _startEatState, _stopEatState, _eatState;
    Ref<StateAnimator> _animator;
    PaddockState _state = PaddockState::None;
    Inject<Random> _random;

    RECORD_FRIEND(PaddockAnimalSimple);
};
RECORD(PaddockAnimalSimple, _idleState, _startEatState, _stopEatState, _eatState, _animator)

/// On the root of a picture with machinery, which runs while any slot produces.
class BasePaddockWindowAnimationController : public Component {
public:
    virtual void StartAnimation() {}
    virtual void StopAnimation() {}
};

class PaddockInfoController : public Component, public IInfoController {
public:
    void SetupView(const std::string& itemId) override;

private:
    Ref<BindLocale> _title, _availableAtLevel, _description;
    Inject<IItemProvider> _items;
    Inject<PlayerModel> _player;

    RECORD_FRIEND(PaddockInfoController);
};
RECORD(PaddockInfoController, _title, _availableAtLevel, _description)

}  // namespace Ombrel::Tuppet
