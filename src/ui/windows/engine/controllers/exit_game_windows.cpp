#include "ui/windows/engine/controllers/exit_game_windows.h"

#include "kit/device/app_events.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {

COMPONENT(ExitGameWindowController)
COMPONENT(ForceExitGameWindowController, Exit)

void BaseExitGameWindowController::Initialize() {
    _exitButton->SetOnlyListener([this] { _app->RequestQuit(); });
}

void ForceExitGameWindowController::Exit() { _app->RequestQuit(); }

void ForceExitGameWindowController::BeforeOpenHook() {
    const auto* params = dynamic_cast<const ForceExitGameWindowParams*>(_params.get());
    const bool isOtherTownReady = params && params->IsOtherTownReady;
    if (_fault) _fault->SetActive(!isOtherTownReady);
    if (_otherTown) _otherTown->SetActive(isOtherTownReady);
}

}  // namespace Ombrel::Engine
