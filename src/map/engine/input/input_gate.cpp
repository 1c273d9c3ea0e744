#include "map/engine/input/input_gate.h"

#include "core/engine/signals/input_signals.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

const UnitController* UnitOf(const IInputHandler* handler) {
    const auto* receiver = dynamic_cast<const OnClickUnitComponent*>(handler);
    return receiver && receiver->UnitStateMachine() ? &receiver->UnitStateMachine()->Unit() : nullptr;
}

}  // namespace

BlockAllUnitsHook::BlockAllUnitsHook(const UnitsManager& units) : _units(units.GetAllUnitsOnMap()) {}

bool BlockAllUnitsHook::IsValid(InputState state, const IInputHandler* handler) const {
    const UnitController* unit = UnitOf(handler);
    if (state != InputState::TouchDown || !unit) return true;
    return std::ranges::find(_units, unit, &Ref<UnitController>::Get) == _units.end();
}

bool IsValidUnitHook::IsValid(InputState state, const IInputHandler* handler) const {
    const UnitController* unit = UnitOf(handler);
    return state == InputState::TouchDown && unit && unit->Data.Index == _instanceId;
}

void InputGate::Initialize() {
    _subscriptions += _signals->On<EnableGameInputStateSignal>([this](const auto& signal) {
        _model->GameState = signal.Strict ? signal.State : _model->GameState | signal.State;
    });
    _subscriptions += _signals->On<DisableGameInputStateSignal>(
        [this](const auto& signal) { _model->GameState = _model->GameState & ~signal.State; });
    _subscriptions += _signals->On<AddInputHookSignal>([this](const auto& signal) { Add(*signal.Hook); });
    _subscriptions +=
        _signals->On<RemoveInputHookSignal>([this](const auto& signal) { _hooks.erase(signal.Hook->HashCodeKey()); });
}

void InputGate::Add(IInputHook& hook) {
    if (_hooks.emplace(hook.HashCodeKey(), &hook).second) return;
    Log::Error(
        "InputControllerBase :: OnAddInputHookHandler() I can't add new hook, because InputControllerBase already has "
        "current hook");
}

bool InputGate::IsValid(InputState state, const IInputHandler* handler) const {
    const auto consents = [&](const auto& entry) { return entry.second->IsValid(state, handler); };
    return _hooks.empty() || std::ranges::any_of(_hooks, consents);
}

}  // namespace Ombrel::Engine
