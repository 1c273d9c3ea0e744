#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// What the next zone takes.
struct ExpansionZoneWindowParams : BaseWindowParams {
    static constexpr auto TicketId = "territory_ticket";
    static constexpr auto WindowName = "ExpansionZone/ExpansionZoneWindow";

    /// Coins and materials.
    ItemPairs CostData;
    int RequireCitizens = 0;
    /// Takes the price, which is the above or a ticket, and has the zone cleared.
    std::function<void(const ItemPairs& price)> Expand;
};
RECORD_DERIVED(ExpansionZoneWindowParams, BaseWindowParams, CostData, RequireCitizens)

}  // namespace Ombrel::Engine
