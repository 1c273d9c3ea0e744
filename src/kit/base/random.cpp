/*
 * Draws numbers from a 64-bit state that `Next` advances once per draw; both `Range` overloads
 * scale its 32 bits to their bounds.
 */
#include "kit/base/random.h"

#include <random>

namespace Ombrel::Kit {

Random::Random() {
    std::random_device device;
    _state = std::uint64_t{device()} << 32 | device();
}

int Random::Range(int least, int end) {
    // Drawn before the check, so an empty range uses up a draw too and later results do not shift.
    const std::uint64_t draw = Next();
    if (end <= least) return least;
    const auto width = static_cast<std::uint64_t>(std::int64_t{end} - least);
    // With a width of 6, a draw of 2^31 gives `least` + 3. The product of two 32-bit numbers fits
    // in 64 bits.
    return static_cast<int>(least + static_cast<std::int64_t>(draw * width >> 32));
}

float Random::Range(float least, float most) {
    constexpr std::uint32_t Steps = (1 << 24) - 1;
    const double share = static_cast<double>(Next() >> 8) / Steps;
    return static_cast<float>(least + (static_cast<double>(most) - least) * share);
}

// SplitMix64: neighbouring seeds, such as order ids, give unrelated draws.
std::uint32_t Random::Next() {
    std::uint64_t mixed = _state += 0x9E3779B97F4A7C15u;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9u;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EBu;
    return static_cast<std::uint32_t>((mixed ^ mixed >> 31) >> 32);
}

}  // namespace Ombrel::Kit
