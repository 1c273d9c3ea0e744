#pragma once

#include "kit/base/observable.h"

namespace Ombrel::Engine {

/// The switches of the debug panel that the game itself reads. Where none is bound, all count as off.
struct DebugOptions {
    /// Writes the details of requests, of saving and of the server's time to the log.
    bool ExtendedLogHTTP = true;

    /// Labels show their keys in place of the texts.
    Observable<bool> ShowLocaleKey;
};

}  // namespace Ombrel::Engine
