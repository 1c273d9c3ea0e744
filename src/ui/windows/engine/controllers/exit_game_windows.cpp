/*
 * Ends the program from the exit button, and lets the forced window show the object that fits its
 * reason before it opens.
 */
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
    // Other parameters are allowed: windows opened with plain ones, such as that for maintenance,
    // count as `Fault`.
    const auto* params = dynamic_cast<const ForceExitGameWindowParams*>(_params.get());
    const ExitReason reason = params ? params->Reason : ExitReason::Fault;
    // The enum value is the index: `TownChosen` is 1, so only the second object is shown. An empty
    // list leaves the window as it is.
    for (std::size_t index = 0; index < _reasons.size(); ++index)
        _reasons[index]->SetActive(index == static_cast<std::size_t>(reason));
}

}  // namespace Ombrel::Engine
