#pragma once

#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// What is more transparent can't be made out, so nobody means it by a tap.
inline constexpr float FaintestToTap = 0.3f;

// Both walks leave out the planes below `root`, which have their own turn.

/// Draws an object and all below it, later siblings over earlier ones. Sprites, particles and other drawables
/// of the world have their turn too.
void DrawBranch(Painter& painter, const SceneObject& root, const Branch& inherited);

/// The foremost object at or below `root` that stops a pointer at this point, or null. Controls do so as long as they
/// can be made out, also where an `OpacityGroup` or a plane lets pointers pass.
SceneObject* FindHit(SceneObject& root, Vec2 worldPoint, const Branch& inherited);

/// What the ancestors of an object pass down to it.
Branch InheritedBy(const SceneObject& object);

}  // namespace Ombrel::Kit
