#pragma once

#include "state/engine/orders/opened_order_private_item.h"

namespace Ombrel::Engine {

class Countdown;

/// The slot of an order that a character shows at a house.
struct CitizenOrderPrivateItem : OpenedOrderPrivateItem {
    CitizenOrderPrivateItem() = default;
    CitizenOrderPrivateItem(std::shared_ptr<Engine::BaseOrder> order, int createAt, int hold, std::string character,
                            int unitInstance)
        : OpenedOrderPrivateItem(std::move(order), createAt, hold),
          Character(std::move(character)),
          UnitInstance(unitInstance) {}

    std::string Character;
    /// The instance id of the house.
    int UnitInstance = 0;

    /// Not stored.
    std::shared_ptr<Countdown> Timer;
};
RECORD_DERIVED(CitizenOrderPrivateItem, OpenedOrderPrivateItem, Character, UnitInstance)

}  // namespace Ombrel::Engine
