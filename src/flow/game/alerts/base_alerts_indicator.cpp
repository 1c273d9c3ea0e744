/*
 * Ties a badge to the alerts: listening begins at once if the manager is ready, else with
 * `GameStartedSignal`, and opens with a first count. After that, signals whose tags concern the
 * badge lead back to `Refresh`, which runs the subclass's `Recount`.
 */
#include "flow/game/alerts/base_alerts_indicator.h"

#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "flow/engine/alerts/alerts_manager.h"

namespace Ombrel::Tuppet {

void BaseAlertsIndicator::Refresh() {
    if (!_alertsManager.TryGet() || !_alertsManager->IsInitialised()) return;

    // Reading an alert may delete it, and tell this very badge; it is to show that alert all the same.
    if (std::exchange(_isCounting, true)) return;
    Guarded("A badge failed", [this] { Recount(); });
    _isCounting = false;
}

void BaseAlertsIndicator::Listen() {
    // Without a manager the flag stays unset, so a later call can still start the listening.
    if (!_alertsManager.TryGet() || std::exchange(_isInited, true)) return;
    if (_alertsManager->IsInitialised()) return BeginListening();
    Keep(_signals->On<GameStartedSignal>([this] { BeginListening(); }));
}

void BaseAlertsIndicator::BeginListening() {
    Refresh();
    Keep(_signals->On<AlertRegistredSignal>([this](const AlertSignal& signal) {
        if (Counts(signal.Tags)) Refresh();
    }));
    Keep(_signals->On<AlertDeletedSignal>([this](const AlertSignal& signal) {
        // With `_refreshOnDelete` off, a deleted alert stays in the shown number until something
        // else refreshes the badge.
        if (_refreshOnDelete && Counts(signal.Tags)) Refresh();
    }));
    OnListening();
}

int BaseAlertsIndicator::CountInto(const Ref<Label>& counter, const Tags& tags) {
    const int count = _alertsManager->CountAlerts(tags);
    if (counter) counter->SetText(std::to_string(count));
    return count;
}

}  // namespace Ombrel::Tuppet
