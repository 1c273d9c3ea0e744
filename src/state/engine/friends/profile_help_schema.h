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

    bool IsForSamePlace(const ProfileHelpSchema& other) const {
        return LocationId == other.LocationId && InstanceId == other.InstanceId && Index == other.Index;
    }
    bool IsSameRequest(const ProfileHelpSchema& other) const {
        return RequestingUserId == other.RequestingUserId && IsForSamePlace(other);
    }
};
RECORD(ProfileHelpSchema, RequestingUserId, SendingUserId, InstanceId, LocationId, Index, UnitData)

}  // namespace Ombrel::Engine
