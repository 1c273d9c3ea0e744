// How the windows of the lucky wheel and of the cinema are asked for.
#pragma once

#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {
class BaseUnitBehaviour;
}

namespace Ombrel::Tuppet {

/// For "FortuneWheelWindow" and "CinemaWindow".
struct AttractionWindowParams : BaseWindowParams {
    static constexpr auto FortuneWheelWindow = "FortuneWheelWindow";
    static constexpr auto CinemaWindow = "CinemaWindow";

    /// The unit's "LuckyWheel" or "Cinema".
    Ref<BaseUnitBehaviour> UnitBehaviour;
    bool TutorialMode = false;
};

}  // namespace Ombrel::Tuppet
