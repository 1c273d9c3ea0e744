/*
 * Replaces leaderboards by id and fires the event after the new data is in place.
 */
#include "state/engine/friends/tops_model.h"

namespace Ombrel::Engine {

void TopsModel::UpdateTopData(const std::string& topId, TopSchema data) {
    // Has to come before the change, which overwrites the entry.
    if (HasData(topId)) PreviousData.Tops.Set(topId, GetData(topId));
    ChangeTopData(topId, std::move(data));
}

void TopsModel::ChangeTopData(const std::string& topId, TopSchema data) {
    Data().Tops.Set(topId, std::move(data));
    OnTopDataUpdated.Fire(topId);
}

const Top* TopsModel::GetPreviousTop(std::string_view topId) {
    TopSchema* previous = PreviousData.Tops.Find(topId);
    if (!previous) return nullptr;
    // Sorts the kept rows themselves; players with equal points keep their order.
    std::ranges::stable_sort(previous->Top.Rows, std::greater(), &TopPlayer::Points);
    return &previous->Top;
}

}  // namespace Ombrel::Engine
