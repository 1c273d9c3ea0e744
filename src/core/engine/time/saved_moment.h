// Moments that are stored, as Unix seconds. The clock may have been wrong on the day when one was saved. So none of
// them can be compared by hand: they answer what their users want to know, and do not believe what can't be.
#pragma once

#include "core/engine/time/seconds_left.h"
#include "kit/base/date_time.h"
#include "kit/base/records/codec.h"

namespace Ombrel::Engine {

/// When something happened. One that lies ahead happened nobody knows how long ago, and all that waited for it is over.
class SavedMoment {
public:
    SavedMoment() = default;
    SavedMoment(int unixSeconds) : _seconds(unixSeconds) {}
    explicit SavedMoment(DateTime date) : _seconds(ClampToInt(date.UnixSeconds())) {}

    /// Of a period that began then.
    int SecondsLeft(int now, int duration) const { return Engine::SecondsLeft(now, _seconds, duration); }
    bool IsOver(int now, int duration) const { return SecondsLeft(now, duration) == 0; }

    /// Whether it falls into the time since `start`, such as the last midnight.
    bool IsSince(int start, int now) const { return start <= _seconds && _seconds <= now; }

    /// To start a `Countdown`, which follows the same rule, and for those who show, send or sort it.
    int Seconds() const { return _seconds; }
    bool operator==(const SavedMoment&) const = default;

    void ReadFrom(Reader& from) { Codec<int>::Read(from, _seconds); }
    Value ToValue() const { return _seconds; }

private:
    int _seconds = 0;
};

/// When a wait ends. One that is further ahead than the wait can last is over.
class SavedDeadline {
public:
    SavedDeadline() = default;
    SavedDeadline(int unixSeconds) : _seconds(unixSeconds) {}

    bool IsDue(int now, int longestWait) const { return now >= _seconds || std::int64_t{_seconds} - now > longestWait; }

    int Seconds() const { return _seconds; }
    bool operator==(const SavedDeadline&) const = default;

    void ReadFrom(Reader& from) { Codec<int>::Read(from, _seconds); }
    Value ToValue() const { return _seconds; }

private:
    int _seconds = 0;
};

}  // namespace Ombrel::Engine
