// Windows and what covers the whole screen. A window's name is the key of its template.
#pragma once

#include <memory>
#include <string>

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/color.h"

namespace Ombrel::Engine {

struct OpenWindowSignal {
    std::string WindowName;
    /// May be null.
    std::shared_ptr<BaseWindowParams> CustomParams = std::make_shared<BaseWindowParams>();
};

struct CloseWindowSignal {
    std::string WindowName;
    bool ReleaseWindowAfterClose = false;
    bool IsPlayCloseAnimation = true;
    bool ShowHud = true;
    /// The player has answered, or there is nothing left to answer. Without it, a window that must be answered stays.
    bool IsAnswered = false;
};

struct CloseLastOpenedWindowSignal : CloseWindowSignal {};

struct CloseAllWindowsSignal {
    /// Also those that are not open yet.
    bool CloseInQueue = false;
};

struct WindowStateSignal {
    std::string WindowName;
};

struct WindowOpenedSignal : WindowStateSignal {};
struct WindowClosedSignal : WindowStateSignal {};

struct CloseFadeSignal {
    std::string TemplateName;
    float Duration = 0;
    float Delay = 0;
    Kit::Color Color;
};

struct OpenFadeSignal {
    std::string TemplateName;
};

struct FadingPartFinished {
    std::string TemplateName;
};

struct ScreenFadeSignal {
    bool Enable = false;
};

struct LocationScreenCompleteSignal {};

struct CraftWindowChangeStateSignal {
    std::string CraftWindowTemplateName;
    /// Whether something is being made.
    bool IsCraftinf = false;
};

struct OpenRenovationRoomSignal {};
struct CloseRenovationRoomSignal {};

}  // namespace Ombrel::Engine
