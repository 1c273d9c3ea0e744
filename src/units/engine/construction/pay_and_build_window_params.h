#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

/// Shows the price of a unit's next state.
struct PayAndBuildWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PayAndBuildWindow";

    Engine::UnitData UnitData;
    ItemPairs Price;
    Ref<BaseUnitBehaviour> Builder;
    /// Takes the price and builds, or says no. Only as long as there is a builder.
    std::function<bool(const Deed& buildLater)> Build;
};

}  // namespace Ombrel::Engine
