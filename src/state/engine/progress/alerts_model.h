#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

struct AlertDataItem {
    /// A feature's tag, then finer ones.
    std::vector<std::string> Tags;
    int Time = 0;
    bool IsReaded = false;
    bool DeleteAfterRead = false;
};
RECORD(AlertDataItem, Tags, Time, IsReaded, DeleteAfterRead)

struct AlertsScheme {
    SharedList<AlertDataItem> AlertsList;
};
RECORD(AlertsScheme, AlertsList)

/// The marks on buttons that tell the player of something new, in the order in which they came.
class AlertsModel : public BaseRuntimeModel<AlertsScheme> {
public:
    using Tags = std::vector<std::string>;

    std::string_view DataName() const override { return "alerts"; }

    /// The alerts that have all these tags, and maybe more. No tags find nothing.
    SharedList<AlertDataItem> GetAlerts(const Tags& tags) const;
    int CountAlerts(const Tags& tags) const;

    /// Whether an alert has just these tags, in any order.
    bool HasAlert(const Tags& tags) const;

    /// Adds an unread alert, also when there is one with the same tags.
    std::shared_ptr<AlertDataItem> RegisterAlert(Tags tags, int currentTime, bool deleteAfterRead);

    void MarkRead(AlertDataItem& alert);

    /// Tells whether it was there.
    bool RemoveAlert(const AlertDataItem& alert);

private:
    /// Also drops the alerts without tags, which nothing could ever find or remove.
    void OnDataReplaced() override;
    void Index(const std::shared_ptr<AlertDataItem>& alert);

    /// The alerts with the rarest of these tags: all that have the others too are among them.
    const SharedList<AlertDataItem>& Candidates(const Tags& tags) const;

    std::unordered_map<std::string, SharedList<AlertDataItem>> _byTag;
};

}  // namespace Ombrel::Engine
