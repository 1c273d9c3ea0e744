/*
 * Turns the share time / duration into progress without clamping, so `duration` must not be 0 and
 * a later time runs on along the same function.
 */
#include "core/engine/views/routine_curves.h"

#include <numbers>

namespace Ombrel::Engine::AnimationRoutine {

float Linear(float time, float duration) { return time / duration; }

// Starts at 2^-6, about 0.016, and reaches 1 at `duration`.
float Exponent(float time, float duration) { return std::exp2(6 * (time / duration - 1)); }

float CubicParabola(float time, float duration) { return std::pow(1.6f * (time / duration - 0.5f), 3.f) + 0.5f; }

float Tangens(float time, float duration) {
    return std::tan(2 * time / duration - 1) * std::numbers::inv_pi_v<float> + 0.5f;
}

float Sinus(float time, float duration) { return (1 - std::cos(std::numbers::pi_v<float> * time / duration)) / 2; }

float Asseleration(float time, float duration) { return std::pow(time / duration, 2.f); }

float Braking(float time, float duration) { return 1 - std::pow(time / duration - 1, 2.f); }

Vec2 Bezier(Vec2 p0, Vec2 p1, Vec2 p2, float t) { return Lerp(Lerp(p0, p1, t), Lerp(p1, p2, t), t); }

// Blends the curves over the first and the last three points: t = 0 gives `p0`, t = 1 gives `p3`.
Vec2 Bezier(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float t) {
    return Lerp(Bezier(p0, p1, p2, t), Bezier(p1, p2, p3, t), t);
}

}  // namespace Ombrel::Engine::AnimationRoutine
