#pragma once

#include "core/engine/boot/boot_registered_type.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// Shows the loading screen from its creation until the start-up is complete, and answers its questions for progress.
class LoadingStatusObserver {
public:
    LoadingStatusObserver(SignalBus& signals, const BootRegister& items);

    /// The weighted share of the work that is done, from 0 to 1. What has failed counts as done.
    float CalculateStatus() const;

    void OnLoadingComplete();

private:
    SignalBus& _signals;
    const BootRegister& _items;
    Subscription _statusAsked;
};

}  // namespace Ombrel::Engine
