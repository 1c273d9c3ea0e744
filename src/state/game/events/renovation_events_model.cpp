/*
 * Follows the steps of a renovation in the record of each run. A step is opened, then completed
 * with a chosen skin, which moves it from the open steps to the completed ones; later its skin can
 * be changed. BoughtSkins gathers the bought skins from the records of all runs, and
 * KeepBoughtSkins stores that result in one of them.
 */
#include "state/game/events/renovation_events_model.h"

#include "core/engine/utility/lists.h"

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
    // The skin chosen at completion came with the step, so BoughtSkins leaves it out although it
    // is owned.
    record->CompletedSteps.At(stepId).FreeSkin = variant;

    // The step need not be among the open ones, and erasing at the end would be undefined.
    const auto open = std::ranges::find(record->CurrentSteps, stepId);
    if (open != record->CurrentSteps.end()) record->CurrentSteps.erase(open);
}

void RenovationEventsModel::ChangeSkin(RunningEvent run, int stepId, int variant,
                                       const std::vector<bool>& defaultPurchasedSkins) {
    RenovationEventScheme* record = FindToChange(run);
    if (!record) return;

    // The balance may have given the step more skins since it was completed.
    RenovationStepScheme step = record->CompletedSteps.GetOr(stepId);
    // Only the missing tail is filled, so what is owned stays: with two entries and four defaults,
    // just indexes 2 and 3 are copied.
    std::vector<bool>& owned = step.PurchasedSkins;
    while (owned.size() < defaultPurchasedSkins.size()) owned.push_back(defaultPurchasedSkins[owned.size()]);

    // An index out of range throws here, before the changed copy is stored, so the completed step
    // stays as it was.
    owned.at(variant) = true;
    step.Variant = variant;
    record->CompletedSteps.Set(stepId, std::move(step));
}

OrderedMap<int, std::vector<int>> RenovationEventsModel::BoughtSkins() const {
    OrderedMap<int, std::vector<int>> bought;
    const auto add = [&bought](int step, int skin) {
        // The same skin can turn up in several runs, and in a kept list as well; it is listed
        // once.
        if (!Engine::Contains(bought[step], skin)) bought[step].push_back(skin);
    };
    for (const auto& [id, record] : Data().Events) {
        for (const auto& [step, skins] : record->BoughtSkins)
            for (const int skin : skins) add(step, skin);
        // With skins 0 and 1 owned and 0 the free one, only 1 counts as bought.
        for (const auto& [step, done] : record->CompletedSteps)
            for (int skin = 0; skin < std::ssize(done.PurchasedSkins); ++skin)
                if (done.PurchasedSkins[skin] && skin != done.FreeSkin) add(step, skin);
    }
    return bought;
}

void RenovationEventsModel::KeepBoughtSkins(RunningEvent run) {
    // The new map is complete before it is assigned, so this record's old list is still read and
    // carried over.
    if (RenovationEventScheme* record = FindToChange(run)) record->BoughtSkins = BoughtSkins();
}

}  // namespace Ombrel::Tuppet
