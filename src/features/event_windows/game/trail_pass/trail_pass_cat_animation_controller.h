#pragma once

#include "kit/animation/state_animator.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

/// The names of the cat's states.
struct CatAnimations {
    std::string Move = "Move";
    std::string In = "In";
    std::string Out = "Out";
    std::string Joy = "Joy";
    /// How many ways to idle it has; the chart's parameter "Idle" chooses one.
    std::vector<std::string> IdleAnimations;
};
RECORD(CatAnimations, Move, In, Out, Joy, IdleAnimations)

/// The cat that waits on the player's level of the reward track.
class TrailPassCatAnimationController : public Component {
public:
    /// It has got up, and walks between these two levels. Whoever moves it calls `StopMoving` at the end.
    Event<int, int> OnStartedWalking;

    /// If it is switched off before it walks, it has to be told again.
    void StartMoving(int lastIndex, int currentIndex);
    void StopMoving();
    void SetWalkingAnimation();
    void PlayJoyAnimation();

    // The cat's clips call these at their end.

    void OnOutAnimationFinished();
    void OnBreathOneLoopFinished();

private:
    void OnDisable() override;
    Task<> StandUpAsync();
    bool IsMoving() const { return _catAnimator->State() == _animations.Move; }

    Ref<StateAnimator> _catAnimator;
    CatAnimations _animations;

    int _lastIndex = 0;
    int _currentIndex = 0;
    bool _isLeaving = false;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(TrailPassCatAnimationController);
};
RECORD(TrailPassCatAnimationController, _catAnimator, _animations)

}  // namespace Ombrel::Tuppet
