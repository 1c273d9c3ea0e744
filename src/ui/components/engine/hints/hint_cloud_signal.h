#pragma once

#include "kit/base/wiring/ref.h"
#include "ui/components/engine/hints/hint_params.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

/// Asks for a bubble that explains what the player has tapped:
///
///     _signals->Fire(HintCloudSignal{"HorizontalTextHint", TextHintParam{.SpawnPosition = top, .Text = "why"},
///                                    Object().Id()});
struct HintCloudSignal {
    /// A template below "Windows/Hints".
    std::string HintCloudId;
    HintParam Param;
    /// The id of the tapped object, whose second tap closes the hint; 0 for none.
    int InstanceTargetId = 0;
    /// The hint moves, fades and goes with this object. Without one it hangs below the HUD.
    Ref<SceneObject> CustomParent;
    /// Whether it is about a window. Both kinds hang below the HUD, on a plane over the windows.
    bool IsGuiHint = false;
    /// The next touch closes it as it begins, and not as it ends.
    bool CloseOnStartTouch = false;
};

}  // namespace Ombrel::Engine
