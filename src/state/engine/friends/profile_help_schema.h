#pragma once

#include <string>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// One request for help between friends.
struct ProfileHelpSchema {
    int RequestingUserId = 0;
    /// 0 until somebody has helped.
    int SendingUserId = 0;
    /// The unit that needs help, where it stands, and which of its places is meant.
    int InstanceId = 0;
    std::string LocationId;
    int Index = 0;
    Value::Map UnitData;
    /// The player has thrown this call away. The server knows nothing of it.
    bool IsDeclined = false;

    bool IsForSamePlace(const ProfileHelpSchema& other) const {
        return LocationId == other.LocationId && InstanceId == other.InstanceId && Index == other.Index;
    }
    bool IsSameRequest(const ProfileHelpSchema& other) const {
        return RequestingUserId == other.RequestingUserId && IsForSamePlace(other);
    }
    /// And not the next one from that place, which is for another crate or order.
    bool IsSameCall(const ProfileHelpSchema& other) const { return IsSameRequest(other) && UnitData == other.UnitData; }
    /// Whether the player is still to be told of it.
    bool IsCalling() const { return SendingUserId == 0 && !IsDeclined; }
};
RECORD(ProfileHelpSchema, RequestingUserId, SendingUserId, InstanceId, LocationId, Index, UnitData, IsDeclined)

}  // namespace Ombrel::Engine
