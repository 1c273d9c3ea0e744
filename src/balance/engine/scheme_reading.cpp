/*
 * Walks JSON strictly, so that problems noted on the way make the result a failure.
 */
#include "balance/engine/scheme_reading.h"

#include "kit/base/json.h"

namespace Ombrel::Engine {

Result<> WalkSoundJson(std::string_view json, Reading reading, FunctionRef<void(Reader&)> read) {
    const Result<> parsed = WalkJson(json, reading, read);
    // The walk can succeed and still leave problems in `reading`; a failure of the walk itself is
    // passed on unchanged.
    if (parsed && !reading.Problems.empty()) return Failure(reading.Report());
    return parsed;
}

}  // namespace Ombrel::Engine
