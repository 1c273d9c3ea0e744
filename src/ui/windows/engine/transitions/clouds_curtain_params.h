#pragma once

#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {

class GuestWindowBehaviour;

enum class CurtainDirection { RightToLeft, LeftToRight };
ENUM_NAMES(CurtainDirection, RightToLeft, LeftToRight)

/// The window's `WindowOpenedSignal` says that the screen is covered; it stays so until the window is asked to close.
struct CloudsCurtainParams : BaseWindowParams {
    static constexpr auto WindowName = "TransitionWindows/CurtainCloudsWindow";

    explicit CloudsCurtainParams(CurtainDirection direction = CurtainDirection::RightToLeft) : Direction(direction) {
        WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    }

    CurtainDirection Direction;
};
RECORD_DERIVED(CloudsCurtainParams, BaseWindowParams, Direction)

}  // namespace Ombrel::Engine
