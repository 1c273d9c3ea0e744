/*
 * Turns a click into a request for the window that Initialize was given.
 */
#include "hud/engine/base_general_button_controller.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

void BaseGeneralButtonController::Initialize(std::string windowName, std::shared_ptr<BaseWindowParams> params) {
    _templateName = std::move(windowName);
    _params = std::move(params);
    // Assigning replaces the earlier subscription, so a repeated Initialize does not make one
    // click open two windows.
    if (_button) _clicked = _button->Clicked.On([this] { OpenWindow(); });
}

void BaseGeneralButtonController::OpenWindow() {
    OpenWindowSignal request{_templateName};
    if (_params) request.CustomParams = _params;
    _signals->Fire(request);
}

}  // namespace Ombrel::Engine
