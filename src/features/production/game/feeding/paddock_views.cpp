/*
 * Drives the animals in a farm's picture and fills the panel about a feed. One kind of animal runs
 * its clips from a routine that each accepted change replaces, while the other enters a state of
 * its animator and leaves the rest to it. Both remember their last state, because the end of a
 * meal has a clip or state of its own. The panel weighs the player's level against the item's and
 * shows either the description or the level required.
 */
#include "features/production/game/feeding/paddock_views.h"

#include "balance/game/items/i_item_provider.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {

COMPONENT(PaddockAnimal)
COMPONENT(PaddockAnimalSimple)
COMPONENT(PaddockInfoController)

void PaddockAnimal::SetState(PaddockState state, bool force, float delay) {
    // The same state again does not restart the clips. A call that comes while the component is
    // not running stores nothing, so the state can still be set later.
    if (state == _state || !IsRunning()) return;
    const bool wasEating = std::exchange(_state, state) == PaddockState::Eat;
    Routines().Clear();
    if (state == PaddockState::None) skeletonGraphic->ClearTracks();
    if (state == PaddockState::Idle) Routines().Start(IdleAsync(force, wasEating));
    if (state == PaddockState::Eat) Routines().Start(EatAsync(force, delay));
}

Task<> PaddockAnimal::IdleAsync(bool force, bool finishesEating) {
    if (finishesEating && !force) co_await EndOf(skeletonGraphic->Play(eatFinishAnimation, {.Loops = false}));
    const std::string& first = AnyOf(idleAnimations);
    // Starts inside the first clip, for example anywhere from 0 to 2 seconds into one of 2
    // seconds. Without enableStartDelay it starts at 0, and that one clip loops until the state
    // changes.
    const float from = enableStartDelay ? _random->Range(0.f, skeletonGraphic->SecondsOf(first).value_or(0)) : 0;
    TakeRef take = skeletonGraphic->Play(first, {.Loops = true, .From = from});
    while (enableStartDelay) {
        co_await EndOf(take);
        co_await NextFrame();
        take = skeletonGraphic->Play(AnyOf(idleAnimations), {.Loops = true, .Blend = 0});
    }
}

Task<> PaddockAnimal::EatAsync(bool force, float delay) {
    // With a delay of 3, the animal begins after 3 to 4 seconds.
    if (!force && enableStartDelay) co_await Delay(delay + _random->Range(0.f, 1.f));
    // A forced animal is meant to be in the middle of its meal. With loopEatAnimation it skips the
    // start clip, otherwise it does so about half the time.
    bool bendsDown = !force || (!loopEatAnimation && _random->Range(0.f, 1.f) > 0.5f);
    for (;; bendsDown = true) {
        if (bendsDown && !skipStartAnimation)
            co_await EndOf(skeletonGraphic->Play(eatStartAnimation, {.Loops = false}));
        const float seconds = skeletonGraphic->Play(AnyOf(eatAnimations), {.Loops = true})->Seconds();
        if (loopEatAnimation) co_return;
        // A clip of 2 seconds repeats for 2 to 5 seconds before the finishing clip, or for exactly
        // 2 when only one loop is allowed.
        co_await Delay(onlyOneLoopEatAnimationAllowed ? seconds : _random->Range(seconds, 2.5f * seconds));
        co_await EndOf(skeletonGraphic->Play(eatFinishAnimation, {.Loops = false}));
    }
}

const std::string& PaddockAnimal::AnyOf(const std::vector<std::string>& clips) {
    return clips.at(_random->Range(0, static_cast<int>(clips.size())));
}

void PaddockAnimalSimple::SetState(PaddockState state, bool, float) {
    const bool wasEating = std::exchange(_state, state) == PaddockState::Eat;
    if (state == PaddockState::None) return _animator->PlayState(_idleState);
    // A second Eat in a row enters _eatState directly, and an Idle passes through _stopEatState
    // only after Eat.
    const std::string& eating = wasEating ? _eatState : _startEatState;
    const std::string& resting = wasEating ? _stopEatState : _idleState;
    _animator->PlayFrom(state == PaddockState::Eat ? eating : resting, _random->Range(0.f, 1.f));
}

void PaddockInfoController::SetupView(const std::string& itemId) {
    const ItemPublicScheme& item = _items->GetItemSheme(itemId);
    const bool isLocked = _player->Level() < item.Config.Level;
    _title->Localize(item.Title);
    _availableAtLevel->Object().SetActive(isLocked);
    _description->Object().SetActive(!isLocked);
    if (isLocked) return _availableAtLevel->Localize("require_level", {std::to_string(item.Config.Level)});
    _description->Localize(item.Description);
}

}  // namespace Ombrel::Tuppet
