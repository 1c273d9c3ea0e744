#pragma once

#include "core/engine/utility/item_pairs.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Tuppet {

struct RoomMember : ProfileSchema {
    int Points = 0;
    /// The place at the player's last look at the room. The server does not know it.
    int PrevPlace = 0;
};
RECORD_DERIVED(RoomMember, ProfileSchema, Points)

/// The room of a competition at one moment.
class RatingRoom {
public:
    struct Relation {
        int Points = 0;
        int UserId = 0;
    };

    /// The most points first. Equal ones keep the server's order.
    const std::vector<RoomMember>& GetProfiles() const { return _profiles; }
    std::vector<RoomMember>& GetProfiles() { return _profiles; }

    void AfterReading();

private:
    std::vector<Relation> _relations;
    std::vector<RoomMember> _profiles;

    RECORD_FRIEND(RatingRoom);
};
RECORD(RatingRoom::Relation, Points, UserId)
RECORD(RatingRoom, (_relations, "relations"), (_profiles, "profiles"))

/// What the server says of the end of a competition.
struct RatingReward {
    /// A reward template.
    std::string Rewards;
    /// From 1; 0 while there is no result.
    int Place = 0;
};
RECORD(RatingReward, Rewards, Place)

}  // namespace Ombrel::Tuppet
