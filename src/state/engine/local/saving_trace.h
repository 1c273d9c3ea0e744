#pragma once

#include "core/engine/debug_options.h"
#include "kit/base/log.h"

namespace Ombrel::Engine {

/// Logs a step of saving a model, if the debug options ask for that. `options` may be null.
inline void TraceSaving(const DebugOptions* options, std::string_view step, std::string_view dataName) {
    if (options && options->ExtendedLogHTTP) Log::Message("<color=yellow>{0}: {1}</color>", step, dataName);
}

}  // namespace Ombrel::Engine
