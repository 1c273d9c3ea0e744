// What narrows the input on the map: the flags of what the player is doing, and hooks that may refuse a press.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"
#include "map/engine/input/input_model.h"

namespace Ombrel::Engine {

class IInputHandler;

/// Installed by an `AddInputHookSignal`. While there are hooks, a press needs the consent of one of them.
class IInputHook {
public:
    virtual ~IInputHook() = default;

    /// `state` is `TouchDown`, or `DragStart` when the mouse begins a drag. The handler may be null.
    virtual bool IsValid(InputState state, const IInputHandler* handler) const = 0;
    /// No two hooks of one key are installed.
    virtual std::string HashCodeKey() const = 0;
};

class BlockTouchHook : public IInputHook {
public:
    bool IsValid(InputState, const IInputHandler*) const override { return false; }
    std::string HashCodeKey() const override { return "BlockTouchHook"; }
};

/// Keeps the hooks and the model's `GameState` for both input controllers, as the signals of input_signals.h ask.
class InputGate : public IInitializable {
public:
    void Initialize() override;

    bool IsValid(InputState state, const IInputHandler* handler) const;

private:
    void Add(IInputHook& hook);

    Inject<SignalBus> _signals;
    Inject<InputModel> _model;
    std::map<std::string, IInputHook*> _hooks;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
