#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// "?a=1&b&a=2" gives "a" the values "1" and "2", and "b" an empty one. "%20" is decoded; "+" stays.
OrderedMap<std::string, std::vector<std::string>> ParseQueryString(std::string_view query);

}  // namespace Ombrel::Engine
