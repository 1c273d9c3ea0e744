#pragma once

#include <string>

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A request for goods, with its reward.
struct BaseOrder {
    /// Unique for the player, from `OrderManagerModel::GetNewId`.
    int Id = 0;
    /// The balance entry or preset from which it was made.
    int SchemeId = 0;
    /// "order", "citizenorder", "delivery" or "bigbuildingevents".
    std::string Type;
    /// The map unit that owns the order.
    int UnitInstanceId = 0;
    std::string LocationId;
    ItemPairs Required;
    ItemPairs Reward;
};
RECORD(BaseOrder, Id, SchemeId, Type, UnitInstanceId, LocationId, Required, Reward)

}  // namespace Ombrel::Engine
