/*
 * Keeps the room, the points and the paid prize of each rating run. The setters do nothing for a
 * run without a record, while TakePrize goes by id and gives only what is still owed.
 */
#include "state/game/events/rating_events_model.h"

#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {

void RatingEventScheme::AfterReading() {
    // Only a save with the nested room has anything to move. It replaces the record's own fields
    // and is then dropped, so a second call changes nothing.
    if (!_nestedRoom) return;
    RoomId = std::move(_nestedRoom->RoomId);
    PrevPlayers = std::move(_nestedRoom->PrevPlayers);
    _nestedRoom.reset();
}

void RatingEventsModel::SetRoomId(RunningEvent run, std::string roomId) {
    if (RatingEventScheme* record = FindToChange(run)) record->RoomId = std::move(roomId);
}

void RatingEventsModel::SetQualified(RunningEvent run) {
    if (RatingEventScheme* record = FindToChange(run)) record->GotQualify = true;
}

void RatingEventsModel::SetViewedInfo(RunningEvent run, std::vector<int> userIds) {
    if (RatingEventScheme* record = FindToChange(run)) record->PrevPlayers = std::move(userIds);
}

void RatingEventsModel::SetPushedPoints(RunningEvent run, int count) {
    if (RatingEventScheme* record = FindToChange(run)) record->PushedPoints = count;
}

void RatingEventsModel::AddPushedPoints(RunningEvent run, int count) {
    if (RatingEventScheme* record = FindToChange(run)) AddTo(record->PushedPoints, count);
}

int RatingEventsModel::GetViewedPoints(RunningEvent run) const {
    const RatingEventScheme* record = Find(run);
    return record ? record->ViewedPoints : 0;
}

void RatingEventsModel::SetViewedPoints(RunningEvent run, int count) {
    if (RatingEventScheme* record = FindToChange(run)) record->ViewedPoints = count;
}

ItemPairs RatingEventsModel::TakePrize(int id, ItemPairs prize) {
    ItemPairs& paid = GetScheme(id).PaidPrize;
    const auto before = ToDictionary(paid);
    // With 4 of an item paid before and a prize of 10, 6 are left to give.
    for (auto& [item, count] : prize) count -= before.GetOr(item);
    // Drops what was already paid in full, so no zero or negative count is given or noted.
    std::erase_if(prize, [](const ItemPair& entry) { return entry.second <= 0; });
    // Appended, not merged: an item paid in two parts has two entries here.
    paid.insert(paid.end(), prize.begin(), prize.end());
    return prize;
}

}  // namespace Ombrel::Tuppet
