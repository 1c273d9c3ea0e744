#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Kit {

enum class ValueKind { Null, Bool, Integer, Double, Text, List, Map };

/// Data without a fixed shape: all that JSON can say. Copies are deep. `FromValue` in record.h turns one into a type.
class Value {
public:
    using List = std::vector<Value>;
    using Map = OrderedMap<std::string, Value>;

    Value();
    Value(std::nullptr_t) : Value() {}
    Value(std::same_as<bool> auto flag) : Value() { _data.emplace<bool>(flag); }
    template <std::integral Integer>
        requires(!std::same_as<Integer, bool>)
    Value(Integer number) : Value() {
        _data.emplace<std::int64_t>(static_cast<std::int64_t>(number));
    }
    /// Keeps the float's shortest text: 0.1f becomes 0.1.
    Value(float number);
    Value(double number);
    Value(std::string text);
    Value(std::string_view text) : Value(std::string(text)) {}
    Value(const char* text) : Value(std::string(text)) {}
    Value(List list);
    Value(Map map);

    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(Value other) noexcept;
    ~Value();

    ValueKind Kind() const { return static_cast<ValueKind>(_data.index()); }
    bool IsNull() const { return Kind() == ValueKind::Null; }
    bool IsBool() const { return Kind() == ValueKind::Bool; }
    bool IsNumber() const { return Kind() == ValueKind::Integer || Kind() == ValueKind::Double; }
    bool IsText() const { return Kind() == ValueKind::Text; }
    bool IsList() const { return Kind() == ValueKind::List; }
    bool IsMap() const { return Kind() == ValueKind::Map; }

    /// These throw `std::logic_error` when the value is of another kind; `AsDouble` takes an integer too.
    bool AsBool() const;
    std::int64_t AsInteger() const;
    double AsDouble() const;
    const std::string& AsText() const;
    const List& AsList() const;
    List& AsList();
    const Map& AsMap() const;
    Map& AsMap();

    /// The member under exactly this key; null when there is none, or when this is no map.
    const Value* Find(std::string_view key) const;

    /// As `Find`, but what is absent reads as a null value, so that look-ups can be chained.
    const Value& operator[](std::string_view key) const;

    bool operator==(const Value& other) const;

private:
    template <class T>
    const T& Expect(ValueKind kind) const;

    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Map> _data;
};

/// "a number", "a list": for error texts.
std::string_view Describe(ValueKind kind);

}  // namespace Ombrel::Kit
