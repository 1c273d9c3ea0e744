/*
 * Names the window to open, as a pop-up, when money runs short, and tells it which currency is
 * missing. That is `bucks` unless the sender sets another.
 */
#pragma once

#include "economy/engine/buying/bank_window_params.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

struct NotEnoughMoneyWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "NotEnoughMoneyWindow";

    NotEnoughMoneyWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    /// The currency that is short.
    Engine::PageContentType PageContentType = Engine::PageContentType::bucks;
};
RECORD_DERIVED(NotEnoughMoneyWindowParams, BaseWindowParams, PageContentType)

}  // namespace Ombrel::Tuppet
