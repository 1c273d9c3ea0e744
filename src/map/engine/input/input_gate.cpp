/*
 * Carries out the signals that change the model's `GameState` or the set of hooks, and answers the
 * controllers from that set; before `Initialize` it hears none.
 */
#include "map/engine/input/input_gate.h"

#include "core/engine/signals/input_signals.h"

namespace Ombrel::Engine {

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
    // Only the pointer is kept, so a hook must live until it is removed; a second one of its key
    // leaves the first in place.
    if (_hooks.emplace(hook.HashCodeKey(), &hook).second) return;
    Log::Error(
        "InputControllerBase :: OnAddInputHookHandler() I can't add new hook, because InputControllerBase already has "
        "current hook");
}

bool InputGate::IsValid(InputState state, const IInputHandler* handler) const {
    const auto consents = [&](const auto& entry) { return entry.second->IsValid(state, handler); };
    // `any_of` over nothing is false, so having no hooks at all needs its own check.
    return _hooks.empty() || std::ranges::any_of(_hooks, consents);
}

}  // namespace Ombrel::Engine
