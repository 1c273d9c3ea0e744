/*
 * Answers from the system's clocks and its time zone setting, asked anew at each call.
 */
#include "kit/base/clock.h"

#include <ctime>

namespace Ombrel::Kit {

DateTime SystemClock::UtcNow() const {
    return DateTime::FromUnixSeconds(0) +
           std::chrono::floor<TimeSpan>(std::chrono::system_clock::now().time_since_epoch());
}

std::chrono::seconds SystemClock::BaseUtcOffset() const {
    tzset();
    // `timezone` counts seconds west of UTC, so one hour east is -3600 there and 3600 here.
    return std::chrono::seconds(-timezone);
}

std::chrono::seconds SystemClock::DaylightSaving() const {
    const std::chrono::seconds base = BaseUtcOffset();
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    // `tm_gmtoff` includes daylight saving: 7200 - 3600 leaves 3600.
    return localtime_r(&now, &local) ? std::chrono::seconds(local.tm_gmtoff) - base : std::chrono::seconds();
}

TimeSpan SystemClock::Uptime() const {
    timespec now{};
    // Unlike `CLOCK_MONOTONIC`, this one also counts the time asleep.
    clock_gettime(CLOCK_BOOTTIME, &now);
    return std::chrono::floor<TimeSpan>(std::chrono::seconds(now.tv_sec) + std::chrono::nanoseconds(now.tv_nsec));
}

}  // namespace Ombrel::Kit
