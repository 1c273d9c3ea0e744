/*
 * Joins a view's own tags with those of a call and fires them as one signal, unless it is switched
 * off or no tags remain.
 */
#include "ui/windows/engine/elements/delete_alert_helper.h"

#include "core/engine/signals/alert_signals.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

void DeleteAlertHelper::CallDeleteAlert(const std::vector<std::string>& extraTags) const {
    // A copy, so the extra tags count for this call alone.
    std::vector<std::string> tags = _alertKeys;
    tags.insert(tags.end(), extraTags.begin(), extraTags.end());
    CalDeleteAlertFull(std::move(tags));
}

void DeleteAlertHelper::CalDeleteAlertFull(std::vector<std::string> tags) const {
    if (!_isImplementDeleteAlert || tags.empty()) return;
    DeleteAlertSignal signal(std::move(tags));
    signal.DeleteAll = _deleteAll;
    _signals->Fire(signal);
}

}  // namespace Ombrel::Engine
