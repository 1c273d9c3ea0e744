/*
 * Draws the running tile layers on the object's direct children as one ground with a common
 * background. Drawing goes through a remembered picture, which calls back to paint what it lacks,
 * so a change in a layer shows for certain only once its area has been forgotten.
 */
#include "kit/scene/world/tile_grid.h"

#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/tile_layer.h"

namespace Ombrel::Kit {
namespace {

const TileLayer* ShownLayerOn(const SceneObject& object) {
    const TileLayer* layer = object.Get<TileLayer>();
    return layer && layer->IsRunning() ? layer : nullptr;
}

Rect Shifted(Rect area, Vec2 way) { return {area.Min + way, area.Max + way}; }

}  // namespace

COMPONENT(TileGrid)

void TileGrid::OnCreate() {
    Keep(GetStage().GetDisplay().PictureLost.On([this] { _picture.Forget(); }));
}

void TileGrid::ForgetLooks(std::optional<Rect> area) {
    if (area)
        _picture.Forget(*area);
    else
        _picture.Forget();
    MarkBoundsChanged();
}

Rect TileGrid::LocalBounds() const {
    std::optional<Rect> all;
    for (const SceneObject* child : Object().Children()) {
        const TileLayer* layer = ShownLayerOn(*child);
        if (!layer || !layer->FilledCells()) continue;
        const Rect bounds = Shifted(layer->LocalBounds(), child->LocalPosition());
        // The first layer is joined with itself, so that no empty rectangle at the origin
        // stretches the result.
        all = all.value_or(bounds).Union(bounds);
    }
    return all.value_or(Rect{});
}

void TileGrid::Draw(Painter& painter, const Affine& toTarget) {
    _picture.Draw(painter, toTarget, [&](Rect area, const Affine& toSquare) { Paint(painter, area, toSquare); });
}

void TileGrid::Paint(Painter& painter, Rect area, const Affine& toTarget) const {
    // The area asked for can reach beyond the layers; the background stops at their common bounds.
    if (const Rect covered = area.Intersection(LocalBounds()); !covered.IsEmpty())
        painter.FillRect(covered, toTarget, _background);
    for (const SceneObject* child : Object().Children()) {
        const Vec2 place = child->LocalPosition();
        // Area and transform shift in opposite ways: for a child at x = 4, an area from 10 to 20
        // becomes 6 to 16 in the layer's space, and the transform adds the 4 again. Only the
        // child's position counts here. Later children paint over earlier ones.
        if (const TileLayer* layer = ShownLayerOn(*child))
            layer->Paint(painter, Shifted(area, -place), toTarget * Affine::Of(place));
    }
}

}  // namespace Ombrel::Kit
