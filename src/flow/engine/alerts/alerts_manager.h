#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "state/engine/progress/alerts_model.h"

namespace Ombrel::Engine {

class TimeManager;
struct DeleteAlertSignal;
struct RegisterAlertSignal;

/// Keeps the alerts behind the badges that tell the player of something new. Features raise and remove them with
/// `RegisterAlertSignal` and `DeleteAlertSignal`; every change is announced.
///
/// A query finds the alerts that have all its tags, so one with fewer tags gathers many. A query that finds a single
/// alert and names all of that alert's tags READS it: it may now be deleted, and is at once if it was registered so.
class AlertsManager : public BaseAsyncBootable {
public:
    using Tags = AlertsModel::Tags;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// All three read, and still count an alert that they delete by reading it.
    SharedList<AlertDataItem> GetAlerts(const Tags& tags);
    int CountAlerts(const Tags& tags);
    bool HasAlert(const Tags& tags) { return CountAlerts(tags) > 0; }

private:
    void Register(const RegisterAlertSignal& request);
    void Delete(const DeleteAlertSignal& request);
    void Remove(const AlertDataItem& alert);

    Inject<AlertsModel> _model;
    Inject<TimeManager> _time;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
