// The start-up and the loading screen.
#pragma once

#include <functional>
#include <string>

#include "core/engine/boot/boot_dependency.h"

namespace Ombrel::Engine {

struct BootRegistrationSignal {
    IAsyncBootable* TypeRef = nullptr;
    BootDependencies Dependencies;
};

/// Every bootable has finished. It comes once.
struct GameStartedSignal {};

/// The game will not start, and all that the player can do is leave.
struct BootFailedSignal {
    /// For the log and for support; it is not translated.
    std::string Reason;
    /// What the first preparation that failed said; empty when none threw.
    std::string FirstError = {};
};

/// The start has failed, and the player is about to hear it. Whoever may know of a cure takes over telling him, and
/// says so here.
struct StartFailedSignal {
    bool IsTakenOver = false;
};

struct LoadingScreenSetActiveSignal {
    bool Enabled = false;
    /// Without the animation.
    bool Instantly = false;
};

struct OnLoadingScreenClosedSignal {};

/// Asks how far the loading is. Whoever loads answers at once, with a share from 0 to 1.
struct GetLoadingStatusCallBackSignal {
    std::function<void(float)> Callback;
};

struct ContentLoadingStartSignal {};
struct ContentLoadingFinishSignal {};

}  // namespace Ombrel::Engine
