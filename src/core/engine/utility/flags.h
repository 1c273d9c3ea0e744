#pragma once

#include <utility>

/// Written after an enumeration whose members are bits, so that they combine with `|` and `&`.
#define FLAG_OPERATORS(Flags)                                               \
    constexpr Flags operator|(Flags left, Flags right) {                    \
        return Flags{std::to_underlying(left) | std::to_underlying(right)}; \
    }                                                                       \
    constexpr Flags operator&(Flags left, Flags right) {                    \
        return Flags{std::to_underlying(left) & std::to_underlying(right)}; \
    }                                                                       \
    constexpr Flags operator~(Flags flags) { return Flags{~std::to_underlying(flags)}; }

namespace Ombrel::Engine {

/// Whether every bit of `wanted` is set.
template <class Flags>
constexpr bool HasFlag(Flags flags, Flags wanted) {
    return (flags & wanted) == wanted;
}

}  // namespace Ombrel::Engine
