#pragma once

#include "balance/game/events/big_building_event_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/date_time.h"
#include "state/game/events/big_building_event_model.h"

namespace Ombrel::Tuppet {

struct BigBuildingEventWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view prefab) {
        return Format("BigBuilding/{0}MainBuildingEventWindow", prefab);
    }
    /// Of the shop to which it leads.
    static std::string ShopWindowName(std::string_view prefab) {
        return Format("BigBuilding/{0}BuildingShopWindow", prefab);
    }

    BigBuildingEventPublicScheme PublicScheme;
    DateTime EndDate;
    /// Its orders are those of the player's state, and change as they are filled.
    BigBuildingEventScheme Data;
    bool FirstTimeOpened = false;
};

}  // namespace Ombrel::Tuppet
