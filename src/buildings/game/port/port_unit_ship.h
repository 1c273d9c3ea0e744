// The ships of the port on the map; see "UnitParts/s_port".
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// Marks the berth of the ship that has its place in the order of the children.
class PortUnitShipPosition : public Component {};
RECORD(PortUnitShipPosition)

/// Rocks at its berth, and sails down the river and back at one unit to the side each second.
class PortUnitShip : public Component {
public:
    /// From the start of `MoveOut` or `MoveIn` to its end.
    bool InTravel() const { return _move.IsPlaying(); }

    /// The berth, in the space of its parent.
    void SetInitPos(Vec2 position);
    /// Both end a movement.
    void Show();
    void Hide();
    void MoveOut();
    void MoveIn();

    void ShowPortAnimations();

private:
    void OnCreate() override;
    void OnUpdate() override;

    /// `image` is null for none.
    void Put(Vec2 position, const SceneObject* image);
    Vec2 FarPoint() const;
    void StartPortAnimation();
    void StopPortAnimation();
    void SetWork(bool isWorking);

    float moveDistance = 25;
    float shipSwayingAmplitude = 0.03f;
    /// In degrees a second.
    float shipSwayingSpeed = 120;
    float shipSwayingInitAngle = 0;
    float startAnimationDelay = 0;
    /// The ship as it comes in, and as it leaves.
    Ref<SceneObject> back, front;
    /// What works on the quay while this ship is there: each has the flag "Work", and is off in the template.
    std::vector<Ref<StateAnimator>> portAnimations;

    Vec2 _initPosition, _backPosition, _frontPosition;
    float _angle = 0;
    Tween _move, _pendingStart;

    RECORD_FRIEND(PortUnitShip);
};
RECORD(PortUnitShip, moveDistance, shipSwayingAmplitude, shipSwayingSpeed, shipSwayingInitAngle, startAnimationDelay,
       back, front, portAnimations)

/// Turns `angle` on by this frame's share of `degreesPerSecond`, within one turn, and gives its sine.
float Sway(float& angle, float degreesPerSecond);

}  // namespace Ombrel::Tuppet
