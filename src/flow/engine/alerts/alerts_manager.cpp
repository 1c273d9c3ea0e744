/*
 * Turns alert signals into changes of the alerts model and announces those that take effect.
 * Requests to register and delete arrive over the signal bus once InitializeAsync has subscribed,
 * while queries are direct calls that may themselves change the model. Removals from both sides
 * meet in Remove.
 */
#include "flow/engine/alerts/alerts_manager.h"

#include "core/engine/signals/alert_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "net/engine/sync/sync_manager.h"

namespace Ombrel::Engine {

BootDependencies AlertsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> AlertsManager::InitializeAsync() {
    _subscriptions += _signals->On<RegisterAlertSignal>([this](auto& request) { Register(request); });
    _subscriptions += _signals->On<DeleteAlertSignal>([this](auto& request) { Delete(request); });
    return {};
}

SharedList<AlertDataItem> AlertsManager::GetAlerts(const Tags& tags) {
    const SharedList<AlertDataItem> alerts = _model->GetAlerts(tags);
    // Reading needs a lone match whose tags are all in the query. A query for {a} that finds an
    // alert tagged {a, b} leaves it unread; a query for {a, b} reads it.
    if (alerts.size() != 1 || !ContainsSublist(tags, alerts.front()->Tags)) return alerts;

    _model->MarkRead(*alerts.front());
    if (alerts.front()->DeleteAfterRead) Remove(*alerts.front());
    return alerts;
}

int AlertsManager::CountAlerts(const Tags& tags) {
    const int count = _model->CountAlerts(tags);
    // Called for its effect of reading. The count was taken before, so an alert deleted here still
    // counts as 1.
    if (count == 1) GetAlerts(tags);
    return count;
}

void AlertsManager::Register(const RegisterAlertSignal& request) {
    // A request without tags or for an alert already there ends silently, with no announcement.
    if (request.Tags.empty() || _model->HasAlert(request.Tags)) return;
    _model->RegisterAlert(request.Tags, _time->CurrentTime(), request.DeleteAfterRead);
    _signals->Fire(AlertRegistredSignal(request.Tags));
}

void AlertsManager::Delete(const DeleteAlertSignal& request) {
    const SharedList<AlertDataItem> alerts = _model->GetAlerts(request.Tags);
    for (const auto& alert : alerts | std::views::reverse) {
        if (alert->IsReaded || request.DeleteAll) Remove(*alert);
    }
}

void AlertsManager::Remove(const AlertDataItem& alert) {
    // A badge that hears of one removal may read and remove the next alert itself.
    if (_model->RemoveAlert(alert)) _signals->Fire(AlertDeletedSignal(alert.Tags));
}

}  // namespace Ombrel::Engine
