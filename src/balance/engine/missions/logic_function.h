#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// How a game event's parameter is held against a target.
enum class LogicFunction { EQUAL, CUMULATIVE, MOREOREQUAL };
ENUM_NAMES(LogicFunction, EQUAL, CUMULATIVE, MOREOREQUAL)

}  // namespace Ombrel::Engine
