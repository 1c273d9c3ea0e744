// All of this may be used from any thread.
#pragma once

#include <string>
#include <string_view>

#include "kit/base/records/record.h"
#include "kit/base/records/value.h"
#include "kit/base/result.h"

namespace Ombrel::Kit {

/// A JSON text, as the functions below take it. A string with `SpareCapacity` is parsed where it lies; others are
/// copied first, as the parser reads a little beyond the end.
struct JsonText {
    static constexpr std::size_t SpareCapacity = 64;

    JsonText(const std::string& text) : Text(text), HasSpareCapacity(text.capacity() - text.size() >= SpareCapacity) {}
    JsonText(std::string_view text) : Text(text) {}
    JsonText(const char* text) : Text(text) {}

    std::string_view Text;
    bool HasSpareCapacity = false;
};

/// Lets `read` walk the document. A text that is not JSON fails with its line, before anything is read.
Result<> WalkJson(JsonText json, Reading& reading, FunctionRef<void(Reader&)> read);

/// Reads straight into a record, or anything else with a codec. Data that does not fit is no failure: it is added to
/// `reading`, and the rest still loads.
template <class T>
Result<> ReadJson(JsonText json, T& target, Reading& reading) {
    return WalkJson(json, reading, [&](Reader& from) { Codec<T>::Read(from, target); });
}

/// For data that is good as a whole or not at all: every problem is a failure. `source` names the data in it.
template <class T = Value>
Result<T> ParseJson(JsonText json, std::string_view source = "") {
    Reading reading{std::string(source)};
    T target{};
    if (const Result<> parsed = ReadJson(json, target, reading); !parsed) return Failure(parsed.error());
    if (!reading.Problems.empty()) return Failure(reading.Report());
    return target;
}

/// Compact, members in their order. A number that is not finite is written as null.
std::string ToJson(const Value& value);

template <class T>
    requires(!std::convertible_to<T, Value>)
std::string ToJson(const T& source) {
    return ToJson(ToValue(source));
}

/// The line, from 1, of the value at a `ReadProblem`'s path, or of the nearest value around it.
int JsonLineOf(std::string_view json, std::string_view path);

}  // namespace Ombrel::Kit
