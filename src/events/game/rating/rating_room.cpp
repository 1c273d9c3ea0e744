/*
 * Joins the points from the relations to the profiles after a room is read, so that GetProfiles
 * gives the members in the order of their places.
 */
#include "events/game/rating/rating_room.h"

#include "kit/base/log.h"

namespace Ombrel::Tuppet {

void RatingRoom::AfterReading() {
    if (_relations.empty() || _profiles.empty()) return;

    // The first relation of a user counts.
    std::map<int, int> points;
    for (const Relation& relation : _relations) points.try_emplace(relation.UserId, relation.Points);
    if (points.size() < _profiles.size())
        Log::Warning("EventInfo: Possible wrong data. relations.Length < profiles.Length");

    // Members without a relation leave here, so `at` below finds the rest.
    std::erase_if(_profiles, [&](const RoomMember& member) { return !points.contains(member.UserId); });
    for (RoomMember& member : _profiles) member.Points = points.at(member.UserId);
    std::ranges::stable_sort(_profiles, std::greater(), &RoomMember::Points);
}

}  // namespace Ombrel::Tuppet
