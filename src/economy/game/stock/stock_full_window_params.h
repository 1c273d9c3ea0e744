#pragma once

#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

/// Tells that a gain does not fit. Whoever refuses the gain opens it.
struct StockFullWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "StockFullWindow";

    StockFullWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }
};

}  // namespace Ombrel::Tuppet
