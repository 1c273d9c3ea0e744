// The HUD, and texts that fly over it.
#pragma once

#include <string>
#include <vector>

#include "core/engine/signals/values/hud_state.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

class HudController;

struct SetHudStateSignal {
    Engine::HudState HudState;
    /// In seconds.
    float Delay = 0;
};

struct SetManualHudStateSignal : SetHudStateSignal {};

/// Asks for the shortest way on which something gets where the HUD leaves it free. All in screen pixels.
struct LeaveFreeSignal {
    Rect Place;
    /// No further sideways: there no column of buttons can reach it. Above 0 to the right.
    float Aside = 0;
    Vec2 Way;
};

struct IgnoreHideHudGroupSignal {
    bool IsIgnore = false;
    HudGroup Group{};
};

struct HudInitializedSignal {
    Ref<HudController> Controller;
};

struct AddButtonToHudSidebarSignal {
    Ref<SceneObject> Button;
    HudGroup Side{};
};

struct ShotFlyTextSignal {
    /// Of the text, which `Params` fill.
    std::string Key;
    Vec2 Position;
    /// Empty for the usual look.
    std::string Template;
    std::vector<std::string> Params;
};

struct ShopUnitRequireTextSignal {
    std::string Key;
    std::vector<std::string> Params;
};

struct SetCanvasSortOrderSignal {
    int SortOrder = 0;
};

}  // namespace Ombrel::Engine
