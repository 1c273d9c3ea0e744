// Number rules that must give the same result on every machine and in every language.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Ombrel::Kit {

/// To the nearest whole number, halves to the even one. Like the three below it stops at the ends of `int`, and gives
/// 0 for what is not a number.
int RoundEven(double number);
int FloorToInt(double number);
int CeilToInt(double number);
/// Towards zero.
int TruncateToInt(double number);

/// The nearest `int`: for sums that must not wrap around.
int ClampToInt(std::int64_t number);

/// Adds to a counter that stops at the ends of `int`, and gives its new value.
inline int AddTo(int& counter, int amount) { return counter = ClampToInt(std::int64_t{counter} + amount); }

/// Blanks around the number and a sign are allowed; anything else, or a number that does not fit, gives none.
std::optional<int> ParseInt(std::string_view text);
std::optional<std::int64_t> ParseLong(std::string_view text);
/// With "." before the decimals and an optional exponent. Only finite numbers are read.
std::optional<float> ParseFloat(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

/// The shortest text that reads back as the same number; without an exponent from 0.00001 up to 10^15.
std::string NumberText(float number);
std::string NumberText(double number);

/// "1 234 567". The default separator is a space that does not break.
std::string GroupDigits(std::int64_t number, std::string_view separator = "\u00A0");

}  // namespace Ombrel::Kit
