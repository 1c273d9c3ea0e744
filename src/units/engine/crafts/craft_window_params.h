// How the windows of workshops and of the foundry are asked for, and what the tutorial finds in them.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class BaseMakerUnitBehaviour;
class HoverComponent;

/// For "CraftWithStorageWindow", "CraftWindow" and "FoundryWindow", each with its own kind of behaviour.
struct CraftWindowParams : GuidedWindowParams {
    static constexpr auto CraftWindow = "CraftWindow";
    static constexpr auto CraftWithStorageWindow = "CraftWithStorageWindow";
    static constexpr auto FoundryWindow = "FoundryWindow";

    Ref<BaseMakerUnitBehaviour> CraftBehaviour;
};

class ICraftUnitWindow {
public:
    /// The player has started or collected something.
    Event<> ActionDone;

    /// Where a recipe is dropped, on the screen. A name chooses a child of that place.
    virtual Vec2 GetCraftColliderPosition(std::string_view childName) const = 0;
    /// Null for a recipe that is not in the strip.
    virtual HoverComponent* GetCraftHoverComponent(std::string_view itemId) const = 0;

protected:
    ~ICraftUnitWindow() = default;
};

}  // namespace Ombrel::Engine
