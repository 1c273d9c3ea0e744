#include "ui/windows/engine/controllers/exit_game_windows.h"

#include "kit/device/app_events.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ExitGameWindowController)
COMPONENT(ForceExitGameWindowController)

void BaseExitGameWindowController::Initialize() {
    _exitButton->SetOnlyListener([this] { _app->RequestQuit(); });
}

}  // namespace Ombrel::Engine
