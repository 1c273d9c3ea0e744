#include "ui/windows/engine/connection_windows.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/records/type_register.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {

/// Opens over the others, and lets nothing open over it.
class LastWindowBehaviour : public GuestWindowBehaviour {
public:
    static constexpr auto Key = "LastBehaviour";

    bool AllowOpenWindowsOver() const override { return false; }
};
REGISTER_TYPE(BaseWindowBehaviour, LastWindowBehaviour, LastWindowBehaviour::Key)

namespace {

void Open(SignalBus& signals, std::string name, TypeId behaviour) {
    OpenWindowSignal signal{std::move(name)};
    signal.CustomParams->WindowBehaviourType = behaviour;
    signals.Fire(signal);
}

}  // namespace

NoConnectionWindowParams::NoConnectionWindowParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

ReplaceProgressWindowParams::ReplaceProgressWindowParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

void OpenServerMaintenanceWindow(SignalBus& signals) {
    Open(signals, "ServerMaintenanceWindow", TypeOf<LastWindowBehaviour>());
}

void OpenForceExitGameWindow(SignalBus& signals, bool isOtherTownReady) {
    const auto params = std::make_shared<ForceExitGameWindowParams>();
    params->WindowBehaviourType = TypeOf<ForcedWindowBehaviour>();
    params->IsOtherTownReady = isOtherTownReady;
    signals.Fire(OpenWindowSignal{ForceExitGameWindowParams::WindowName, params});
}

void OpenDeviceConflictWindow(SignalBus& signals) {
    Open(signals, "DeviceConflictWindow", TypeOf<ForcedWindowBehaviour>());
}

void OpenFarewellWindow(SignalBus& signals) { Open(signals, "FarewellWindow", TypeOf<ForcedWindowBehaviour>()); }

void OpenSocketErrorWindow(SignalBus& signals) {
    auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = "socket:error_title";
    message->MessageKey = "socket:error_message";
    message->GreenButtonTextKey = "ok";
    message->IsCloseButtonVisible = true;
    message->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    message->OnGreenButtonClick = [&signals] { signals.Fire(CloseWindowSignal{MessageWindowParams::WindowName}); };
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, std::move(message)});
}

}  // namespace Ombrel::Engine
