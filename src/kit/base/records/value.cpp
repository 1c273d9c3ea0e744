/*
 * Stores one JSON-like value in a variant whose alternatives stand in the order of ValueKind, so
 * that the variant's index is the kind. The typed getters pass through Expect, which throws for
 * another kind, while Find and the key operator answer a miss with a null pointer or a shared null
 * value.
 */
#include "kit/base/records/value.h"

#include "kit/base/numbers.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {

Value::Value() = default;
// Widening 0.1f directly would give about 0.10000000149; its text "0.1" parses to the double
// nearest 0.1. If the text does not parse, the widened number is kept.
Value::Value(float number) : _data(ParseDouble(NumberText(number)).value_or(number)) {}
Value::Value(double number) : _data(number) {}
Value::Value(std::string text) : _data(std::move(text)) {}
Value::Value(List list) : _data(std::move(list)) {}
Value::Value(Map map) : _data(std::move(map)) {}
Value::Value(const Value& other) = default;
Value::Value(Value&& other) noexcept = default;
Value::~Value() = default;

// Taking other by value completes the copy before the old data goes, so a value can be assigned
// one of its own members.
Value& Value::operator=(Value other) noexcept {
    _data = std::move(other._data);
    return *this;
}

template <class T>
const T& Value::Expect(ValueKind kind) const {
    if (const T* held = std::get_if<T>(&_data)) return *held;
    throw std::logic_error(Format("Expected {0}, found {1}", Describe(kind), Describe(Kind())));
}

bool Value::AsBool() const { return Expect<bool>(ValueKind::Bool); }
std::int64_t Value::AsInteger() const { return Expect<std::int64_t>(ValueKind::Integer); }
const std::string& Value::AsText() const { return Expect<std::string>(ValueKind::Text); }
const Value::List& Value::AsList() const { return Expect<List>(ValueKind::List); }
Value::List& Value::AsList() { return const_cast<List&>(std::as_const(*this).AsList()); }
const Value::Map& Value::AsMap() const { return Expect<Map>(ValueKind::Map); }
Value::Map& Value::AsMap() { return const_cast<Map&>(std::as_const(*this).AsMap()); }

double Value::AsDouble() const {
    return Kind() == ValueKind::Integer ? static_cast<double>(AsInteger()) : Expect<double>(ValueKind::Double);
}

const Value* Value::Find(std::string_view key) const { return IsMap() ? AsMap().Find(key) : nullptr; }

const Value& Value::operator[](std::string_view key) const {
    // Its own Find gives null, so value["a"]["b"] ends here again when "a" is missing.
    static const Value absent;
    const Value* member = Find(key);
    return member ? *member : absent;
}

bool Value::operator==(const Value& other) const {
    // JSON does not tell 2.0 from 2.
    if (Kind() != other.Kind()) return IsNumber() && other.IsNumber() && AsDouble() == other.AsDouble();
    return _data == other._data;
}

std::string_view Describe(ValueKind kind) {
    // Indexed by the kind's number, so the order must follow ValueKind.
    static constexpr std::array Names{"null",   "true or false", "a whole number", "a number",
                                      "a text", "a list",        "an object"};
    return Names[std::to_underlying(kind)];
}

}  // namespace Ombrel::Kit
