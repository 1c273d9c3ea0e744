#pragma once

#include "core/engine/i_command.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class UnitStateMachine;

/// Closes all windows, shows the whole HUD, and taps a unit for the player, unless that has gone by then.
class ClickIClickableCommand : public ICommand {
public:
    explicit ClickIClickableCommand(Ref<UnitStateMachine> unit) : _unit(std::move(unit)) {}

    Task<> LaunchAsync() override;

private:
    Ref<UnitStateMachine> _unit;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
