/*
 * Moves the cat between idling, getting up, walking and joy. A walk is a chain: `StartMoving`
 * keeps the two levels and waits briefly, the `Out` clip ends in `OnOutAnimationFinished`, and
 * that fires the event on which the page moves the cat. `StopMoving` closes the chain.
 */
#include "features/event_windows/game/trail_pass/trail_pass_cat_animation_controller.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(TrailPassCatAnimationController, OnOutAnimationFinished, OnBreathOneLoopFinished)

void TrailPassCatAnimationController::StartMoving(int lastIndex, int currentIndex) {
    _lastIndex = lastIndex;
    _currentIndex = currentIndex;
    // A second call while the cat is getting up only replaces the levels.
    if (!std::exchange(_isLeaving, true)) Routines().Start(StandUpAsync());
}

// An `Out` clip that ends later then starts no walk, and `StartMoving` works again.
void TrailPassCatAnimationController::OnDisable() { _isLeaving = false; }

Task<> TrailPassCatAnimationController::StandUpAsync() {
    co_await Delay(0.4f);
    _catAnimator->PlayState(_animations.Out);
    _catAnimator->SetFlag("Walk", true);
}

void TrailPassCatAnimationController::OnOutAnimationFinished() {
    if (std::exchange(_isLeaving, false)) OnStartedWalking.Fire(_lastIndex, _currentIndex);
}

void TrailPassCatAnimationController::StopMoving() {
    _catAnimator->PlayState(_animations.In);
    _catAnimator->SetFlag("Walk", false);
}

void TrailPassCatAnimationController::SetWalkingAnimation() {
    if (IsMoving()) return;
    _catAnimator->PlayState(_animations.Move);
    _catAnimator->SetFlag("Walk", true);
}

void TrailPassCatAnimationController::PlayJoyAnimation() {
    if (!IsMoving() && !_isLeaving) _catAnimator->PlayState(_animations.Joy);
}

// One breath in three is followed by something else.
void TrailPassCatAnimationController::OnBreathOneLoopFinished() {
    const int kinds = static_cast<int>(_animations.IdleAnimations.size());
    // With 2 kinds, 0 and 1 of the six draws choose a clip and the rest give -1, as does an empty
    // list.
    const int drawn = kinds > 0 ? _random->Range(0, 3 * kinds) : 0;
    _catAnimator->SetNumber("Idle", static_cast<float>(drawn < kinds ? drawn : -1));
}

}  // namespace Ombrel::Tuppet
