/*
 * Accepts JSON only when the walk succeeds and leaves no entry in the problem list.
 */
#include "assets/engine/cache/scheme_reading.h"

#include "kit/base/records/json.h"

namespace Ombrel::Engine {

Result<> WalkSoundJson(std::string_view json, Reading reading, FunctionRef<void(Reader&)> read) {
    const Result<> parsed = WalkJson(json, reading, read);
    if (parsed && !reading.Problems.empty()) return Failure(reading.Report());
    return parsed;
}

Result<AnyContent> ParseContent(std::string_view json, SchemeCodec codec, Reading reading) {
    AnyContent content;
    // The codec fills `content` while the walk is still running, so the check below must come
    // before it is returned: a failed walk may leave a partly read object.
    const Result<> parsed = WalkSoundJson(json, std::move(reading), [&](Reader& from) { content = codec.Read(from); });
    if (!parsed) return Failure(parsed.error());
    return content;
}

}  // namespace Ombrel::Engine
