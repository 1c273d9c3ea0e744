/*
 * Turns each click of the button into a signal that asks for the window whose name was given at
 * construction.
 */
#include "ui/components/engine/base_general_button_controller.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/signal_bus.h"

namespace Ombrel::Engine {

void BaseGeneralButtonController::OpenWindow() { _signals->Fire(OpenWindowSignal{_windowName}); }

void BaseGeneralButtonController::OnCreate() {
    Keep(_button->Clicked.On([this] { OpenWindow(); }));
}

}  // namespace Ombrel::Engine
