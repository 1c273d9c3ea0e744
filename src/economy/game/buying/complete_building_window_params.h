#pragma once

#include "balance/game/units/unit_balance_config.h"
#include "economy/engine/buying/base_buy_item_windows.h"

namespace Ombrel::Tuppet {

/// A dialog for the materials that finish a building.
struct CompleteBuildingWindowParams : BuyItemDialogParams {
    static constexpr auto WindowName = "CompleteBuildingWindow";

    UnitBalanceConfig UnitConfig;
};

}  // namespace Ombrel::Tuppet
