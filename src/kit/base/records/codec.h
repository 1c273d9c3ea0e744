// How each kind of field is read from data and written to it. Most code only needs record.h.
#pragma once

#include <array>
#include <cmath>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <utility>
#include <vector>

#include "kit/base/numbers.h"
#include "kit/base/records/reader.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {

/// A further kind of field gets a specialisation (written in namespace `Ombrel::Kit`) with
///
///     static void Read(Reader& from, T& target);      // complains of bad data and then leaves the target alone
///     static Value Write(const T& source);
///
/// or, for a type of our own, the two members `void ReadFrom(Reader&)` and `Value ToValue() const`.
template <class T>
struct Codec;

template <class T>
concept SelfCoding = requires(T& target, Reader& from) {
    target.ReadFrom(from);
    { std::as_const(target).ToValue() } -> std::same_as<Value>;
};

template <SelfCoding T>
struct Codec<T> {
    static void Read(Reader& from, T& target) { target.ReadFrom(from); }
    static Value Write(const T& source) { return source.ToValue(); }
};

template <>
struct Codec<Value> {
    static void Read(Reader& from, Value& target) { target = from.ToValue(); }
    static Value Write(const Value& source) { return source; }
};

template <>
struct Codec<bool> {
    static void Read(Reader& from, bool& target) { target = from.ToBool().value_or(target); }
    static Value Write(bool source) { return source; }
};

template <std::integral T>
struct Codec<T> {
    static void Read(Reader& from, T& target) {
        constexpr auto most = std::min<std::uint64_t>(std::numeric_limits<T>::max(), INT64_MAX);
        if (const auto number = from.ToInteger(std::numeric_limits<T>::min(), most)) target = static_cast<T>(*number);
    }
    static Value Write(T source) { return source; }
};

template <std::floating_point T>
struct Codec<T> {
    static void Read(Reader& from, T& target) {
        const auto number = from.ToDouble();
        if (!number) return;

        // The usual text of the largest float lies a little above it, so narrow first.
        const auto narrowed = static_cast<T>(*number);
        if (std::isinf(narrowed)) return from.Refuse("a smaller number");
        target = narrowed;
    }
    static Value Write(T source) { return source; }
};

/// Null reads as the empty text. Where the two differ, the field is a `std::optional<std::string>`.
template <>
struct Codec<std::string> {
    static void Read(Reader& from, std::string& target);
    static Value Write(const std::string& source) { return source; }
};

// Enumerations

struct EnumName {
    std::string_view Name;
    std::int64_t Number;
};

template <class E>
struct EnumTag {};

/// The names that `ENUM_NAMES` gave; none for an enumeration that is only ever a number.
template <class E>
std::span<const EnumName> NamesOf() {
    if constexpr (requires { DescribeEnum(EnumTag<E>()); })
        return DescribeEnum(EnumTag<E>());
    else
        return {};
}

namespace Detail {

std::optional<std::int64_t> ParseEnum(std::string_view text, std::span<const EnumName> names);
std::string EnumText(std::int64_t number, std::span<const EnumName> names);
std::optional<std::int64_t> ReadEnum(Reader& from, std::span<const EnumName> names);
std::optional<std::int64_t> ReadFlags(Reader& from, std::span<const EnumName> names);

}  // namespace Detail

/// From a name in any case, or from a number.
template <class E>
std::optional<E> ParseEnum(std::string_view text) {
    const auto number = Detail::ParseEnum(text, NamesOf<E>());
    return number ? std::optional(static_cast<E>(*number)) : std::nullopt;
}

/// The name, or the number of a value without one.
template <class E>
std::string EnumText(E value) {
    return Detail::EnumText(std::to_underlying(value), NamesOf<E>());
}

/// Read from a number or a name, written as a number. Where `|` combines the values, also from "Open, Close".
template <class E>
    requires std::is_enum_v<E>
struct Codec<E> {
    static void Read(Reader& from, E& target) {
        constexpr auto read = requires { target | target; } ? Detail::ReadFlags : Detail::ReadEnum;
        if (const auto number = read(from, NamesOf<E>())) target = static_cast<E>(*number);
    }
    static Value Write(E source) { return std::to_underlying(source); }
};

// What may be absent

