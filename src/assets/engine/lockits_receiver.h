#pragma once

#include <string>

#include "assets/engine/localisation/lockit_public_scheme.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// Language code to that language's table of keys and texts.
using LockitTables = OrderedMap<std::string, LockitPublicScheme>;

/// Takes the language tables that a pull has brought; there are none when they have not changed.
class ILockitsReceiver {
public:
    virtual ~ILockitsReceiver() = default;

    virtual void MergeDataFromPull(LockitTables tables) = 0;

    /// Tells, when the writing is over, whether all tables taken so far will be there at the next start.
    virtual Task<bool> WaitUntilCachedAsync() = 0;
};

}  // namespace Ombrel::Engine
