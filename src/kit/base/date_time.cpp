/*
 * Converts between calendar dates, ISO 8601 text and a count of 100 ns steps since the year 1.
 * `Parse` takes the text apart with `DateText`, which notes errors and reads on, so one check at
 * the end covers all pieces. Calendar, weekday and time of day are all derived from the count by
 * rounding down to whole days.
 */
#include "kit/base/date_time.h"

#include "kit/base/records/reader.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

using namespace std::chrono;

constexpr sys_days YearOne = year(1) / January / 1;
// A default `sys_days` is the first of January 1970, so this is 719162 days.
constexpr TimeSpan UntilUnixEpoch = sys_days() - YearOne;

/// Takes the pieces of a date's text from its front, and remembers whether one was missing.
class DateText {
public:
    explicit DateText(std::string_view text) : _rest(text) {}

    bool IsWhollyRead() const { return _isGood && _rest.empty(); }

    // A missing letter is no error in itself, which lets callers try optional parts.
    bool Take(char letter) {
        if (!_rest.starts_with(letter)) return false;
        _rest.remove_prefix(1);
        return true;
    }

    int Number(int digits, int most) {
        int number = 0;
        // A missing digit counts as 0 and marks the text as bad.
        for (int count = 0; count < digits; ++count) number = number * 10 + Digit();
        _isGood &= number <= most;
        return number;
    }

    int NumberAfter(char separator, int most) {
        _isGood &= Take(separator);
        return Number(2, most);
    }

    TimeSpan TimeOfDay() {
        TimeSpan time = hours(Number(2, 23));
        time += minutes(NumberAfter(':', 59));
        if (Take(':')) time += seconds(Number(2, 59));
        // Each digit weighs a tenth of the one before: ".25" is 2 * 100 ms + 5 * 10 ms. After
        // seven digits the step is 0, so further ones are read but add nothing.
        if (Take('.'))
            for (TimeSpan step = 100ms; HasDigit(); step /= 10) time += step * Digit();
        return time;
    }

    TimeSpan ZoneOffset() {
        const int sign = Take('+') ? 1 : Take('-') ? -1 : 0;
        if (sign == 0) {
            Take('Z');
            return {};
        }
        const hours whole(Number(2, 23));
        // The sign covers the minutes too: "-03:30" is 210 minutes below UTC.
        return sign * (whole + minutes(NumberAfter(':', 59)));
    }

private:
    bool HasDigit() const { return !_rest.empty() && _rest.front() >= '0' && _rest.front() <= '9'; }

    int Digit() {
        _isGood &= HasDigit();
        if (!HasDigit()) return 0;
        const int digit = _rest.front() - '0';
        _rest.remove_prefix(1);
        return digit;
    }

    std::string_view _rest;
    bool _isGood = true;
};

}  // namespace

DateTime::DateTime(int year, unsigned month, unsigned day, int hour, int minute, int second)
    : _sinceYearOne(sys_days(std::chrono::year(year) / month / day) - YearOne + hours(hour) + minutes(minute) +
                    seconds(second)) {}

DateTime DateTime::FromUnixSeconds(std::int64_t unixSeconds) {
    return DateTime() + UntilUnixEpoch + seconds(unixSeconds);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    DateText pieces(Trim(text));
    const int yearNumber = pieces.Number(4, 9999);
    const int monthNumber = pieces.NumberAfter('-', 12);
    const int dayNumber = pieces.NumberAfter('-', 31);
    DateTime moment(yearNumber, monthNumber, dayNumber);
    if (pieces.Take('T') || pieces.Take(' ')) {
        moment = moment + pieces.TimeOfDay();
        // The text shows local time, so 12:00+03:00 is 09:00 in UTC.
        moment = moment - pieces.ZoneOffset();
    }
    // The limits above let the 30th of February through; `ok` knows the length of each month.
    if (!pieces.IsWhollyRead() || !(year(yearNumber) / monthNumber / dayNumber).ok()) return std::nullopt;
    // A zone can push the moment out of the years 1 to 9999, and `ToText` has room for four digits
    // only.
    return std::clamp(moment, DateTime(), DateTime(10000, 1, 1) - TimeSpan(1));
}

// Half a second before 1970 gives -1, where a plain cast would give 0.
std::int64_t DateTime::UnixSeconds() const { return floor<seconds>(_sinceYearOne - UntilUnixEpoch).count(); }
sys_days DateTime::Day() const { return YearOne + floor<days>(_sinceYearOne); }
year_month_day DateTime::Calendar() const { return Day(); }
weekday DateTime::Weekday() const { return Day(); }
TimeSpan DateTime::TimeOfDay() const { return _sinceYearOne - floor<days>(_sinceYearOne); }

std::string DateTime::ToText() const {
    const year_month_day date = Calendar();
    const hh_mm_ss time(TimeOfDay());
    std::string text = "0000-00-00T00:00:00.0000000";
    // Writes the digits backwards from just before `end`, so the template's zeros stay in front:
    // month 1 ending at 7 becomes "01".
    const auto put = [&text](std::int64_t number, std::size_t end) {
        for (; number > 0; number /= 10) text[--end] = static_cast<char>('0' + number % 10);
    };
    put(int(date.year()), 4);
    put(unsigned(date.month()), 7);
    put(unsigned(date.day()), 10);
    put(time.hours().count(), 13);
    put(time.minutes().count(), 16);
    put(time.seconds().count(), 19);
    put(time.subseconds().count(), 27);
    // Without a fraction the point goes too; otherwise only the zeros at the end do, so ".5000000"
    // becomes ".5".
    text.resize(time.subseconds() == TimeSpan() ? 19 : text.find_last_not_of('0') + 1);
    return text + 'Z';
}

void DateTime::ReadFrom(Reader& from) {
    if (const std::optional<DateTime> moment = Parse(from.Text()))
        *this = *moment;
    else if (!from.IsNull())
        from.Refuse("a date");
}

Value DateTime::ToValue() const { return ToText(); }

}  // namespace Ombrel::Kit
