/*
 * Turns a number of seconds into timer text in three ways: a fixed digital form, a translated
 * phrase of one or two units, or a translated pattern with placeholders. The phrase route picks a
 * translation key by the size of the time and passes the counts along. The pattern route first
 * checks which units the translated text names, and falls back to the phrase when they do not fit
 * together.
 */
#include "core/engine/time/time_convert_util.h"

#include "kit/base/log.h"
#include "kit/canvas/text/translations.h"

namespace Ombrel::Engine {
namespace {

constexpr int Minute = 60;
constexpr int Hour = 60 * Minute;
constexpr int Day = 24 * Hour;
constexpr int DaysInYear = 365;

/// From five on, some languages have another word for years.
constexpr int ManyYears = 5;

struct Unit {
    std::string_view Plain;
    std::string_view Padded;
    int Seconds;

    bool IsIn(std::string_view pattern) const { return pattern.contains(Plain) || pattern.contains(Padded); }
};

constexpr Unit Days{"{d}", "{dd}", Day};
constexpr Unit Hours{"{h}", "{hh}", Hour};
constexpr Unit Minutes{"{m}", "{mm}", Minute};
constexpr Unit Seconds{"{s}", "{ss}", 1};

/// The largest first.
std::vector<Unit> UnitsIn(std::string_view pattern) {
    std::vector<Unit> units;
    for (const Unit& unit : {Days, Hours, Minutes, Seconds})
        if (unit.IsIn(pattern)) units.push_back(unit);
    return units;
}

// A pattern passes only if its units form an unbroken run, such as hours and minutes. With "{d}
// {m}" the hours would be lost among the minutes, which could then reach 1439.
std::optional<std::string> FaultOf(const std::string& pattern) {
    if (UnitsIn(pattern).empty()) return "Это не локаль времени: " + pattern;
    if ((Days.IsIn(pattern) || Hours.IsIn(pattern)) && !Minutes.IsIn(pattern) && Seconds.IsIn(pattern))
        return "Так себе локаль времени где нет минут но есть секунды и (часы либо дни)";
    if (Days.IsIn(pattern) && !Hours.IsIn(pattern) && Minutes.IsIn(pattern))
        return "Так себе локаль времени где нет часов но есть дни и (минуты либо секунды)";
    return std::nullopt;
}

}  // namespace

std::string TimeConvertUtil::SecondsToString(int time) {
    time = std::max(time, 0);
    // Below an hour this part stays empty: 3599 gives "59:59", 3600 gives "01:00:00".
    const std::string hours = time >= Hour ? Format("{0:00}:", time / Hour) : "";
    return hours + Format("{0:00}:{1:00}", time % Hour / Minute, time % Minute);
}

std::string TimeConvertUtil::SecondsToStringLocalized(int time, bool displayZero, bool forceHours) const {
    // Comes before `forceHours`, so from 365 days on the text is in years even when hours were
    // asked for.
    if (time / Day >= DaysInYear) return YearsText(time / Day);
    if (time >= Day) {
        if (forceHours) return OneUnit(HoursKey, time / Hour);
        // What is left below an hour is dropped, not rounded up: a day and 59 minutes read as one
        // day.
        const int hours = time % Day / Hour;
        return hours == 0 ? OneUnit(DaysKey, time / Day) : TwoUnits(DaysWithHoursKey, time / Day, hours);
    }
    if (time >= Hour) return HoursText(time);
    if (time < Minute) return OneUnit(SecondsKey, std::max(time, 0));
    if (time % Minute == 0 && !displayZero) return OneUnit(MinutesKey, time / Minute);
    return TwoUnits(MinutesWithSecondsKey, time / Minute, time % Minute);
}

std::string TimeConvertUtil::YearsText(int days) const {
    const int years = days / DaysInYear;
    const int rest = days % DaysInYear;
    if (rest == 0) return OneUnit(years < ManyYears ? YearsKeySingle : YearsKeyMultiple, years);
    return TwoUnits(years < ManyYears ? YearsWithDaysKeySingle : YearsWithDaysKeyMultiple, years, rest);
}

std::string TimeConvertUtil::HoursText(int time) const {
    // Rounds up to the begun minute before splitting, so 7199 seconds become 120 minutes and read
    // as two hours, not as one hour and 60 minutes. The sum cannot overflow, because the caller
    // passes less than a day.
    const int minutesBegun = (time + Minute - 1) / Minute;
    const int hours = minutesBegun / 60;
    const int minutes = minutesBegun % 60;
    return minutes == 0 ? OneUnit(HoursKey, hours) : TwoUnits(HoursWithMinutesKey, hours, minutes);
}

std::string TimeConvertUtil::SecondsToStringByPattern(int time, std::string_view localeKey) const {
    std::string text = _translations->Translate(localeKey);
    if (const std::optional<std::string> fault = FaultOf(text)) {
        Log::Error(*fault);
        return SecondsToStringLocalized(time);
    }

    // Rounding comes before splitting, so that 59 minutes and a bit read "1:00" rather than "0:60".
    const std::vector<Unit> units = UnitsIn(text);
    // There is a last unit, since `FaultOf` turns away a pattern without any, and it is the
    // smallest one named.
    const std::int64_t step = units.back().Seconds;
    std::int64_t rest = (std::max(time, 0) + step - 1) / step * step;
    // The largest unit takes all that fits, without wrapping: 90000 seconds under "{h}:{mm}" give
    // "25:00".
    for (const Unit& unit : units) {
        text = ReplaceAll(text, unit.Padded, Format("{0:00}", rest / unit.Seconds));
        text = ReplaceAll(text, unit.Plain, std::to_string(rest / unit.Seconds));
        rest %= unit.Seconds;
    }
    return text;
}

std::string TimeConvertUtil::OneUnit(std::string_view key, int count) const {
    return _translations->Translate(key, {std::to_string(count)});
}

std::string TimeConvertUtil::TwoUnits(std::string_view key, int larger, int smaller) const {
    return _translations->Translate(key, {std::to_string(larger), std::to_string(smaller)});
}

}  // namespace Ombrel::Engine
