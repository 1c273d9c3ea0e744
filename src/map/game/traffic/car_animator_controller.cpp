/*
 * Passes heading, speed and idle number on to all animators of a vehicle, so that its parts stay
 * in step. Both SetDirection forms end in SetProperty, which writes the numbers and may jump to a
 * state. A standing vehicle with idles runs the DrawIdles routine, which ends by itself once the
 * speed is no longer 0 and is started again by SetSpeed(0) or OnEnable.
 */
#include "map/game/traffic/car_animator_controller.h"

#include "core/game/animator_hashes.h"
#include "kit/animation/state_animator.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {
namespace {

// Null for anything but the four unit steps; SetProperty then leaves the change to the chart.
const char* StateFor(Vec2Int step) {
    if (step == Vec2Int{0, 1}) return "go_up";
    if (step == Vec2Int{0, -1}) return "go_down";
    if (step == Vec2Int{-1, 0}) return "go_left";
    return step == Vec2Int{1, 0} ? "go_right" : nullptr;
}

}  // namespace

COMPONENT(CarAnimatorController)

void CarAnimatorController::OnEnable() {
    _currentDirection = {};
    Routines().Start(DrawIdles());
}

void CarAnimatorController::SetDirection(Vec2Int direction, bool immediately) {
    if (direction != _currentDirection) SetProperty(direction, immediately);
}

void CarAnimatorController::SetDirection(Vec2 delta, bool immediately) {
    // The threshold avoids a division by zero; so short a way becomes (0, 0). A delta of (4, 2)
    // becomes about (1.79, 0.89) and is rounded to (2, 1).
    const Vec2 way = delta.Length() > 0.00001f ? delta / delta.Length() : Vec2{};
    SetDirection(Vec2Int{RoundEven(2 * way.X), RoundEven(2 * way.Y)}, immediately);
}

void CarAnimatorController::SetProperty(Vec2Int direction, bool immediately) {
    // The numbers come first, or the chart's exits would lead back to the former heading.
    SetNumber(AnimatorHashes::DirectionX, direction.X);
    SetNumber(AnimatorHashes::DirectionY, direction.Y);
    _currentDirection = direction;

    const char* state = immediately ? StateFor(direction) : nullptr;
    if (!state) return;
    for (const auto& animator : _animators) animator->PlayState(state);
}

void CarAnimatorController::SetIdle(bool up) {
    SetSpeed(1);
    SetDirection(up ? Vec2Int{-1, 1} : Vec2Int{1, -1}, false);
    // The speed of 0 comes last, as it also sends "Stop" and gets the idles going.
    SetSpeed(0);
}

void CarAnimatorController::SetSpeed(float speedMultiplier) {
    _currentSpeed = speedMultiplier;
    for (const auto& animator : _animators) animator->SetNumber(AnimatorHashes::Speed, speedMultiplier);
    if (_idleCount <= 0 || speedMultiplier != 0) return;

    Trigger(AnimatorHashes::Stop);
    // The check for running routines keeps repeated stops from starting a second loop; a vehicle
    // that is switched off gets its loop from OnEnable.
    if (IsRunning() && Routines().IsEmpty()) Routines().Start(DrawIdles());
}

void CarAnimatorController::FadeOut() {
    if (_hasFadeOut) Trigger(AnimatorHashes::FadeOut);
}

Task<> CarAnimatorController::DrawIdles() {
    while (_idleCount > 0 && _currentSpeed == 0) {
        // An _idleCount of 2 draws 0, 1 or 2.
        SetNumber(AnimatorHashes::Idle, _random->Range(0, _idleCount + 1));
        co_await NextFrame();
    }
}

void CarAnimatorController::SetNumber(std::string_view parameter, int number) {
    for (const auto& animator : _animators) animator->SetNumber(parameter, static_cast<float>(number));
}

void CarAnimatorController::Trigger(const std::string& trigger) {
    for (const auto& animator : _animators) animator->Trigger(trigger);
}

}  // namespace Ombrel::Tuppet
