// What the `TimeManager` hears and says.
#pragma once

namespace Ombrel::Engine {

/// The time has moved on: by one second, or by more after a long frame or a suspension.
struct EverySecondSignal {};
struct OnMinutePassedSignal {};
/// Midnight in UTC.
struct OnMidnightSignal {};
struct OnLocalMidnightSignal {};

/// The server has told its time.
struct UpdateServerTimeSignal {
    /// Unix seconds.
    int Time = 0;
};

/// The game's time has jumped to the server's, perhaps backwards.
struct OnServerTimeUpdatedSignal {};

}  // namespace Ombrel::Engine
