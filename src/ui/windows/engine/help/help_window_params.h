#pragma once

#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {

/// For any of the help windows.
struct HelpWindowParams : BaseWindowParams {
    static constexpr auto HelpWindow = "Help/HelpWindow";
    static constexpr auto PaginatedHelpWindow = "Help/PaginatedHelpWindow";
    static constexpr auto TutorialHelpWindow = "Help/TutorialHelpWindow";

    explicit HelpWindowParams(std::string key = {}) : Key(std::move(key)) {}

    /// An entry of the balance's "onboarding".
    std::string Key;
};
RECORD_DERIVED(HelpWindowParams, BaseWindowParams, Key)

}  // namespace Ombrel::Engine
