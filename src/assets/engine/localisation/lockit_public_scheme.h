#pragma once

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// The texts of one language by their keys, as the server, the cache and the shipped copy hold them.
using LockitPublicScheme = OrderedMap<std::string, std::string>;

}  // namespace Ombrel::Engine
