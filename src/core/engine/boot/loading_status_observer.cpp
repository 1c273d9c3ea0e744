/*
 * Turns the states in the shared register into one number for the loading screen. Progress is
 * calculated anew at each question, so nothing has to be updated when an item changes.
 */
#include "core/engine/boot/loading_status_observer.h"

#include "core/engine/signals/boot_signals.h"

namespace Ombrel::Engine {
namespace {

float ProgressOf(const BootRegisteredType& item) {
    if (item.BootState == BootState::Initializing) return item.TypeRef->GetLoadingProgress();
    return item.HasFinished() ? 1 : 0;
}

}  // namespace

LoadingStatusObserver::LoadingStatusObserver(SignalBus& signals, const BootRegister& items)
    : _signals(signals), _items(items) {
    _statusAsked =
        signals.On<GetLoadingStatusCallBackSignal>([this](auto& signal) { signal.Callback(CalculateStatus()); });
    // Fired after the subscription above, so whoever hears it can ask for the progress at once.
    signals.Fire(LoadingScreenSetActiveSignal{.Enabled = true, .Instantly = true});
}

// With weights 1, 1 and 2, the first done, the second half-way and the third waiting, the result
// is 1.5 / 4 = 0.375. A late registration raises the total, so the value can fall.
float LoadingStatusObserver::CalculateStatus() const {
    float total = 0;
    float done = 0;
    for (const BootRegisteredType& item : _items) {
        total += item.LoadingWeight;
        done += item.LoadingWeight * ProgressOf(item);
    }
    return total > 0 ? done / total : 0;
}

void LoadingStatusObserver::OnLoadingComplete() {
    Log::Message("All bootable items initiated");
    _signals.FireGuarded(LoadingScreenSetActiveSignal{.Enabled = false, .Instantly = false});
}

}  // namespace Ombrel::Engine
