#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace Ombrel::Kit {

/// A type as a value. The type only needs to be named (`class X;`), not defined.
struct TypeInfo {
    /// With namespaces, for log lines and error texts. Never store it: renaming a class must not lose data.
    std::string_view Name;
};

/// Two types are the same when their ids are equal.
using TypeId = const TypeInfo*;

namespace Detail {

template <class T>
consteval std::string_view NameOf() {
    constexpr std::string_view signature = __PRETTY_FUNCTION__;
    constexpr auto start = signature.find("T = ") + 4;
    return signature.substr(start, signature.size() - start - 1);
}

template <class T>
inline constexpr TypeInfo TypeInfoOf{NameOf<T>()};

}  // namespace Detail

template <class T>
constexpr TypeId TypeOf() {
    return &Detail::TypeInfoOf<T>;
}

/// The same name for a class that only the running program knows. That of a lambda tells the function in which it
/// stands, and no source file as `TypeInfo::Name` would.
std::string ClassNameOf(const std::type_info& type);

}  // namespace Ombrel::Kit
