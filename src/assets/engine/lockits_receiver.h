#pragma once

#include <string>

#include "kit/base/ordered_map.h"

namespace Ombrel::Engine {

/// Language code to that language's table of keys and texts.
using LockitTables = OrderedMap<std::string, OrderedMap<std::string, std::string>>;

/// Takes the language tables that a pull has brought; there are none when they have not changed.
class ILockitsReceiver {
public:
    virtual ~ILockitsReceiver() = default;

    virtual void MergeDataFromPull(LockitTables tables) = 0;
};

}  // namespace Ombrel::Engine