template <class T>
struct Codec<std::optional<T>> {
    static void Read(Reader& from, std::optional<T>& target) {
        if (from.IsNull()) return target.reset();
        Codec<T>::Read(from, target.emplace(T()));
    }
    static Value Write(const std::optional<T>& source) { return source ? Codec<T>::Write(*source) : Value(); }
};

/// Reading always makes a new object: whoever shares the old one keeps it unchanged.
template <class T>
struct Codec<std::shared_ptr<T>> {
    using Plain = std::remove_const_t<T>;

    static void Read(Reader& from, std::shared_ptr<T>& target) {
        if (from.IsNull()) return target.reset();
        auto made = std::make_shared<Plain>();
        Codec<Plain>::Read(from, *made);
        target = std::move(made);
    }
    static Value Write(const std::shared_ptr<T>& source) { return source ? Codec<Plain>::Write(*source) : Value(); }
};

// Lists and maps. Reading replaces what they held; null empties them.

namespace Detail {

template <class Items>
Value WriteList(const Items& items) {
    Value::List list;
    list.reserve(items.size());
    for (const typename Items::value_type& item : items) list.push_back(Codec<typename Items::value_type>::Write(item));
    return list;
}

}  // namespace Detail

template <class T>
struct Codec<std::vector<T>> {
    static void Read(Reader& from, std::vector<T>& target) {
        if (!from.ExpectList() && !from.IsNull()) return;
        target.clear();
        target.reserve(from.Size());
        from.ForEach([&](Reader& item) {
            if constexpr (std::same_as<T, bool>)
                target.push_back(item.ToBool().value_or(false));
            else
                Codec<T>::Read(item, target.emplace_back());
        });
    }
    static Value Write(const std::vector<T>& source) { return Detail::WriteList(source); }
};

template <class T, std::size_t Count>
struct Codec<std::array<T, Count>> {
    static void Read(Reader& from, std::array<T, Count>& target) {
        if (!from.ExpectList()) return;
        if (from.Size() != Count) return from.Complain("expected a list of " + std::to_string(Count));
        auto next = target.begin();
        from.ForEach([&](Reader& item) { Codec<T>::Read(item, *next++); });
    }
    static Value Write(const std::array<T, Count>& source) { return Detail::WriteList(source); }
};

/// An object with the members "Key" and "Value".
template <class K, class V>
struct Codec<std::pair<K, V>> {
    static void Read(Reader& from, std::pair<K, V>& target) {
        if (!from.ExpectMap()) return;
        from.ForEach([&](Reader& member) {
            if (EqualsIgnoringCase(member.Key(), "Key")) Codec<K>::Read(member, target.first);
            if (EqualsIgnoringCase(member.Key(), "Value")) Codec<V>::Read(member, target.second);
        });
    }
    static Value Write(const std::pair<K, V>& source) {
        Value::Map map;
        map.Set("Key", Codec<K>::Write(source.first));
        map.Set("Value", Codec<V>::Write(source.second));
        return map;
    }
};

/// How a map's key stands in an object: texts as they are, numbers in decimal, enumerations by name.
template <class K>
struct KeyCodec {
    static auto Read(std::string_view key) {
        if constexpr (std::same_as<K, std::string>)
            return std::optional(key);
        else if constexpr (std::is_enum_v<K>)
            return ParseEnum<K>(key);
        else
            return ParseInt(key);
    }

    static std::string Write(const K& key) {
        if constexpr (std::same_as<K, std::string>)
            return key;
        else if constexpr (std::is_enum_v<K>)
            return EnumText(key);
        else
            return std::to_string(key);
    }
};

/// An object. Where it repeats a key, the last value counts.
template <class K, class V>
struct Codec<OrderedMap<K, V>> {
    static void Read(Reader& from, OrderedMap<K, V>& target) {
        if (!from.ExpectMap() && !from.IsNull()) return;
        target.Clear();
        const std::size_t size = from.Size();
        if (size == 0) return;
        target.Reserve(size);
        from.ForEach([&](Reader& member) {
            const auto key = KeyCodec<K>::Read(member.Key());
            if (!key) return member.Complain("this key does not fit here");
            Codec<V>::Read(member, target[*key]);
        });
    }

    static Value Write(const OrderedMap<K, V>& source) {
        Value::Map map;
        map.Reserve(source.size());
        for (const auto& [key, value] : source) map.Set(KeyCodec<K>::Write(key), Codec<V>::Write(value));
        return map;
    }
};

}  // namespace Ombrel::Kit
