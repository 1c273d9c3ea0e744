#pragma once

#include "kit/base/date_time.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Clock;
}

namespace Ombrel::Engine {

struct DebugOptions;

/// The game's one "now": the server's time in Unix seconds. It starts from the device's clock, follows every
/// `UpdateServerTimeSignal`, and counts on by the time that really passes, whatever the device's clock is set to.
///
/// It fires the signals of time_signals.h. After a long frame or a suspension each that was due comes once. So does
/// a midnight that the server's correction jumps over, but not a minute.
class TimeManager : public IDisposable {
public:
    static constexpr int SecondsInDay = 86400;
    /// Until a local midnight. The device may have come from the first time zone to the last, which are 26 hours apart.
    static constexpr int LongestWaitForMidnight = SecondsInDay + 26 * 3600;

    TimeManager();

    /// Stops the time.
    void Dispose() override { _subscriptions.Clear(); }

    int CurrentTime() const { return _currentTime; }
    DateTime CurrentDateTime() const { return DateTime::FromUnixSeconds(_currentTime); }
    int PrevMidnight() const;
    /// At midnight, the following one.
    int NextMidnight() const;
    /// The seconds since the last whole minute.
    int RemainderToNextMinute() const { return _currentTime % 60; }

    /// The whole hours of the device's zone, without daylight saving. Local times are shifted by it, so they compare
    /// with each other only.
    int LocalZoneOffset() const;
    int ServerTimeToLocalTime(int time) const;
    int LocalTime() const { return ServerTimeToLocalTime(_currentTime); }
    DateTime LocalDateTime() const { return DateTime::FromUnixSeconds(LocalTime()); }
    int LocalPrevMidnight() const;
    int LocalNextMidnight() const;

    /// Both keep fractions of a second.
    static DateTime UnixTimestampToDateTime(double seconds);
    static double DateTimeToUnixTimestamp(DateTime dateTime);

private:
    TimeSpan Elapsed() const;
    void SetTime(int time);
    void Advance();
    void OnServerTime(int time);

    Inject<SignalBus> _signals;
    Inject<Clock> _clock;
    Inject<DebugOptions> _debugOptions;
    int _currentTime = 0;
    /// The value of `Elapsed` at which the current second began.
    TimeSpan _secondBegan{};
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
