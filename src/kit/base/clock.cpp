#include "kit/base/clock.h"

#include <ctime>

namespace Ombrel::Kit {

DateTime SystemClock::UtcNow() const {
    return DateTime::FromUnixSeconds(0) +
           std::chrono::floor<TimeSpan>(std::chrono::system_clock::now().time_since_epoch());
}

std::chrono::seconds SystemClock::BaseUtcOffset() const {
    tzset();
    return std::chrono::seconds(-timezone);
}

}  // namespace Ombrel::Kit
