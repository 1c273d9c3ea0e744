/*
 * Moves a wagon along the trail and keeps its animation and sound in step. Every placement, at
 * once or by tween, turns points into shares of the route and ends in PlaceAt, which sets
 * position, heading and road filling together. The tween's start and completion switch the
 * animator between walking and standing. Init must come first, since it supplies the route.
 */
#include "features/trade/game/trail/halvyn_trail_wagon_controller.h"

#include <numbers>

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {

COMPONENT(HalvynWagonAnimatorController)
COMPONENT(HalvynTrailWagonController)

void HalvynWagonAnimatorController::HandleWagonAngle(int angle, bool isDownwards) {
    _heading->SetNumber("Angle", static_cast<float>(angle));
    _heading->SetFlag("Down", isDownwards);
}

void HalvynWagonAnimatorController::BeginMove() {
    // The flag lets a repeated call pass without a second trigger or a second looping sound.
    if (!std::exchange(_isMoving, true)) {
        _gait->Trigger("Move");
        _rattle = _sound->PlaySound(SFX::UI().Trail.CarriageMove, {.IsLoop = true});
    }
    // Ends the idle loop, which would stir the ox while it walks.
    Routines().Clear();
}

void HalvynWagonAnimatorController::StopMove() {
    // A trigger that finds the ox standing would wait, and stop its next walk.
    if (std::exchange(_isMoving, false)) _gait->Trigger("Stop");
    EndRattle();
    if (!IsRunning()) return;
    // StopMove also comes for a wagon that already stands, so the old idle loop is cleared before
    // a new one starts.
    Routines().Clear();
    Routines().Start(IdleAsync());
}

void HalvynWagonAnimatorController::OnDisable() {
    // Reset so that the next BeginMove triggers the walk and the rattle again after the wagon was
    // hidden on its way.
    _isMoving = false;
    EndRattle();
}

void HalvynWagonAnimatorController::EndRattle() { _sound->StopSFXSound(std::exchange(_rattle, nullptr)); }

Task<> HalvynWagonAnimatorController::IdleAsync() {
    constexpr int LeastSeconds = 3, MostSeconds = 6;
    while (true) {
        co_await Delay(_random->Range(LeastSeconds, MostSeconds + 1));
        _gait->Trigger("Idle");
    }
}

int HalvynTrailWagonController::CalculateDirectionForAnimator(Vec2 direction) {
    constexpr float Nothing = 1e-15f;
    if (direction.Length() < Nothing) return 0;
    // Left (-1, 0) gives 0, straight up or down 90, right (1, 0) 180, and (1, 1) gives 135. The
    // absolute Y folds up and down together, so PlaceAt passes the sign separately.
    return RoundEven(std::atan2(std::abs(direction.Y), -direction.X) * 180 / std::numbers::pi_v<float>);
}

void HalvynTrailWagonController::Init(std::string id, Route path, FillCallback onFillPath) {
    _vertexPath = std::move(path);
    _onFillPath = std::move(onFillPath);
    Object().SetName(std::move(id));
    _animatorComponent->StopMove();
}

void HalvynTrailWagonController::SetPosition(Vec2 point) {
    _animatorComponent->StopMove();
    PlaceAt(_vertexPath->ShareNearest(point));
}

void HalvynTrailWagonController::SetPositionInProgress(Vec2 from, Vec2 to, float progress) {
    // Blends shares of the route, not points, so the wagon stays on the bends: halfway between 0.2
    // and 0.6 is 0.4.
    PlaceAt(Lerp(_vertexPath->ShareNearest(from), _vertexPath->ShareNearest(to), progress));
}

Tween HalvynTrailWagonController::MoveTo(Vec2 point, int seconds) {
    // Both ends are fixed at the call, so placing the wagon during the move does not change its
    // course.
    const float from = _vertexPath->ShareNearest(Object().WorldPosition()), to = _vertexPath->ShareNearest(point);
    return Tween::Over(*this, static_cast<float>(seconds), [=, this](float share) { PlaceAt(Lerp(from, to, share)); })
        .Eased(Ease::Linear)
        .OnStart([this] { _animatorComponent->BeginMove(); })
        .OnComplete([this] { _animatorComponent->StopMove(); })
        .Play();
}

void HalvynTrailWagonController::PlaceAt(float time) {
    const Vec2 direction = _vertexPath->DirectionAt(time);
    Object().SetWorldPosition(_vertexPath->PointAt(time));
    _animatorComponent->HandleWagonAngle(CalculateDirectionForAnimator(direction), direction.Y < 0);
    if (_onFillPath) _onFillPath(time);
}

}  // namespace Ombrel::Tuppet
