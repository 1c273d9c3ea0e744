#pragma once

#include <optional>
#include <string>

#include "core/engine/boot/loading_status_observer.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class IBootAnalytics;
struct BootRegistrationSignal;

/// Runs the start-up: prepares each registered bootable as soon as all that it depends on is prepared. It ends with
/// exactly one of two signals: `GameStartedSignal` when all have finished, well or not, and `BootFailedSignal` when
/// some wait for what can never come, or an `IEssentialBootable` has failed.
///
/// Bind it with an order before that of every bootable.
class BootInvoker : public IInitializable, public IDisposable {
public:
    void Initialize() override;
    void Dispose() override { _registration.Reset(); }

    bool HasGameStarted() const { return _hasEnded && !_failureReason; }

    /// Why the start-up could not go on, for whoever came too late to hear the signal.
    const std::optional<std::string>& FailureReason() const { return _failureReason; }

private:
    void OnRegisterItem(const BootRegistrationSignal& signal);

    bool IsMet(const BootDependency& dependency) const;
    bool HasInitedDependencies(const BootDependencies& dependencies) const;
    bool CanStart(const BootRegisteredType& item) const;
    bool CanStartAny() const;

    Task<> InitializeRegisteredItems(BootRegisteredType& first);
    Task<> RunPass();
    Task<> TryInitializeAsync(BootRegisteredType& item);
    Task<> EndIfNothingCanBegin();

    void EndIfNothingIsLeft();
    void Complete();
    void Fail();

    Inject<SignalBus> _signals;
    Inject<IBootAnalytics> _analytics;
    std::vector<std::string> _errors;
    BootRegister _items;
    std::optional<LoadingStatusObserver> _observer;
    std::optional<std::string> _failureReason;
    bool _hasEnded = false;
    Subscription _registration;
    TaskScope _chains;
};

}  // namespace Ombrel::Engine
