// What the HUD asks of the friends feature. Where none is bound, there are no friends.
#pragma once

#include "kit/base/event.h"

namespace Ombrel::Engine {

class IFriendsManager {
public:
    virtual ~IFriendsManager() = default;

    /// Whether the `FriendsPrivateModel` holds the server's answer.
    virtual bool Ready() const = 0;

    Event<> OnUpdateState;
};

class IFacebookAdapter {
public:
    virtual ~IFacebookAdapter() = default;

    virtual bool IsLoggedIn() const = 0;
};

/// The digging for treasure in the towns of friends.
class IFriendsTreasureManager {
public:
    virtual ~IFriendsTreasureManager() = default;

    virtual int ToolPerFriend() const = 0;
    virtual int AvailableFreeTool(int ownerId) const = 0;

    Event<> OnDig;
};

}  // namespace Ombrel::Engine
