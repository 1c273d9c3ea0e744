// What the game's windows about the server derive from. Their names and parameters are the network code's.
#pragma once

#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/controllers/exit_game_windows.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

class BaseNoConnectionWindowController : public TypedWindowController<NoConnectionWindowParams> {
public:
    void OnBackKey() override { OnRetry(); }

protected:
    /// For the retry button. The failed requests go out again.
    void OnRetry();
};

class BaseServerMaintennanceWindowController : public ForceExitGameWindowController {};

class BaseReplaceProgressWindowController : public TypedWindowController<ReplaceProgressWindowParams> {};

}  // namespace Ombrel::Engine
