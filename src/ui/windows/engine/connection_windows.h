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
    /// Lets the failed requests go out again. Any closing of the window does the same.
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
};

/// Opens over whatever else is open. Only the player ends it, by a press on one of its buttons, and the game with it.
void OpenServerMaintenanceWindow(SignalBus& signals);

struct ForceExitGameWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ForceExitGameWindow";

    /// Nothing has failed: the next start opens another town, which the player has chosen.
    bool IsOtherTownReady = false;
};

/// Opens over whatever else is open; the only way out of it is to quit.
void OpenForceExitGameWindow(SignalBus& signals, bool isOtherTownReady = false);

/// Both are as final: the town is played on another device by now, or the account has been deleted on one.
void OpenDeviceConflictWindow(SignalBus& signals);
void OpenFarewellWindow(SignalBus& signals);

/// Tells the player that the socket channel is down.
void OpenSocketErrorWindow(SignalBus& signals);

}  // namespace Ombrel::Engine
