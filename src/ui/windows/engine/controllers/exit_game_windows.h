// The windows by which the player leaves the game.
#pragma once

#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Kit {
class AppEvents;
}

namespace Ombrel::Engine {

/// Its exit button ends the program.
class BaseExitGameWindowController : public BaseWindowController {
public:
    void Initialize() override;

protected:
    Inject<AppEvents> _app;

private:
    Ref<Button> _exitButton;

    RECORD_FRIEND(BaseExitGameWindowController);
};
RECORD_DERIVED(BaseExitGameWindowController, BaseWindowController, _exitButton)

/// Asks whether to leave, when the back key is pressed at home, with no window open.
class ExitGameWindowController : public BaseExitGameWindowController {
public:
    static constexpr auto WindowName = "ExitGameWindow";
};
RECORD_DERIVED(ExitGameWindowController, BaseExitGameWindowController)

/// Says that the game cannot go on; see `OpenForceExitGameWindow`.
class ForceExitGameWindowController : public BaseExitGameWindowController {
public:
    void Exit();

private:
    void BeforeOpenHook() override;

    // What is shown for each `ExitReason`, in that order; a window that knows only one reason has none.
    std::vector<Ref<SceneObject>> _reasons;

    RECORD_FRIEND(ForceExitGameWindowController);
};
RECORD_DERIVED(ForceExitGameWindowController, BaseExitGameWindowController, _reasons)

}  // namespace Ombrel::Engine
