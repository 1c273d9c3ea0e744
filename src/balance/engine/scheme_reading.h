// How balance content is read: into new shared objects, and as a whole or not at all.
#pragma once

#include "kit/base/record.h"
#include "kit/base/result.h"

namespace Ombrel::Engine {

/// Null for a JSON null.
template <class Scheme>
std::shared_ptr<const void> ReadShared(Reader& from) {
    std::shared_ptr<const Scheme> content;
    Codec<decltype(content)>::Read(from, content);
    return content;
}

/// As `WalkJson`, but every problem in the data is a failure.
Result<> WalkSoundJson(std::string_view json, Reading reading, FunctionRef<void(Reader&)> read);

}  // namespace Ombrel::Engine
