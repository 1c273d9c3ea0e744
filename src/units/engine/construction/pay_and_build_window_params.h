#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

/// Asks for the price of a unit's next state.
struct PayAndBuildWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "PayAndBuildWindow";

    Engine::UnitData UnitData;
    /// Once it is gone, nothing is taken and nothing is called.
    Ref<BaseUnitBehaviour> Payee;
    /// The price has been taken.
    std::function<void()> Callback;
};

}  // namespace Ombrel::Engine
