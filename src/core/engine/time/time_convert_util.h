#pragma once

#include <string>
#include <string_view>

#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Translations;
}

namespace Ombrel::Engine {

/// Turns seconds into the texts that timers show. Less than no time reads as none.
class TimeConvertUtil {
public:
    static constexpr auto YearsKeySingle = "years";
    static constexpr auto YearsWithDaysKeySingle = "years_days";
    static constexpr auto YearsKeyMultiple = "years_multiple";
    static constexpr auto YearsWithDaysKeyMultiple = "years_days_multiple";
    static constexpr auto DaysKey = "days";
    static constexpr auto DaysWithHoursKey = "days_hours";
    static constexpr auto HoursKey = "hours";
    static constexpr auto HoursWithMinutesKey = "hours_minutes";
    static constexpr auto MinutesKey = "minutes";
    static constexpr auto MinutesWithSecondsKey = "minutes_seconds";
    static constexpr auto SecondsKey = "seconds";

    /// "02:05", "25:00:00"
    static std::string SecondsToString(int time);

    /// The two largest units, in the player's language. `displayZero` keeps the "0 s" after whole minutes;
    /// `forceHours` counts days as hours.
    std::string SecondsToStringLocalized(int time, bool displayZero = false, bool forceHours = false) const;
    /// A key would count as a flag: it belongs to `SecondsToStringByPattern`.
    std::string SecondsToStringLocalized(int time, const char* localeKey) const = delete;

    /// The text of `localeKey` is a pattern with "{d}", "{h}", "{m}" and "{s}"; a doubled letter gives two digits. What
    /// is less than its smallest unit is rounded up. One that skips a unit is logged, and the text above stands in.
    std::string SecondsToStringByPattern(int time, std::string_view localeKey) const;

private:
    std::string YearsText(int days) const;
    std::string HoursText(int time) const;
    std::string OneUnit(std::string_view key, int count) const;
    std::string TwoUnits(std::string_view key, int larger, int smaller) const;

    Inject<Translations> _translations;
};

}  // namespace Ombrel::Engine
