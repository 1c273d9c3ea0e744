/*
 * Finds alerts by their tags through `_byTag`, an index kept beside the stored list. Registering
 * and removing an alert update both, and a replaced state has the index rebuilt. A search takes
 * the shortest list among the wanted tags and checks only those alerts.
 */
#include "state/engine/progress/alerts_model.h"

#include "core/engine/utility/lists.h"

namespace Ombrel::Engine {

SharedList<AlertDataItem> AlertsModel::GetAlerts(const Tags& tags) const {
    return Candidates(tags).Where([&](const AlertDataItem& alert) { return ContainsSublist(alert.Tags, tags); });
}

int AlertsModel::CountAlerts(const Tags& tags) const {
    const SharedList<AlertDataItem>& candidates = Candidates(tags);
    // With one tag the list is already the answer.
    if (tags.size() == 1) return static_cast<int>(candidates.size());
    const auto matches = [&](const auto& alert) { return ContainsSublist(alert->Tags, tags); };
    return static_cast<int>(std::ranges::count_if(candidates, matches));
}

bool AlertsModel::HasAlert(const Tags& tags) const {
    return std::ranges::any_of(Candidates(tags), [&](const auto& alert) {
        // Contained both ways: an alert tagged a and b does not count for a alone.
        return ContainsSublist(alert->Tags, tags) && ContainsSublist(tags, alert->Tags);
    });
}

std::shared_ptr<AlertDataItem> AlertsModel::RegisterAlert(Tags tags, int currentTime, bool deleteAfterRead) {
    auto alert = std::make_shared<AlertDataItem>(
        AlertDataItem{.Tags = std::move(tags), .Time = currentTime, .DeleteAfterRead = deleteAfterRead});
    Data().AlertsList.push_back(alert);
    Index(alert);
    SetKeyDirty(&Scheme::AlertsList);
    return alert;
}

void AlertsModel::MarkRead(AlertDataItem& alert) {
    // An alert already read asks for no push.
    if (!std::exchange(alert.IsReaded, true)) SetKeyDirty(&Scheme::AlertsList);
}

bool AlertsModel::RemoveAlert(const AlertDataItem& alert) {
    // The index goes first, while the stored list still owns the alert; otherwise the last removal
    // could destroy the tags being walked.
    for (const std::string& tag : alert.Tags) _byTag[tag].Remove(&alert);
    const bool wasThere = Data().AlertsList.Remove(&alert);
    SetKeyDirty(&Scheme::AlertsList);
    return wasThere;
}

void AlertsModel::OnDataReplaced() {
    // Without tags no search could reach it.
    std::erase_if(Data().AlertsList, [](const auto& alert) { return alert->Tags.empty(); });
    _byTag.clear();
    for (const auto& alert : Data().AlertsList) Index(alert);
}

void AlertsModel::Index(const std::shared_ptr<AlertDataItem>& alert) {
    for (const std::string& tag : alert->Tags) {
        SharedList<AlertDataItem>& tagged = _byTag[tag];
        // For the tags a, b, a the third step finds this alert last in a's list and skips it.
        const bool isRepeatedTag = !tagged.empty() && tagged.back() == alert;
        if (!isRepeatedTag) tagged.push_back(alert);
    }
}

const SharedList<AlertDataItem>& AlertsModel::Candidates(const Tags& tags) const {
    static const SharedList<AlertDataItem> none;
    const SharedList<AlertDataItem>* fewest = nullptr;
    for (const std::string& tag : tags) {
        const auto tagged = _byTag.find(tag);
        // No alert carries this tag, so none can carry them all.
        if (tagged == _byTag.end()) return none;
        if (!fewest || tagged->second.size() < fewest->size()) fewest = &tagged->second;
    }
    return fewest ? *fewest : none;
}

}  // namespace Ombrel::Engine
