#pragma once

#include "kit/base/color.h"
#include "kit/base/records/record.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/route.h"

namespace Ombrel::Engine {

/// A way that a template lays out, for carts and wagons to follow. It needs at least one point.
class VertexPathCreator : public Component {
public:
    /// In the object's space.
    const std::vector<Vec2>& Path() const { return _path; }
    /// For an editor to draw it in.
    Color PathColor() const { return _pathColor; }

    // In the world, where the object stands now.
    Route GetVertexPath() const { return Route(WorldPoints()); }
    Route GetReversedVertexPath() const;

private:
    std::vector<Vec2> WorldPoints() const;

    std::vector<Vec2> _path;
    Color _pathColor{0, 1, 1, 1};

    RECORD_FRIEND(VertexPathCreator);
};
RECORD(VertexPathCreator, _path, _pathColor)

}  // namespace Ombrel::Engine
