#pragma once

#include "core/engine/boot/boot_invoker.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// A member of a view that may come onto the stage before or after the start of the game, and needs the player's state:
///
///     Keep(_gameStart.Then([this] { Draw(); }));
class GameStart {
public:
    bool HasCome() const { return _boot.TryGet() && _boot->HasGameStarted(); }

    /// Calls it now if the game has started, and otherwise when it does; in a preview never.
    Subscription Then(std::function<void()> call) const {
        if (!HasCome()) return _signals->On<GameStartedSignal>(std::move(call));
        call();
        return {};
    }

private:
    Inject<BootInvoker> _boot;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
