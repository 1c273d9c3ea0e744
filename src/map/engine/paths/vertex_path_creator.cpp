/*
 * Gives a template's path in world space, forwards or backwards, as a snapshot that does not
 * follow the object afterwards.
 */
#include "map/engine/paths/vertex_path_creator.h"

#include "kit/scene/scene_object.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(VertexPathCreator)

Route VertexPathCreator::GetReversedVertexPath() const {
    std::vector<Vec2> points = WorldPoints();
    std::ranges::reverse(points);
    return Route(std::move(points));
}

std::vector<Vec2> VertexPathCreator::WorldPoints() const {
    std::vector<Vec2> points;
    // Converted at each call, so a moved object gives new points.
    for (const Vec2 point : _path) points.push_back(Object().ToWorld().Point(point));
    return points;
}

}  // namespace Ombrel::Engine
