// The usual tweens, described but not yet played. Positions are in the parent's space unless the name says otherwise.
#pragma once

#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {

class Route;
class SceneObject;

/// Any value of a component or object that has a getter and a setter: `TweenOf(bar, &Bar::Fill, &Bar::SetFill, 1.f,
/// 2)`.
template <class Target, class Read, class Write, class T>
Tween TweenOf(Target& target, Read read, Write write, T end, float seconds) {
    return Tween::To<T>(
        target, [&target, read] { return std::invoke(read, target); },
        [&target, write](T value) { std::invoke(write, target, value); }, end, seconds);
}

/// For all that has `Alpha` and `SetAlpha`.
template <class Target>
Tween FadeTo(Target& target, float alpha, float seconds) {
    return TweenOf(target, &Target::Alpha, &Target::SetAlpha, alpha, seconds);
}

Tween MoveTo(SceneObject& object, Vec2 position, float seconds);
/// These two leave the other axis to others.
Tween MoveXTo(SceneObject& object, float x, float seconds);
Tween MoveYTo(SceneObject& object, float y, float seconds);
Tween MoveInWorldTo(SceneObject& object, Vec2 position, float seconds);
Tween MoveAlong(SceneObject& object, Route route, float seconds);

/// In `jumps` arcs of this height.
Tween JumpTo(SceneObject& object, Vec2 position, float height, int jumps, float seconds);

Tween ScaleTo(SceneObject& object, Vec2 scale, float seconds);
/// Whole turns count: from 0 to -720 is two turns clockwise.
Tween RotateTo(SceneObject& object, float degrees, float seconds);

/// Swings out by `strength` and dies down exactly at rest, with `vibrato` swings a second. With an elasticity of 1 it
/// swings as far to the other side, with 0 not at all.
Tween PunchScale(SceneObject& object, Vec2 strength, float seconds, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(SceneObject& object, float degrees, float seconds, int vibrato = 10, float elasticity = 1);

}  // namespace Ombrel::Kit
