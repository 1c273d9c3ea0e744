/*
 * Turns and rests a walking figure by setting triggers and flags on its animator. TryRunIdle draws
 * whether and how to rest and calls StartIdle, which raises a flag; the clip's cues then count
 * down the loops and at last call the stored callback. That callback is the state which StartIdle,
 * StopIdle and OnIdleFinish share, so a new call to either of the first two replaces it uncalled.
 */
#include "map/game/traffic/animal_animator_controller.h"

#include "core/game/animator_hashes.h"
#include "kit/animation/state_animator.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::array Idles{AnimatorHashes::Idle1, AnimatorHashes::Idle2};

}  // namespace

COMPONENT(AnimalAnimatorController, OnIdleOneLoopFinish, OnIdleFinish)
COMPONENT(AnimalIdleBehaviour)

void AnimalAnimatorController::SetDirection(Vec2Int direction) {
    if (direction == Vec2Int{}) return;
    const bool goesLeft = direction.X == -1 || direction.Y == 1;
    // A step of (-1, 0) or (0, 1) goes left; the picture is mirrored when that differs from the
    // way it was drawn.
    _renderer->SetMirrored(goesLeft != _isGoLeftByDefault);

    // Only a real turn is told, as the stride would otherwise begin anew at every step.
    const int away = direction.X + direction.Y;
    // Steps (1, 0) and (0, 1) sum to 1 and show the back, (-1, 0) and (0, -1) the front. A sum of
    // 0, as for (1, -1), keeps the present side.
    if (away == 0 || _isAnimalGoBack == (away > 0)) return;
    _isAnimalGoBack = away > 0;
    _animator->Trigger(_isAnimalGoBack ? AnimatorHashes::RotateBack : AnimatorHashes::RotateFront);
}

void AnimalAnimatorController::StartIdle(int number, int loopCount, std::function<void()> onFinish) {
    _onIdleFinish = std::move(onFinish);
    _idleCountLeft = loopCount;
    _animator->SetFlag(Idles.at(number), true);
}

void AnimalAnimatorController::StopIdle(std::function<void()> onFinish) {
    _onIdleFinish = std::move(onFinish);
    _idleCountLeft = std::numeric_limits<int>::max();
    ClearIdleFlags();
}

void AnimalAnimatorController::SetOrderInLayer(int order) { _renderer->SetOrder(order); }

void AnimalAnimatorController::OnIdleOneLoopFinish() {
    // With a loop count of 2, the first cue leaves 1 and the second clears the flags.
    if (--_idleCountLeft <= 0) ClearIdleFlags();
}

void AnimalAnimatorController::OnIdleFinish() {
    ClearIdleFlags();
    // The member is emptied before the call, so that a callback which starts another idle does not
    // lose the new one.
    if (const auto onFinish = std::exchange(_onIdleFinish, {})) onFinish();
}

// The animator forgets when it is switched off, and begins again seen from the back.
void AnimalAnimatorController::OnDisable() {
    _onIdleFinish = {};
    _isAnimalGoBack = true;
}

void AnimalAnimatorController::ClearIdleFlags() {
    for (const char* idle : Idles) _animator->SetFlag(idle, false);
}

bool AnimalIdleBehaviour::TryRunIdle(std::function<void()> onFinish) {
    if (_random->Share() > _chanceToIdle) return false;

    const bool isBack = _animatorController->IsAnimalGoBack();
    const bool hasFirst = isBack ? _isBackIdle1Available : _isFrontIdle1Available;
    const bool hasSecond = isBack ? _isBackIdle2Available : _isFrontIdle2Available;
    if (!hasFirst && !hasSecond) return false;

    // Without the first idle the second is played whatever the draw; with both, a share above
    // _chanceToIdle1 picks it.
    const bool playsSecond = hasSecond && (_random->Share() > _chanceToIdle1 || !hasFirst);
    const Vec2Int loops = playsSecond ? _repatCountRangeForIdle2 : _repatCountRangeForIdle1;
    _animatorController->StartIdle(playsSecond ? 1 : 0, _random->Range(loops.X, loops.Y + 1), std::move(onFinish));
    return true;
}

}  // namespace Ombrel::Tuppet
