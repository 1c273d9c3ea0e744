/*
 * Turns news about the server into requests to open a window, and fires them on the bus; no window
 * is touched directly. The behaviour set in the parameters decides how final a message is: forced
 * for those that end the session, guest for those the player can put away. A failed start is first
 * offered to the subscribers, and leads to the exit window only if none of them takes it over.
 */
#include "ui/windows/engine/connection_windows.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {

namespace {

void OpenForGood(SignalBus& signals, std::string name) {
    OpenWindowSignal signal{std::move(name)};
    // Set before firing, since subscribers read the request from the signal.
    signal.CustomParams->WindowBehaviourType = TypeOf<ForcedWindowBehaviour>();
    signals.Fire(signal);
}

}  // namespace

// Only a preset: a sender can still name another behaviour before firing.
NoConnectionWindowParams::NoConnectionWindowParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

ReplaceProgressWindowParams::ReplaceProgressWindowParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

void OpenForceExitGameWindow(SignalBus& signals, ExitReason reason) {
    const auto params = std::make_shared<ForceExitGameWindowParams>();
    params->WindowBehaviourType = TypeOf<ForcedWindowBehaviour>();
    params->Reason = reason;
    signals.Fire(OpenWindowSignal{ForceExitGameWindowParams::WindowName, params});
}

void TellStartFailed(SignalBus& signals) {
    StartFailedSignal failure;
    // `failure` is passed as a local that a subscriber can mark. The mark is read right after, so
    // whoever takes over must set it during this call, not later.
    signals.FireGuarded(failure);
    if (!failure.IsTakenOver) OpenForceExitGameWindow(signals);
}

void OpenServerMaintenanceWindow(SignalBus& signals) { OpenForGood(signals, "ServerMaintenanceWindow"); }

void OpenDeviceConflictWindow(SignalBus& signals) { OpenForGood(signals, "DeviceConflictWindow"); }

void OpenFarewellWindow(SignalBus& signals) { OpenForGood(signals, "FarewellWindow"); }

void OpenSocketErrorWindow(SignalBus& signals) {
    auto message = std::make_shared<MessageWindowParams>();
    message->TitleKey = "socket:error_title";
    message->MessageKey = "socket:error_message";
    message->GreenButtonTextKey = "ok";
    message->IsCloseButtonVisible = true;
    message->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    // Holds the bus by reference, so the bus must outlive the window. Having this callback also
    // keeps `MessageWindowController` from treating the message as a mere notice.
    message->OnGreenButtonClick = [&signals] { signals.Fire(CloseWindowSignal{MessageWindowParams::WindowName}); };
    signals.Fire(OpenWindowSignal{MessageWindowParams::WindowName, std::move(message)});
}

}  // namespace Ombrel::Engine
