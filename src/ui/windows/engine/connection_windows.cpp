#include "ui/windows/engine/connection_windows.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {

class ForcedWindowBehaviour;
class PopUpWindowBehaviour;

namespace {

void Open(SignalBus& signals, std::string name, TypeId behaviour) {
    OpenWindowSignal signal{std::move(name)};
    signal.CustomParams->WindowBehaviourType = behaviour;
    signals.Fire(signal);
}

}  // namespace

NoConnectionWindowParams::NoConnectionWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

ReplaceProgressWindowParams::ReplaceProgressWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

void OpenServerMaintenanceWindow(SignalBus& signals) {
    Open(signals, "ServerMaintenanceWindow", TypeOf<PopUpWindowBehaviour>());
}

void OpenForceExitGameWindow(SignalBus& signals) {
    Open(signals, "ForceExitGameWindow", TypeOf<ForcedWindowBehaviour>());
}

void OpenSocketErrorWindow(SignalBus& signals) {
    auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = "socket:error_title";
    message->MessageKey = "socket:error_message";
    message->GreenButtonTextKey = "ok";
    message->IsCloseButtonVisible = true;
    message->OnGreenButtonClick = [&signals] { signals.Fire(CloseWindowSignal{MessageWindowParams::WindowName}); };
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, std::move(message)});
}

}  // namespace Ombrel::Engine
