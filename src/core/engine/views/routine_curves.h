#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

namespace AnimationRoutine {

/// How far a routine has come at a time: about 0 at the start and about 1 at `duration`.
using Formula = float (*)(float time, float duration);

float Linear(float time, float duration);
float Exponent(float time, float duration);
float CubicParabola(float time, float duration);
float Tangens(float time, float duration);
/// Beyond `duration` it swings back and forth.
float Sinus(float time, float duration);
float Asseleration(float time, float duration);
float Braking(float time, float duration);

Vec2 Bezier(Vec2 p0, Vec2 p1, Vec2 p2, float t);
Vec2 Bezier(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float t);

}  // namespace AnimationRoutine

}  // namespace Ombrel::Engine
