#pragma once

#include <chrono>

#include "kit/base/date_time.h"

namespace Ombrel::Kit {

/// The device's wall clock and time zone. The player can set both, so the game's rules go by the server's time.
class Clock {
public:
    virtual ~Clock() = default;

    virtual DateTime UtcNow() const = 0;

    /// What the zone adds to UTC outside daylight saving, as the device is set right now.
    virtual std::chrono::seconds BaseUtcOffset() const = 0;

    /// What daylight saving adds to that right now.
    virtual std::chrono::seconds DaylightSaving() const { return {}; }

    /// What the player reads on the device's clock.
    DateTime LocalNow() const { return UtcNow() + BaseUtcOffset() + DaylightSaving(); }

    /// The time since some fixed moment. Nobody can set it, and it goes on while the device sleeps.
    virtual TimeSpan Uptime() const = 0;
};

class SystemClock : public Clock {
public:
    DateTime UtcNow() const override;
    std::chrono::seconds BaseUtcOffset() const override;
    std::chrono::seconds DaylightSaving() const override;
    TimeSpan Uptime() const override;
};

/// A clock that stands still until it is moved.
class ManualClock : public Clock {
public:
    DateTime UtcNow() const override { return _now; }
    std::chrono::seconds BaseUtcOffset() const override { return _offset; }
    TimeSpan Uptime() const override { return _uptime; }

    /// As the player can: the clock shows another time, but none has passed.
    void Set(DateTime now) { _now = now; }
    void Skip(TimeSpan span) {
        _now = _now + span;
        _uptime += span;
    }
    void SetBaseUtcOffset(std::chrono::seconds offset) { _offset = offset; }

private:
    DateTime _now{2027, 1, 4, 12};
    std::chrono::seconds _offset{};
    TimeSpan _uptime{};
};

}  // namespace Ombrel::Kit
