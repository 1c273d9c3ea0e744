// Typed reading of the parameters of behaviours, commands and tutorial steps, which come as maps of any values.
#pragma once

#include <optional>

#include "kit/base/geometry.h"
#include "kit/base/log.h"
#include "kit/base/records/json.h"

namespace Ombrel::Engine {

/// None when the key is absent. Numbers, flags and numeric texts convert to each other, halves to the even number, and
/// null reads as the type's default. What cannot be converted is logged and gives none.
template <class T>
std::optional<T> TryGetValue(const Value::Map& values, std::string_view key) {
    const Value* value = values.Find(key);
    if (!value) return std::nullopt;

    Reading reading;
    T result{};
    ReadValue(*value, result, reading);
    if (reading.Problems.empty()) return result;
    Log::Error("Type mismatch! Key: {0}", key);
    return std::nullopt;
}

/// None, without a word in the log, for anything but a list of exactly two numbers.
template <>
inline std::optional<Vec2> TryGetValue(const Value::Map& values, std::string_view key) {
    const Value* value = values.Find(key);
    if (!value || !value->IsList() || value->AsList().size() != 2) return std::nullopt;
    const Value::List& pair = value->AsList();
    if (!std::ranges::all_of(pair, &Value::IsNumber)) return std::nullopt;
    return Vec2{static_cast<float>(pair[0].AsDouble()), static_cast<float>(pair[1].AsDouble())};
}

/// For a record or a list, which may also stand there as a text that holds its JSON. Null gives none.
template <class T>
std::optional<T> SmartTryGetValue(const Value::Map& values, std::string_view key) {
    const Value* value = values.Find(key);
    if (!value || value->IsNull()) return std::nullopt;

    if (value->IsText())
        if (Result<T> parsed = ParseJson<T>(value->AsText())) return std::move(*parsed);
    std::optional<T> result = TryGetValue<T>(values, key);
    if (!result) Log::Error("Cant read data. type: {0}", Describe(value->Kind()));
    return result;
}

}  // namespace Ombrel::Engine
