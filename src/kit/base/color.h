#pragma once

#include <optional>
#include <string_view>

namespace Ombrel::Kit {

class Reader;
class Value;

/// Channels from 0 to 1; opaque white unless told otherwise. In data it is a text as `Parse` takes it, or an object
/// with "r", "g", "b" and "a".
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    /// "#rgb", "#rrggbb", "#rrggbbaa", or one of red, blue, orange, green, white, yellow, black and clear.
    static std::optional<Color> Parse(std::string_view text);

    Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }

    /// One tints the other.
    Color operator*(Color other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    bool operator==(const Color&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

Color Lerp(Color from, Color to, float share);

}  // namespace Ombrel::Kit
