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

    /// With that many empty boxes.
    static DeliveryOrderData Blank(int id, int boxes) {
        DeliveryOrderData order{.Id = id, .State = std::vector(boxes, OrderState::Empty)};
        order.AfterReading();
        return order;
    }

    int Count() const { return static_cast<int>(State.size()); }
    bool Has(OrderState state) const { return std::ranges::find(State, state) != State.end(); }

    /// Brings all lists to the number of boxes, since a saved or a friend's town may have short ones.
    void AfterReading() {
        Required.resize(State.size());
        Loaded.resize(State.size());
        PrepareReward.resize(State.size());
        ShipReward.resize(State.size());
        HelpedFriendId.resize(State.size());
    }
};
RECORD(DeliveryOrderData, Id, Required, Loaded, PrepareReward, ShipReward, State, HelpedFriendId)

}  // namespace Ombrel::Engine
