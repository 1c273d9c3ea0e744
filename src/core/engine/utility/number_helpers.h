#pragma once

#include <cstdint>
#include <string>

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

/// Both ends are included.
template <class Number>
constexpr bool IsInRange(Number value, Number min, Number max) {
    return min <= value && value <= max;
}

constexpr Vec2Int FlipAxis(Vec2Int cell) { return {cell.Y, cell.X}; }

/// Positions count round and round: 33 is 1.
constexpr int BitAt(int position) { return static_cast<int>(1u << (position & 31)); }
constexpr int SetBitTo1(int value, int position) { return value | BitAt(position); }
constexpr int SetBitTo0(int value, int position) { return value & ~BitAt(position); }
constexpr bool IsBitSetTo1(int value, int position) { return (value & BitAt(position)) != 0; }
constexpr bool IsBitSetTo0(int value, int position) { return !IsBitSetTo1(value, position); }

/// "1 234 567", with plain spaces.
std::string ConvertToCashForm(int number);

/// The form of a friend code: digits, then letters without the O. Empty for a negative value.
std::string DecimalTo34Base(std::int64_t value);

}  // namespace Ombrel::Engine
