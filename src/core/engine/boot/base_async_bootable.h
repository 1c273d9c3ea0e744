#pragma once

#include "core/engine/boot/async_bootable.h"
#include "core/engine/boot/boot_dependency.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// Base of every manager that takes part in the start-up. Binding it is enough: it registers with the `BootInvoker`
/// when the container initialises it, and is prepared once all that it depends on is.
///
///     BootDependencies SyncManager::Dependencies() const { return DependsOn<RuntimeModelProvider, AuthManager>(); }
///
/// A failed preparation stops the start-up if another waits for it. So an adapter that the game can do without does
/// not fail: it finishes, and says that it is not available.
class BaseAsyncBootable : public IAsyncBootable {
public:
    virtual BootDependencies Dependencies() const { return {}; }
    float LoadingWeight() const override { return 1; }
    float GetLoadingProgress() const override { return 0; }

    /// Registers. What a manager has to do itself belongs into `InitializeAsync`.
    void Initialize() final;

    void MakeInitialised() final { _isInitialised = true; }
    bool IsInitialised() const final { return _isInitialised; }

protected:
    Inject<SignalBus> _signals;

private:
    bool _isInitialised = false;
};

}  // namespace Ombrel::Engine
