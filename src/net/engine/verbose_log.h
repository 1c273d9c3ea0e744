#pragma once

#include "core/engine/debug_options.h"
#include "kit/base/log.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

/// Writes the details of the traffic while the debug option `ExtendedLogHTTP` is on. Never give it a password, a
/// token, or a body that may hold one.
class VerboseLog {
public:
    template <class... Args>
    void Write(std::string_view pattern, const Args&... args) const {
        const DebugOptions* options = _options.TryGet();
        if (options && options->ExtendedLogHTTP) Log::Message(pattern, args...);
    }

private:
    Inject<DebugOptions> _options;
};

}  // namespace Ombrel::Engine
