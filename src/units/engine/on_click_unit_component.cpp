/*
 * Passes touches and clicks on a unit's view to the callbacks it was given, answers a click with a
 * bounce, and ranks the view by the height of its anchor.
 */
#include "units/engine/on_click_unit_component.h"

#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

COMPONENT(OnClickUnitComponent, Bump)

void OnClickUnitComponent::Init(Engine::UnitStateMachine& stateMachine, SceneObject& anchor) {
    _stateMachine = stateMachine;
    _anchor = anchor;
    MuteClicks = false;
}

void OnClickUnitComponent::OnTouchDown() {
    if (!MuteClicks && _onTouch) _onTouch();
}

void OnClickUnitComponent::OnClick() {
    if (MuteClicks) return;
    // The callback may destroy this component, so the Ref is tested before the bounce.
    const Ref self(this);
    // A copy, as the click may give this view to another unit.
    if (const auto onClick = _onClick) onClick();
    if (self) Bump();
}

float OnClickUnitComponent::GetY() const {
    constexpr float LeadOfLiftedUnit = 1000;
    const float y = (_anchor ? *_anchor : Object()).WorldPosition().Y;
    // The lower Y wins the tap: a hovering unit at 300 reports -700 and goes before those that
    // stand.
    return _stateMachine && _stateMachine->ContainsBehaviour("Hovering") ? y - LeadOfLiftedUnit : y;
}

void OnClickUnitComponent::Bump() {
    if (_bump.IsPlaying() || !_stateMachine) return;
    const Vec2 punch = _stateMachine->Unit().Size() == Vec2Int{1, 1} ? _smallUnitPunch : _largeUnitPunch;
    _bump = PunchScale(Object(), punch, _bumpDuration, _vibrato, _elasticity).Eased(_bumpEase).Play();
}

}  // namespace Ombrel::Engine
