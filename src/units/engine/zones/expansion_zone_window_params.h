#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// The price of the next zone. The window runs an action only when the player has all that it takes.
struct ExpansionZoneWindowParams : BaseWindowParams {
    static constexpr auto TicketId = "territory_ticket";
    static constexpr auto WindowName = "ExpansionZone/ExpansionZoneWindow";

    /// Coins and materials.
    ItemPairs CostData;
    int RequireCitizens = 0;
    /// Takes the price itself.
    std::function<void()> OnClickExpansionBttn;
    /// The window has taken the ticket.
    std::function<void()> OnClickExpansionByTicketBtn;
};
RECORD_DERIVED(ExpansionZoneWindowParams, BaseWindowParams, CostData, RequireCitizens)

}  // namespace Ombrel::Engine
