/*
 * Turns a share of time into a share of the way. One table holds the ease-in shapes, and their out
 * and in-out forms are mirrored from these. The table must keep the order of the enum, because the
 * shape is found by arithmetic on the enum's value.
 */
#include "kit/scene/motion/ease.h"

#include <numbers>

namespace Ombrel::Kit {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float Sine(float time) { return 1 - std::cos(time * Pi / 2); }
float Quad(float time) { return time * time; }
float Cubic(float time) { return time * time * time; }
float Quint(float time) { return Cubic(time) * Quad(time); }
float Circ(float time) { return 1 - std::sqrt(1 - time * time); }
float Elastic(float time) { return std::exp2(10 * (time - 1)) * std::cos((time - 1) * 2 * Pi / 0.3f); }

float Back(float time) {
    constexpr float Overshoot = 1.70158f;
    return time * time * ((Overshoot + 1) * time - Overshoot);
}

/// The highest of four arcs, each half as wide as the next; the last one peaks at the end.
float Bounce(float time) {
    // A height is the square of half the arc's width, so neighbours meet at 0: 0.5 + 0.25 and 1.25
    // - 0.5 are both 0.75.
    constexpr std::pair<float, float> MiddlesAndHeights[] = {
        {0.125f, 1 / 64.f}, {0.5f, 1 / 16.f}, {1.25f, 1 / 4.f}, {2.75f, 1}};
    float height = 0;
    for (const auto& [middle, top] : MiddlesAndHeights) height = std::max(height, top - Quad(time * 2.75f - middle));
    return height;
}

constexpr std::array EasingIn{Sine, Quad, Cubic, Quint, Circ, Back, Elastic, Bounce};

}  // namespace

float Evaluate(Ease ease, float time) {
    // Elastic does not give exactly 0 at time 0, so the ends bypass the shapes.
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    // `InOutCubic` is 9, so its index is 8: 8 / 3 = 2 picks `Cubic`, and 8 % 3 = 2 the in-out
    // form. `Linear` is 0 and wraps to a huge index, which the next line catches.
    const auto index = static_cast<std::size_t>(ease) - 1;
    if (index >= EasingIn.size() * 3) return time;

    const auto in = EasingIn[index / 3];
    switch (index % 3) {
        case 0: return in(time);
        case 1: return 1 - in(1 - time);
        default: return time < 0.5f ? in(2 * time) / 2 : 1 - in(2 - 2 * time) / 2;
    }
}

}  // namespace Ombrel::Kit
