/*
 * Filters presses by the unit beneath them: UnitOf leads from the pressed handler to its unit, and
 * each hook compares that with what it was given when made.
 */
#include "units/engine/unit_input_hooks.h"

#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

const UnitController* UnitOf(const IInputHandler* handler) {
    // Null for handlers that belong to no unit.
    const auto* receiver = dynamic_cast<const OnClickUnitComponent*>(handler);
    return receiver && receiver->UnitStateMachine() ? &receiver->UnitStateMachine()->Unit() : nullptr;
}

}  // namespace

BlockAllUnitsHook::BlockAllUnitsHook(const UnitsManager& units) : _units(units.GetAllUnitsOnMap()) {}

bool BlockAllUnitsHook::IsValid(InputState state, const IInputHandler* handler) const {
    const UnitController* unit = UnitOf(handler);
    if (state != InputState::TouchDown || !unit) return true;
    // Units that arrived after the hook was made are not listed and pass.
    return std::ranges::find(_units, unit, &Ref<UnitController>::Get) == _units.end();
}

bool IsValidUnitHook::IsValid(InputState state, const IInputHandler* handler) const {
    const UnitController* unit = UnitOf(handler);
    return state == InputState::TouchDown && unit && unit->Data.Index == _instanceId;
}

}  // namespace Ombrel::Engine
