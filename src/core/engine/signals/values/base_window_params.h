#pragma once

#include <functional>
#include <optional>

#include "core/engine/signals/values/hud_state.h"
#include "kit/base/records/value.h"
#include "kit/base/wiring/ref.h"
#include "kit/base/wiring/type_id.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

/// What a click beside a window does.
enum class WindowMissClickEffect { None = 0, Block = 1, CloseWindow = 2 };
FLAG_OPERATORS(WindowMissClickEffect)
ENUM_NAMES(WindowMissClickEffect, None, Block, CloseWindow)

/// How a window is to be opened; what is left empty is the window's own choice. One that needs data derives from it.
struct BaseWindowParams {
    virtual ~BaseWindowParams() = default;

    /// Takes over all but `OnOpened` and the flags for animations. An override may also read `SpecialOptions`.
    virtual void CopyBaseParams(const BaseWindowParams& other);

    bool MustBeAnswered() const;

    /// One of the classes in behaviours/window_behaviours.h, as in `TypeOf<PopUpWindowBehaviour>()`.
    TypeId WindowBehaviourType = nullptr;
    std::optional<WindowMissClickEffect> MissClickBehaviour;
    std::optional<Engine::HudState> HudState;
    /// Of the windows that wait, the heaviest opens first.
    int Weight = 0;
    /// The view moves there and stays, so it must be an object that lasts.
    Ref<SceneObject> Parent;
    /// Puts the view beneath the other windows.
    bool IgnoreSafeArea = false;
    /// Only a `TypedWindowController` calls these two.
    std::function<void()> OnClose;
    std::function<void()> OnOpened;
    /// This time only its answer closes the window, from the request on, as if its template had said `mustBeAnswered`.
    bool Force = false;
    /// These skip the animation.
    bool IsForciblyOpen = false;
    bool IsForciblyClose = false;
    /// For scripts, which know no classes: they fill the fields of that name in the RECORD of the window's parameters.
    Value::Map SpecialOptions;
};
RECORD(BaseWindowParams, Force, IsForciblyOpen, IsForciblyClose)

/// For a window through which lessons lead the player. In tutorial mode it has no close buttons.
struct GuidedWindowParams : BaseWindowParams {
    bool TutorialMode = false;
};

}  // namespace Ombrel::Engine
