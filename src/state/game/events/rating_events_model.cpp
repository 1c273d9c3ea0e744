#include "state/game/events/rating_events_model.h"

#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {

void RatingEventScheme::AfterReading() {
    if (!_nestedRoom) return;
    RoomId = std::move(_nestedRoom->RoomId);
    PrevPlayers = std::move(_nestedRoom->PrevPlayers);
    _nestedRoom.reset();
}

void RatingEventsModel::SetRoomId(int id, int eventId, std::string roomId) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) record->RoomId = std::move(roomId);
}

void RatingEventsModel::SetQualified(int id, int eventId) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) record->GotQualify = true;
}

void RatingEventsModel::SetViewedInfo(int id, int eventId, std::vector<int> userIds) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) record->PrevPlayers = std::move(userIds);
}

void RatingEventsModel::SetPushedPoints(int id, int eventId, int count) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) record->PushedPoints = count;
}

void RatingEventsModel::AddPushedPoints(int id, int eventId, int count) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) AddTo(record->PushedPoints, count);
}

int RatingEventsModel::GetViewedPoints(int id, int eventId) const {
    const RatingEventScheme* record = Find(id, eventId);
    return record ? record->ViewedPoints : 0;
}

void RatingEventsModel::SetViewedPoints(int id, int eventId, int count) {
    if (RatingEventScheme* record = FindToChange(id, eventId)) record->ViewedPoints = count;
}

ItemPairs RatingEventsModel::TakePrize(int id, ItemPairs prize) {
    ItemPairs& paid = GetScheme(id).PaidPrize;
    const auto before = ToDictionary(paid);
    for (auto& [item, count] : prize) count -= before.GetOr(item);
    std::erase_if(prize, [](const ItemPair& entry) { return entry.second <= 0; });
    paid.insert(paid.end(), prize.begin(), prize.end());
    return prize;
}

}  // namespace Ombrel::Tuppet
