#include "state/game/alerts_model.h"

namespace Ombrel::Tuppet {
namespace {

bool HasAllTags(const AlertDataItem& alert, const AlertsModel::Tags& tags) {
    return std::ranges::all_of(tags, [&](const std::string& tag) { return std::ranges::count(alert.Tags, tag) > 0; });
}

}  // namespace

SharedList<AlertDataItem> AlertsModel::GetAlerts(const Tags& tags) const {
    if (tags.empty()) return {};
    return Data().AlertsList.Where([&](const AlertDataItem& alert) { return HasAllTags(alert, tags); });
}

bool AlertsModel::HasAlert(const Tags& tags) const {
    return std::ranges::any_of(Data().AlertsList, [&](const auto& alert) {
        return alert->Tags.size() == tags.size() && HasAllTags(*alert, tags);
    });
}

std::shared_ptr<AlertDataItem> AlertsModel::RegisterAlert(Tags tags, int currentTime, bool deleteAfterRead) {
    auto alert = std::make_shared<AlertDataItem>(
        AlertDataItem{.Tags = std::move(tags), .Time = currentTime, .DeleteAfterRead = deleteAfterRead});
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
