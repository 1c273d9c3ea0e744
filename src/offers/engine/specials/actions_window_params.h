#pragma once

#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {

struct ActionPublicScheme;

/// Opens the window of the special offers.
struct ActionsWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "Actions/ActionsWindow";

    /// The action whose page is shown first; empty for the first page.
    std::string ActionToShowOnStart;
    /// Which actions have a page. Without it, those of the group `Preset`.
    std::function<bool(const ActionPublicScheme&)> PublicFilter;
    /// Whether the pages can be turned.
    bool IsInteractable = true;
};
RECORD_DERIVED(ActionsWindowParams, BaseWindowParams, ActionToShowOnStart, IsInteractable)

}  // namespace Ombrel::Engine
