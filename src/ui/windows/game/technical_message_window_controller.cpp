/*
 * Shows the message that blocks play, with a single button whose click asks the application to
 * quit.
 */
#include "ui/windows/game/technical_message_window_controller.h"

#include "kit/device/app_events.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TechnicalMessageWindowController)

void TechnicalMessageWindowController::BeforeOpenHook() {
    // Handed to KeepWhileOpen, so the subscription lasts no longer than the window is open.
    KeepWhileOpen(ExitBttn->Clicked.On([this] { _app->RequestQuit(); }));
}

}  // namespace Ombrel::Tuppet
