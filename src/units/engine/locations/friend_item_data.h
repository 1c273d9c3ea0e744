#pragma once

namespace Ombrel::Engine {

/// A player whose town can be visited.
struct FriendItemData {
    /// The user id; 0 is the bot friend.
    int Id = 0;
    std::string Name;
    int Level = 0;
    bool IsBot = false;
    std::string Avatar = {};
    /// The building for which the player comes, and on which the town opens; empty for its usual view.
    std::string LookAt = {};
};

}  // namespace Ombrel::Engine
