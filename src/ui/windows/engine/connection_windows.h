// The windows that tell the player about the server: their names, and what they are given.
#pragma once

#include <functional>
#include <string>

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/signals/values/net_verification_result.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

struct NoConnectionWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "NoConnectionWindow";

    NoConnectionWindowParams();

    NetVerificationResult VerificationResult{};
    /// For support; it is not translated, and holds what the server wrote.
    std::string ErrorMsg;
    /// Where the account is kept, when the server has answered that it does not know it; otherwise empty.
    std::string UnknownAccountFolder;
    /// The server has answered that it has no room to save in.
    bool IsDiskFull = false;
    /// The server has answered that it takes no more new players from here today.
    bool IsFullForToday = false;
    /// Lets the failed requests go out again.
    std::function<void()> OnRetry;
};

struct ReplaceProgressWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ReplaceProgressWindow";

    ReplaceProgressWindowParams();

    ProfileSchema RemoteProfile;
    /// Item id to count.
    OrderedMap<std::string, int> RemoteStock;
    /// At most one of the two is to be called, once the player has confirmed.
    std::function<void()> OnSelectCurrent;
    std::function<void()> OnSelectRemote;
    /// Or this one, when neither town is to go.
    std::function<void()> OnKeepBoth;
};

/// Why the game has to be started again.
enum class ExitReason {
    Fault,
    /// Nothing has failed: the next start opens the town that the player has just chosen.
    TownChosen,
    /// The same, but it was chosen on another device, where this town was given up.
    TownGivenUp
};

struct ForceExitGameWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ForceExitGameWindow";

    ExitReason Reason = ExitReason::Fault;
};

/// Takes the place of whatever else is open; the only way out of it is to quit.
void OpenForceExitGameWindow(SignalBus& signals, ExitReason reason = ExitReason::Fault);

/// Tells the player that the game cannot start: by that window, unless somebody knows better.
void TellStartFailed(SignalBus& signals);

/// These are as final: the server is being worked on, the town is played on another device by now, or the account has
/// been deleted on one.
void OpenServerMaintenanceWindow(SignalBus& signals);
void OpenDeviceConflictWindow(SignalBus& signals);
void OpenFarewellWindow(SignalBus& signals);

/// Tells the player that the socket channel is down.
void OpenSocketErrorWindow(SignalBus& signals);

}  // namespace Ombrel::Engine
