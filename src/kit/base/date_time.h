#pragma once

#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Ombrel::Kit {

class Reader;
class Value;

/// A length of time in steps of 100 ns. Seconds, minutes and so on convert to it by themselves.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

inline double TotalSeconds(TimeSpan span) { return std::chrono::duration<double>(span).count(); }

/// A moment in UTC. A "local" time is one that was shifted by the zone's offset. The default, the first of January
/// of the year 1, stands for "never". In data it is ISO 8601 text.
class DateTime {
public:
    DateTime() = default;
    DateTime(int year, unsigned month, unsigned day, int hour = 0, int minute = 0, int second = 0);

    static DateTime FromUnixSeconds(std::int64_t seconds);
    static DateTime FromTicks(std::int64_t ticks) { return DateTime() + TimeSpan(ticks); }

    /// "2025-01-31", then optionally "T12:00", ":00", ".5", and "Z" or "+03:00". Without a zone it is UTC.
    static std::optional<DateTime> Parse(std::string_view text);

    /// Rounded down.
    std::int64_t UnixSeconds() const;
    /// Steps of 100 ns since the year 1 began.
    std::int64_t Ticks() const { return _sinceYearOne.count(); }

    std::chrono::year_month_day Calendar() const;
    std::chrono::weekday Weekday() const;
    TimeSpan TimeOfDay() const;
    /// The midnight with which this day began.
    DateTime Date() const { return *this - TimeOfDay(); }

    /// "2025-01-31T12:00:00Z", with decimals if there are any.
    std::string ToText() const;

    DateTime operator+(TimeSpan span) const {
        DateTime later = *this;
        later._sinceYearOne += span;
        return later;
    }
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(DateTime earlier) const { return _sinceYearOne - earlier._sinceYearOne; }
    auto operator<=>(const DateTime&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;

private:
    std::chrono::sys_days Day() const;

    TimeSpan _sinceYearOne{};
};

}  // namespace Ombrel::Kit
