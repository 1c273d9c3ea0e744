#pragma once

#include <string>
#include <vector>

#include "core/engine/utility/flags.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

enum class HudGroup {
    None = 0,
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
    TopLeft = 16,
    Soft = 32,
    Hard = 64,
    BottomLeft = 128,
    BottomRight = 256,
    BottomRightSecond = 512,
    CitizensGroup = 1024,
    ExpirienceGroup = 2048,
    RightSecond = 4096,
    All = -1,
};
FLAG_OPERATORS(HudGroup)
ENUM_NAMES(HudGroup, None, Top, Bottom, Left, Right, TopLeft, Soft, Hard, BottomLeft, BottomRight, BottomRightSecond,
           CitizensGroup, ExpirienceGroup, RightSecond, All)

/// What the HUD is asked to show.
struct HudState {
    HudGroup EnabledGroup = HudGroup::None;
    /// Elements that stay visible inside a group that hides.
    std::vector<std::string> EnabledElements;
    /// Leaves the other groups as they are instead of hiding them.
    bool IsBlockHideAnother = false;
};
RECORD_KEYS(HudState, (EnabledGroup, "enabledGroup"), (EnabledElements, "enabledElements"),
            (IsBlockHideAnother, "isBlockHideAnother"))

}  // namespace Ombrel::Engine
