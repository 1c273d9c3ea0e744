// What tells the game's server from anybody else who answers at its address: a proxy, an expired tunnel, the sign-in
// page of a hotel. None of them may cost the player a town, whatever status and page they send.
#pragma once

#include <string_view>

#include "kit/device/network/http_client.h"

namespace Ombrel::Engine {

/// A member of the server's refusals that says true. What the player cannot undo needs such a word; a status is not
/// enough.
struct ServerWord {
    std::string_view Member;
    /// The reason by which earlier servers say the same.
    std::string_view FormerReason;

    bool IsIn(const HttpReply& reply) const;
};

inline constexpr ServerWord AccountDeleted{"isDeleted", "This account was deleted"};
/// Another device plays the town by now.
inline constexpr ServerWord TownTaken{"isTaken", "This town is played on another device"};
inline constexpr ServerWord AccountUnknown{"isUnknown", "Unknown account or wrong password"};
/// Too many towns were founded today at the address from which this player comes.
inline constexpr ServerWord FullForToday{"isFullForToday", "Too many new accounts for today"};
/// The other town of a choice is no longer tied to the login by which it was found.
inline constexpr ServerWord TownUntied{"isUntied", "This is not your account"};
/// The token of a social id is no longer valid.
inline constexpr ServerWord SignInRevoked{"isRevoked", "This token is not valid"};

/// The server sends a JSON object or nothing, and never a page or a sentence.
bool IsPage(const HttpReply& reply);

/// All that the game asks for comes as a JSON object, with `member` where the request names one. A good status with
/// anything else is a stranger's, and becomes a failure.
HttpReply RefuseStranger(HttpReply reply, std::string_view member);

}  // namespace Ombrel::Engine
