/*
 * Boils the start-up's signals down to one outcome that Check returns whenever it is asked. The
 * handlers only set flags or pass a reason to GiveUp, which keeps the first one. Check adds the
 * time limit by itself, since silence sends no signal.
 */
#include "app/start_watch.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Tuppet {

StartWatch::StartWatch() {
    _subscriptions += _signals->On<GameStartedSignal>([this] { _hasGameStarted = true; });
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { _isTownShown = true; });
    // Made before the window manager listens, so this reason comes before the forced-exit window's.
    _subscriptions += _signals->On<BootFailedSignal>(
        [this](auto& signal) { GiveUp(signal.FirstError.empty() ? signal.Reason : signal.FirstError); });
    _subscriptions += _signals->On<OpenWindowSignal>([this](auto& signal) { OnOpenWindow(signal); });
}

// A recorded failure is returned even after the town is shown. The limit counts only while there
// is neither failure nor town: at 59 seconds the outcome is still good, from 60 on it is a
// failure.
Result<> StartWatch::Check() const {
    if (!_outcome || _isTownShown || FrameLoop::Current().RealTime() < Patience.count()) return _outcome;
    return Failure(
        Format("The game has not started within {0} seconds. --log shows how far it gets.", Patience.count()));
}

void StartWatch::OnOpenWindow(const OpenWindowSignal& signal) {
    // Once the game has started, a window no longer counts as a failed start.
    if (_hasGameStarted) return;
    // A connection window is known by the type of its parameters, not by its name. The cast gives
    // null for other windows, which then go on to the name tests.
    const auto* connection = dynamic_cast<const NoConnectionWindowParams*>(signal.CustomParams.get());
    if (connection && !connection->UnknownAccountFolder.empty())
        GiveUp(
            Format("this server does not know the account in {0}. Put back the server's towns.sqlite, or move that "
                   "folder away to begin a new town",
                   connection->UnknownAccountFolder));
    else if (connection)
        GiveUp(Format("the server does not answer ({0})", Trim(connection->ErrorMsg)));
    else if (signal.WindowName == "ServerMaintenanceWindow")
        GiveUp("the server is in maintenance");
    else if (signal.WindowName == "ForceExitGameWindow")
        GiveUp("see the errors above");
    else if (signal.CustomParams->MustBeAnswered())
        AwaitPlayer(signal.WindowName);
}

void StartWatch::AwaitPlayer(std::string_view question) {
    // The flag is set even when an earlier reason stands and GiveUp drops this one.
    _awaitsPlayer = true;
    GiveUp(Format("the player has to answer a question first ({0}). Start it without --shot", question));
}

void StartWatch::GiveUp(std::string_view reason) {
    // The outcome starts as success, so only the first reason gets in; later ones are often mere
    // consequences of it.
    if (_outcome) _outcome = Failure(Format("The game cannot start: {0}.", reason));
}

}  // namespace Ombrel::Tuppet
