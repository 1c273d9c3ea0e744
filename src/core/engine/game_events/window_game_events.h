#pragma once

namespace Ombrel::Engine {

/// What lessons and quests may wait for in the windows.
struct WindowGameEvents {
    static constexpr auto WindowOpened = "window_opened";
};

}  // namespace Ombrel::Engine
