#pragma once

#include <vector>

#include "kit/base/date_time.h"
#include "state/engine/friends/profile_help_schema.h"

namespace Ombrel::Engine {

struct FriendGiftSchema {
    /// The other player.
    int UserId = 0;
    DateTime Date;

    std::string ToText() const { return Format("[Id: {0}, Date: {1}]", UserId, Date.ToText()); }
};
RECORD(FriendGiftSchema, UserId, Date)

/// The player's social side, as the server sends it. The numbers in the lists are user ids.
struct FriendsSchema {
    std::vector<int> Friends;
    /// Requests to the player, and from the player.
    std::vector<int> In;
    std::vector<int> Out;
    /// Suggested players, and when they were suggested.
    std::vector<int> Possible;
    DateTime PossibleTime;
    /// The gifts sent in this period, how many more may be sent, and when that allowance was renewed.
    std::vector<FriendGiftSchema> GiftsSent;
    int GiftsAmount = 0;
    DateTime GiftsTime;
    /// Received and not taken yet.
    std::vector<FriendGiftSchema> Gifts;
    /// The player's own requests.
    std::vector<ProfileHelpSchema> Help;

    // What the server has done for the player, for a game that has missed an answer.

    /// The last request of each place whose goods were taken in.
    std::vector<ProfileHelpSchema> HelpReceived;
    /// Since the account was made.
    int GiftsTaken = 0;
    int HelpsGiven = 0;
};
RECORD(FriendsSchema, Friends, In, Out, Possible, GiftsSent, PossibleTime, (GiftsAmount, "GiftsAmount", ReadOnly),
       GiftsTime, Gifts, Help, (HelpReceived, "HelpReceived", ReadOnly), (GiftsTaken, "GiftsTaken", ReadOnly),
       (HelpsGiven, "HelpsGiven", ReadOnly))

}  // namespace Ombrel::Engine
