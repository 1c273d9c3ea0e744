/*
 * Puts a pointer at a unit or at a fixed point and shows it. Both ways of setting it up end in
 * `Enable`, which reads the unit's position at that moment and does not follow it afterwards, so a
 * unit that moves needs another call.
 */
#include "units/engine/views/unit_arrow_pointer_component.h"

#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/motion/pointer_animation_components.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

COMPONENT(UnitArrowPointerComponent, Play)

UnitArrowPointerComponent& UnitArrowPointerComponent::Initialize(UnitController& unit,
                                                                 ArrowVerticalPositions position) {
    _unit = unit;
    _yPosition = position;
    Enable();
    return *this;
}

UnitArrowPointerComponent& UnitArrowPointerComponent::Initialize(Vec2 worldPoint, ArrowVerticalPositions position) {
    // Cleared before `Enable`, which would otherwise carry the pointer off to the unit of an
    // earlier use.
    _unit = nullptr;
    _yPosition = position;
    Object().SetWorldPosition(worldPoint);
    Enable();
    return *this;
}

void UnitArrowPointerComponent::Enable() {
    Object().SetActive(true);
    if (!_unit) return;
    Object().SetWorldPosition(_yPosition == ArrowVerticalPositions::Center ? _unit->GetUnitBaseCenterPosition()
                                                                           : _unit->CalculateUnitVisualTop());
}

void UnitArrowPointerComponent::Disable() { Object().SetActive(false); }

void UnitArrowPointerComponent::Play() {
    // Finds an animation on a switched-off child too; without one the call does nothing.
    if (auto* animation = Object().FindInChildren<IAnimationComponent>(Search::InactiveToo)) animation->Play();
}

void UnitArrowPointerComponent::SetRotation(float degrees) { _body->SetLocalRotation(degrees); }

}  // namespace Ombrel::Engine
