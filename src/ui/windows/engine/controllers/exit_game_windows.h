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

private:
    Ref<Button> _exitButton;
    Inject<AppEvents> _app;

    RECORD_FRIEND(BaseExitGameWindowController);
};
RECORD_DERIVED(BaseExitGameWindowController, BaseWindowController, _exitButton)

/// Asks whether to leave, when the back key is pressed with no window open.
class ExitGameWindowController : public BaseExitGameWindowController {
public:
    static constexpr auto WindowName = "ExitGameWindow";
};
RECORD_DERIVED(ExitGameWindowController, BaseExitGameWindowController)

/// Says that the game cannot go on; see `OpenForceExitGameWindow`.
class ForceExitGameWindowController : public BaseExitGameWindowController {
public:
    void OnBackKey() override {}
};
RECORD_DERIVED(ForceExitGameWindowController, BaseExitGameWindowController)

}  // namespace Ombrel::Engine
