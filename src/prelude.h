// Precompiled into every source file: the standard headers in common use, and how the layers see each other.
#pragma once

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <concepts>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <exception>
#include <expected>
#include <filesystem>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <numeric>
#include <optional>
#include <ranges>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

namespace Ombrel {

/// The 2D engine that the game stands on.
namespace Kit {}

/// What another game could use.
namespace Engine {
using namespace Kit;
}

/// What only this game needs.
namespace Tuppet {
using namespace Engine;
}

/// The game server.
namespace Server {
using namespace Kit;
}

}  // namespace Ombrel
