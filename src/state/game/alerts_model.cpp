/*
 * Keeps the alerts in one list and finds them by their tags: GetAlerts asks for part of an alert's
 * tags, HasAlert for the full set in whatever order. Registering and removing mark the list as
 * changed.
 */
#include "state/game/alerts_model.h"

#include "core/engine/utility/lists.h"

namespace Ombrel::Tuppet {

SharedList<AlertDataItem> AlertsModel::GetAlerts(const Tags& tags) const {
    // No tags match nothing here, rather than every alert.
    if (tags.empty()) return {};
    return Data().AlertsList.Where([&](const AlertDataItem& alert) { return ContainsSublist(alert.Tags, tags); });
}

bool AlertsModel::HasAlert(const Tags& tags) const {
    return std::ranges::any_of(Data().AlertsList, [&](const auto& alert) { return IsReshuffle(alert->Tags, tags); });
}

std::shared_ptr<AlertDataItem> AlertsModel::RegisterAlert(Tags tags, int currentTime, bool deleteAfterRead) {
    auto alert = std::make_shared<AlertDataItem>(
        AlertDataItem{.Tags = std::move(tags), .Time = currentTime, .DeleteAfterRead = deleteAfterRead});
    // The list and the caller share this object, so a change through the result reaches the stored
    // alert too.
    Data().AlertsList.push_back(alert);
    SetKeyDirty(&Scheme::AlertsList);
    return alert;
}

bool AlertsModel::RemoveAlert(const AlertDataItem& alert) {
    const bool wasThere = Data().AlertsList.Remove(&alert);
    SetKeyDirty(&Scheme::AlertsList);
    return wasThere;
}

}  // namespace Ombrel::Tuppet
