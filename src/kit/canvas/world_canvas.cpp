/*
 * Ties canvas rectangles to the world: one class draws a whole branch of widgets as a single
 * drawable and is listed among the canvas planes while enabled, the other fits a tap box to the
 * rectangle. Both listen to the rectangle only while they run.
 */
#include "kit/canvas/world_canvas.h"

#include "kit/canvas/branch_walk.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(WorldCanvas)
COMPONENT(TapRect)

Rect WorldCanvas::LocalBounds() const {
    const CanvasRect* rect = Object().Get<CanvasRect>();
    return rect ? rect->Area() : Rect{};
}

void WorldCanvas::Draw(Painter& painter, const Affine& toTarget) {
    // An object scaled to nothing has no inverse, and nothing to show.
    const std::optional<Affine> fromWorld = Object().ToWorld().Inverse();
    if (!fromWorld) return;
    Branch branch = InheritedBy(Object());
    branch.WorldToTarget = toTarget * *fromWorld;
    DrawBranch(painter, Object(), branch);
}

void WorldCanvas::OnEnable() {
    KeepWhileRunning(Object().GetOrAdd<CanvasRect>().Resized.On([this] { MarkBoundsChanged(); }));
    Drawable::OnEnable();
    _planes->_inWorld.push_back(this);
}

void WorldCanvas::OnDisable() {
    Drawable::OnDisable();
    std::erase(_planes->_inWorld, this);
}

void TapRect::OnEnable() {
    CanvasRect& rect = Object().GetOrAdd<CanvasRect>();
    const auto follow = [this, &rect] {
        SetSize(rect.Size());
        SetOffset(rect.Area().Centre());
    };
    KeepWhileRunning(rect.Resized.On(follow));
    // The event tells only of later changes, so the present size is taken here.
    follow();
    TapBox::OnEnable();
}

}  // namespace Ombrel::Kit
