// What the HUD and the buildings ask of the friends feature. Where none is bound, there are no friends.
#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

class IFriendsManager {
public:
    virtual ~IFriendsManager() = default;

    /// Whether the `FriendsPrivateModel` holds the server's answer.
    virtual bool Ready() const = 0;
    virtual bool IsFriendInFriends(int userId) const = 0;

    Event<> OnUpdateState;
};

struct ProfileHelpSchema;

/// The talk with the server about crates that friends fill. It is bound together with the `IFriendsManager`.
class IFriendsHelpRequests {
public:
    /// Comes exactly once, and with false also for a lost connection or a time-out.
    using Answer = std::function<void(bool isAccepted)>;

    virtual ~IFriendsHelpRequests() = default;

    /// The player asks, takes the request back, and takes in what a friend has sent.
    virtual void RequestHelp(const ProfileHelpSchema& request, Answer answer) = 0;
    virtual void RejectHelp(const ProfileHelpSchema& request) = 0;
    virtual void ReceiveHelp(const ProfileHelpSchema& request, Answer answer) = 0;
    /// The player answers a friend's request.
    virtual void SendHelp(const ProfileHelpSchema& request, Answer answer) = 0;
};

/// The digging for treasure in the towns of friends.
class IFriendsTreasureManager {
public:
    virtual ~IFriendsTreasureManager() = default;

    virtual int ToolPerFriend() const = 0;
    virtual int AvailableFreeTool(int ownerId) const = 0;
    bool HasFreeTool(int ownerId) const { return AvailableFreeTool(ownerId) > 0; }
    /// Those in the warehouse.
    virtual int OwnTools() const = 0;
    /// A free one, or one from the warehouse.
    virtual bool HasTool(int ownerId) const = 0;

    virtual bool CanDig(int ownerId, Vec2Int cell) const = 0;
    /// The open ones, with the digs that each still takes. They go at midnight.
    virtual OrderedMap<Vec2Int, int> GetChests(int ownerId) const = 0;
    /// Uses a tool up, and names the reward template of what was found.
    virtual std::string Dig(int ownerId, Vec2Int cell) = 0;

    Event<> OnDig;
};

}  // namespace Ombrel::Engine
