/*
 * Measures a gesture in an object's space and tells its main direction, counted from the press.
 */
#include "kit/canvas/pointer/gesture.h"

#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {

Vec2 Gesture::PositionIn(const SceneObject& space) const { return space.WorldToLocal(WorldPosition()); }

Vec2 Gesture::DeltaIn(const SceneObject& space) const {
    // Converts both ends, so any offset of the space cancels out.
    return PositionIn(space) - space.WorldToLocal(ScreenToWorld.Point(Position - Delta));
}

bool Gesture::IsSideways() const {
    return std::abs(Position.X - PressPosition.X) > std::abs(Position.Y - PressPosition.Y);
}

}  // namespace Ombrel::Kit
