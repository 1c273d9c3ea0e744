#pragma once

#include <vector>

#include "core/engine/signals/values/order_state.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

enum class DeliveryActorState { Undefined, WaitForSend, InTravel, WaitWithRewards };

/// The order of one delivery truck. Each list has one entry for each box.
struct DeliveryOrderData {
    /// In `OrderManagerModel`; 0 for the bot friend's order.
    int Id = 0;
    ItemPairs Required;
    std::vector<bool> Loaded;
    /// What filling the box gives at once.
    std::vector<ItemPairs> PrepareReward;
    /// What the truck brings back for it.
    ItemPairs ShipReward;
    std::vector<OrderState> State;
    /// Who filled it; 0 for nobody.
    std::vector<int> HelpedFriendId;
};
RECORD(DeliveryOrderData, Id, Required, Loaded, PrepareReward, ShipReward, State, HelpedFriendId)

}  // namespace Ombrel::Engine
