#pragma once

#include "core/engine/signals/flow_signals.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/screen/screen_guest.h"

namespace Ombrel::Engine {

/// Answers `RegisterCommandSignal`. It runs one command at a time: the heaviest first, and of equal ones the earliest.
/// A command that fails is logged, and the next has its turn.
class CommandManager : public IInitializable, public IDisposable, public IScreenHolder {
public:
    void Initialize() override;
    void Dispose() override { _registered.Reset(); }

    /// From a request until the queue is empty again.
    bool Working() const { return _working; }
    bool KeepsOut(ScreenGuest /*guest*/) const override { return _working; }

private:
    void OnRegisterCommand(const RegisterCommandSignal& signal);
    Task<> WorkAsync();
    std::shared_ptr<ICommand> TakeNext();

    Inject<SignalBus> _signals;
    std::vector<RegisterCommandSignal> _commandQueue;
    bool _working = false;
    Subscription _registered;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
