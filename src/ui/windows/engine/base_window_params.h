#pragma once

#include <functional>
#include <optional>

#include "kit/base/ref.h"
#include "kit/base/type_id.h"
#include "kit/base/value.h"
#include "ui/components/engine/hud_state.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

/// What a click beside a window does.
enum class WindowMissClickEffect { None = 0, Block = 1, CloseWindow = 2 };
FLAG_OPERATORS(WindowMissClickEffect)

/// How a window is to be opened; what is left empty is the window's own choice. One that needs data derives from it.
struct BaseWindowParams {
    virtual ~BaseWindowParams() = default;

    TypeId WindowBehaviourType = nullptr;
    std::optional<WindowMissClickEffect> MissClickBehaviour;
    std::optional<Engine::HudState> HudState;
    /// Of the windows that wait, the heaviest opens first.
    int Weight = 0;
    Ref<SceneObject> Parent;
    bool IgnoreSafeArea = false;
    std::function<void()> OnClose;
    std::function<void()> OnOpened;
    /// These skip the animation.
    bool IsForciblyOpen = false;
    bool IsForciblyClose = false;
    Value::Map SpecialOptions;
};

}  // namespace Ombrel::Engine
