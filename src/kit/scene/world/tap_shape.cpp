#include "kit/scene/world/tap_shape.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {

COMPONENT(TapBox)
COMPONENT(TapPolygon)
COMPONENT(TapSprite)

bool TapShape::Holds(Vec2 worldPoint) const {
    const std::optional<Affine> fromWorld = Object().ToWorld().Inverse();
    return fromWorld && HoldsLocal(fromWorld->Point(worldPoint) - _offset);
}

void TapShape::OnEnable() { GetStage().GetScenery()._shapes.push_back(this); }

// A town that is being loaded switches each of its thousands of shapes off as soon as it is made.
void TapShape::OnDisable() {
    std::vector<TapShape*>& shapes = GetStage().GetScenery()._shapes;
    shapes.erase(std::ranges::find(shapes.rbegin(), shapes.rend(), this).base() - 1);
}

bool TapBox::HoldsLocal(Vec2 point) const {
    return std::abs(point.X) <= _size.X / 2 && std::abs(point.Y) <= _size.Y / 2;
}

// A point is inside when a ray from it to the right crosses an odd number of edges.
bool TapPolygon::HoldsLocal(Vec2 point) const {
    bool isInside = false;
    for (const Outline& path : _paths) {
        for (std::size_t i = 0; i < path.size(); ++i) {
            const Vec2 from = path[i], to = path[(i + 1) % path.size()];
            if ((from.Y > point.Y) == (to.Y > point.Y)) continue;
            if (point.X < from.X + (to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y)) isInside = !isInside;
        }
    }
    return isInside;
}

bool TapSprite::HoldsLocal(Vec2 point) const {
    const SpriteView* view = Object().Get<SpriteView>();
    return view && view->IsSolidAt(point);
}

}  // namespace Ombrel::Kit
