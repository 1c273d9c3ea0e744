/*
 * Turns a local time into text in two forms, one for file names and one for people to read. Both
 * take the date from the calendar and the time of day from `ClockOf`.
 */
#include "tools/engine/report/report_files.h"

#include "kit/base/text.h"

namespace Ombrel::Engine {
namespace {

using std::chrono::hh_mm_ss, std::chrono::floor, std::chrono::seconds;

// Fractions of a second are cut off, not rounded, so 09:51:12.9 gives 12 and never runs into the
// next minute.
hh_mm_ss<seconds> ClockOf(DateTime local) { return hh_mm_ss(floor<seconds>(local.TimeOfDay())); }

}  // namespace

std::string ReportFileTime(DateTime local) {
    const auto day = local.Calendar();
    const auto time = ClockOf(local);
    // Hyphens stand between the parts of the time because some systems allow no colon in a file
    // name. The zeros in the format keep each field at a fixed width.
    return Format("{0:0000}-{1:00}-{2:00}_{3:00}-{4:00}-{5:00}", static_cast<int>(day.year()),
                  static_cast<unsigned>(day.day()), static_cast<unsigned>(day.month()), time.hours().count(),
                  time.minutes().count(), time.seconds().count());
}

std::string ReportTimeText(DateTime local) {
    static constexpr std::array Days{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    static constexpr std::array Months{"January", "February", "March",     "April",   "May",      "June",
                                       "July",    "August",   "September", "October", "November", "December"};
    const auto day = local.Calendar();
    const auto time = ClockOf(local);
    // Weekdays are encoded from 0 for Sunday and index the table directly, while months count from
    // 1 and need the 1 taken off: December is 12 and sits at 11. The day has no leading zero.
    return Format("{0}, {1} {2} {3} {4:00}:{5:00}", Days[local.Weekday().c_encoding()],
                  static_cast<unsigned>(day.day()), Months[static_cast<unsigned>(day.month()) - 1],
                  static_cast<int>(day.year()), time.hours().count(), time.minutes().count());
}

}  // namespace Ombrel::Engine
