/*
 * Keeps a short history of activations for each booster and works out up to when one of them
 * counts. Activate appends the given times and Deactivate writes an end into the newest activation
 * that has none, so the order of the vector is what tells new from old. Both mark the boosters key
 * after their change.
 */
#include "state/engine/progress/boosters_model.h"

namespace Ombrel::Engine {

int BoosterTimestamps::NaturalEnd(int duration) const {
    // Summed in 64 bits, so that large times cannot overflow before the clamp. Negative parts
    // count as 0, so the end is not before ActivateTime, as std::clamp below requires.
    return ClampToInt(std::int64_t{ActivateTime} + std::max(duration, 0) + std::max(AddedTime, 0));
}

int BoosterTimestamps::GetClampedDurationDeactivatedTime(int currentTime, int duration) const {
    // With ActivateTime 100, a duration of 60 and AddedTime 20 the bounds are 100 and 180, so a
    // present of 250 gives 180.
    return DeactivateTime.value_or(std::clamp(currentTime, ActivateTime, NaturalEnd(duration)));
}

std::string BoosterTimestamps::ToText() const {
    return Format("[ActivateTime: {0}, DectivateTime: {1}]", ActivateTime,
                  DeactivateTime ? std::to_string(*DeactivateTime) : "");
}

const BoosterTimestamps* BoosterScheme::LatestUnended() const {
    const auto found =
        std::find_if(ActivatedTimes.rbegin(), ActivatedTimes.rend(), [](auto& times) { return !times.DeactivateTime; });
    return found == ActivatedTimes.rend() ? nullptr : &*found;
}

void BoostersModel::Activate(std::string itemId, std::string_view boosterId, BoosterTimestamps timestamps) {
    Data().Boosters.TryAdd(boosterId, {.ItemId = std::move(itemId)});
    std::vector<BoosterTimestamps>& times = Data().Boosters.At(boosterId).ActivatedTimes;
    if (times.size() >= KeptActivations) times.erase(times.begin());
    times.push_back(timestamps);
    SetKeyDirty(&Scheme::Boosters);
}

void BoostersModel::Deactivate(std::string_view boosterId, int time) {
    BoosterScheme& record = Data().Boosters.At(boosterId);
    std::vector<BoosterTimestamps>& times = record.ActivatedTimes;
    if (times.empty()) throw std::logic_error(Format("The booster {0} was never activated", boosterId));
    const BoosterTimestamps* latest = record.LatestUnended();
    if (!latest) return;
    // The pointer found is const, so its offset picks the same element in the mutable vector.
    times[latest - times.data()].DeactivateTime = time;
    SetKeyDirty(&Scheme::Boosters);
}

}  // namespace Ombrel::Engine
