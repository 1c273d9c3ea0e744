/*
 * Plays the sleep, idle and eating clips of one animal. Each public change goes through Begin,
 * which silences the eating sound and clears the old routine, so that a single routine drives the
 * figure. The stored state tells the idle routine whether a finishing clip must come first.
 */
#include "features/production/game/feeding/entity_being_fed_animations_controller.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

const std::string& OneOf(const std::vector<std::string>& clips, Random& random) {
    return clips.at(random.Range(0, static_cast<int>(clips.size())));
}

}  // namespace

COMPONENT(EntityBeingFedAnimationsController)

TaskScope& EntityBeingFedAnimationsController::Begin() {
    _sound->StopSFXSound(std::exchange(_eatingSnd, nullptr));
    Routines().Clear();
    return Routines();
}

Task<> EntityBeingFedAnimationsController::SleepAsync(bool force) {
    _state = State::Sleep;
    // With the default range of 0 to 0.4, the first forced clip runs at a speed between 1 and 0.4.
    // A stagger of two thirds or more would bring it to zero or below.
    co_await RepeatAsync(_sleepAnimations, force ? 1 - 1.5f * Stagger() : 1);
}

Task<> EntityBeingFedAnimationsController::IdleAsync(bool force) {
    if (const float delay = force ? Stagger() : 0; delay > 0) co_await Delay(delay);
    // The state changes only after the delay. An idle replaced while it waits leaves Eat in place,
    // so the next one still plays the finishing clip.
    if (std::exchange(_state, State::Idle) == State::Eat)
        co_await EndOf(Figure().Play(_eatFinishAnimation, {.Loops = false}));
    co_await RepeatAsync(_idleAnimations, 1);
}

Task<> EntityBeingFedAnimationsController::EatAsync(bool force) {
    force ? Figure().Play(_eatStartAnimation, {.Loops = false, .Speed = 1 - 0.8f * Stagger()})
          : Figure().Queue(_eatStartAnimation, {.Loops = false});
    Figure().Queue(OneOf(_eatAnimations, *_random), {.Loops = true});
    _state = State::Eat;
    // A change within these two seconds clears the routine, and the sound never begins.
    co_await Delay(2);
    if (!_eatingSound.empty()) _eatingSnd = _sound->PlaySound(_eatingSound);
}

Task<> EntityBeingFedAnimationsController::RepeatAsync(const std::vector<std::string>& clips, float firstSpeed) {
    for (float speed = firstSpeed;; speed = 1) {
        co_await EndOf(Figure().Play(OneOf(clips, *_random), {.Loops = false, .Speed = speed}));
        co_await NextFrame();
    }
}

}  // namespace Ombrel::Tuppet
