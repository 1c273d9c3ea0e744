#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Tuppet {

int RenovationEventsModel::CurrentStepsCount(RunningEvent run) const {
    const RenovationEventScheme* record = Find(run);
    return record ? static_cast<int>(record->CurrentSteps.size()) : 0;
}

int RenovationEventsModel::CompletedSteps(RunningEvent run) const {
    const RenovationEventScheme* record = Find(run);
    return record ? static_cast<int>(record->CompletedSteps.size()) : 0;
}

void RenovationEventsModel::OpenStep(RunningEvent run, int stepId) {
    if (RenovationEventScheme* record = FindToChange(run)) record->CurrentSteps.push_back(stepId);
}

void RenovationEventsModel::CompleteStep(RunningEvent run, int stepId, int variant, std::vector<bool> purchasedSkins) {
    RenovationEventScheme* record = FindToChange(run);
    if (!record) return;
    if (!record->CompletedSteps.TryAdd(stepId, {variant, std::move(purchasedSkins)}))
        throw std::logic_error(Format("The renovation step {0} is completed already", stepId));

    const auto open = std::ranges::find(record->CurrentSteps, stepId);
    if (open != record->CurrentSteps.end()) record->CurrentSteps.erase(open);
}

void RenovationEventsModel::ChangeSkin(RunningEvent run, int stepId, int variant,
                                       const std::vector<bool>& defaultPurchasedSkins) {
    RenovationEventScheme* record = FindToChange(run);
    if (!record) return;

    // The balance may have given the step more skins since it was completed.
    std::vector<bool> owned = record->CompletedSteps.GetOr(stepId).PurchasedSkins;
    while (owned.size() < defaultPurchasedSkins.size()) owned.push_back(defaultPurchasedSkins[owned.size()]);

    owned.at(variant) = true;
    record->CompletedSteps.Set(stepId, {variant, std::move(owned)});
}

}  // namespace Ombrel::Tuppet
