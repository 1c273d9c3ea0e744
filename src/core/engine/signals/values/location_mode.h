#pragma once

#include "core/engine/utility/flags.h"

namespace Ombrel::Engine {

/// Whose town is shown.
enum class LocationMode { Home = 1, Friend = 2, Both = 3 };
FLAG_OPERATORS(LocationMode)

}  // namespace Ombrel::Engine
