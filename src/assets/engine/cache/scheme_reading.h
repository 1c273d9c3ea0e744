// How balance content is read: into new shared objects, and as a whole or not at all.
#pragma once

#include "kit/base/records/record.h"
#include "kit/base/result.h"

namespace Ombrel::Engine {

/// An object of some scheme type.
using AnyContent = std::shared_ptr<const void>;

/// Reads and writes one scheme type, on any thread.
struct SchemeCodec {
    /// Null for a JSON null.
    AnyContent (*Read)(Reader& from);
    Value (*Write)(const void* content);
};

template <class Scheme>
AnyContent ReadShared(Reader& from) {
    std::shared_ptr<const Scheme> content;
    Codec<decltype(content)>::Read(from, content);
    return content;
}

template <class Scheme>
inline constexpr SchemeCodec SchemeCodecOf{ReadShared<Scheme>, AnyCodecOf<Scheme>.Write};

/// As `WalkJson`, but every problem in the data is a failure.
Result<> WalkSoundJson(std::string_view json, Reading reading, FunctionRef<void(Reader&)> read);

/// A whole text as one scheme, and just as strictly.
Result<AnyContent> ParseContent(std::string_view json, SchemeCodec codec, Reading reading = {});

}  // namespace Ombrel::Engine
