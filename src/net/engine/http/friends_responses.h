// The server's replies to "friends/get", "friends/possible" and "friends/location".
#pragma once

#include <vector>

#include "kit/base/date_time.h"
#include "state/engine/friends/friends_schema.h"
#include "state/engine/friends/profile_help_schema.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Engine {

struct FriendsHttpResponse {
    FriendsSchema Friends;
    std::vector<ProfileSchema> Profiles;
    /// The open requests, a list for each friend.
    std::vector<std::vector<ProfileHelpSchema>> Help;

    /// All of `Help` in one list.
    std::vector<ProfileHelpSchema> HelpCollection() const {
        std::vector<ProfileHelpSchema> all;
        for (const auto& ofOneFriend : Help) all.insert(all.end(), ofOneFriend.begin(), ofOneFriend.end());
        return all;
    }
};
RECORD(FriendsHttpResponse, Friends, Profiles, Help)

struct PossibleFriendsHttpResponse {
    DateTime PossibleTime;
    std::vector<ProfileSchema> Possible;
};
RECORD(PossibleFriendsHttpResponse, PossibleTime, Possible)

/// A friend's town, in the stored form of the models "grid" and "units".
struct LocationHttpResponce {
    Value Grid;
    Value Units;
};
RECORD(LocationHttpResponce, Grid, Units)

}  // namespace Ombrel::Engine
