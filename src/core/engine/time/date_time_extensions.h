#pragma once

#include "kit/base/date_time.h"

namespace Ombrel::Engine {

/// From `start` up to but without `end`.
inline bool InRange(DateTime date, DateTime start, DateTime end) { return start <= date && date < end; }

}  // namespace Ombrel::Engine
