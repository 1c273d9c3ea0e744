/*
 * Moves one ship's picture between its berth and a far point, and rocks it on the water. One image
 * serves for coming in, the other for lying at the quay and leaving; Put switches between them,
 * sets the place and ends the running move, so each sail or stop starts from a known state. The
 * port animations start working after a delay and stop at once.
 */
#include "buildings/game/port/port_unit_ship.h"

#include <numbers>

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(PortUnitShipPosition)
COMPONENT(PortUnitShip)

float Sway(float& angle, float degreesPerSecond) {
    // The remainder keeps the angle small over a long game: 350 degrees plus 20 gives 10.
    angle = std::fmod(angle + FrameLoop::Current().DeltaTime() * degreesPerSecond, 360.f);
    return std::sin(angle * std::numbers::pi_v<float> / 180);
}

void PortUnitShip::OnCreate() {
    _backPosition = back->LocalPosition();
    _frontPosition = front->LocalPosition();
    _angle = shipSwayingInitAngle;
}

void PortUnitShip::OnUpdate() {
    if (!back->IsActive() && !front->IsActive()) return;
    const Vec2 lift{0, shipSwayingAmplitude * Sway(_angle, shipSwayingSpeed)};
    // The lift is added to the resting place and not to the current one, so the picture cannot
    // drift.
    back->IsActive() ? back->SetLocalPosition(_backPosition + lift) : front->SetLocalPosition(_frontPosition + lift);
}

void PortUnitShip::SetInitPos(Vec2 position) {
    _move.Kill();
    Object().SetLocalPosition(_initPosition = position);
}

void PortUnitShip::Put(Vec2 position, const SceneObject* image) {
    // Otherwise a sail in progress would carry the ship away from its new place.
    _move.Kill();
    Object().SetLocalPosition(position);
    for (SceneObject* one : {back.Get(), front.Get()}) one->SetActive(one == image);
}

Vec2 PortUnitShip::FarPoint() const {
    // With a distance of 200 this lies at (-200, -100) from the berth, or at (200, -100) when the
    // ship is mirrored.
    return _initPosition + Vec2{Object().LocalScale().X < 0 ? moveDistance : -moveDistance, -moveDistance / 2};
}

void PortUnitShip::Show() {
    Put(_initPosition, front.Get());
    StartPortAnimation();
}

void PortUnitShip::Hide() {
    Put(_initPosition, nullptr);
    StopPortAnimation();
}

void PortUnitShip::MoveOut() {
    Put(_initPosition, front.Get());
    StopPortAnimation();
    _move =
        MoveTo(Object(), FarPoint(), moveDistance).Eased(Ease::Linear).After(1).OnComplete([this] { Hide(); }).Play();
}

void PortUnitShip::MoveIn() {
    Put(FarPoint(), back.Get());
    _move = MoveTo(Object(), _initPosition, moveDistance)
                .Eased(Ease::Linear)
                .OnComplete([this] { StartPortAnimation(); })
                .Play();
}

void PortUnitShip::ShowPortAnimations() {
    for (const auto& animation : portAnimations) animation->Object().SetActive(true);
}

void PortUnitShip::StartPortAnimation() {
    _pendingStart.Kill();
    _pendingStart = Tween::Call(this, [this] { SetWork(true); }).After(startAnimationDelay).Play();
}

void PortUnitShip::StopPortAnimation() {
    // A start still waiting would otherwise switch the animations on after the stop.
    _pendingStart.Kill();
    SetWork(false);
}

void PortUnitShip::SetWork(bool isWorking) {
    for (const auto& animation : portAnimations)
        if (animation) animation->SetFlag("Work", isWorking);
}

}  // namespace Ombrel::Tuppet
