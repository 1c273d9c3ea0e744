/*
 * Works out a rectangle from its anchors, extra size and pivot, and keeps the object's position in
 * step with the parent. That position is the anchor point plus the offset, and `_anchorPoint`
 * remembers which anchor point it contains. Most setters change a field and call `FollowParent`,
 * which moves the object and reports a changed area; the report makes the child rectangles follow
 * in turn.
 */
#include "kit/canvas/canvas_rect.h"

#include "kit/canvas/widget.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

COMPONENT(CanvasRect)

void CanvasRect::SetExtraSize(Vec2 size) {
    if (Change(_size, size)) FollowParent();
}

Vec2 CanvasRect::Offset() const { return Object().LocalPosition() - _anchorPoint; }

void CanvasRect::SetOffset(Vec2 offset) {
    _anchorPoint = AnchorPoint();
    Object().SetLocalPosition(_anchorPoint + offset);
}

void CanvasRect::SetAnchors(const Anchors& anchors) {
    if (Change(_anchor, anchors)) FollowParent();
}

void CanvasRect::SetPivot(Vec2 pivot) {
    if (Change(_pivot, pivot)) FollowParent();
}

void CanvasRect::MovePivot(Vec2 pivot) {
    // Taken before the pivot changes, while `Area` still counts from the old one.
    const Vec2 place = Object().ToWorld().Point(Area().PointAt(pivot));
    SetPivot(pivot);
    Object().SetWorldPosition(place);
}

void CanvasRect::FillParent(Vec2 leftAndBottom, Vec2 rightAndTop) {
    _anchor = Anchors::Fill();
    // Margins of 10 on the left and 20 on the right give an extra width of -30 and, with the pivot
    // at 0.5, an offset of -5. In a parent 200 wide the rectangle then runs from 10 to 180.
    _size = -(leftAndBottom + rightAndTop);
    SetOffset(leftAndBottom + _size * _pivot);
    FollowParent();
}

void CanvasRect::PlaceAt(Rect area) {
    // Layouts hand sizes back with rounding errors, which must not count as changes.
    constexpr float Tolerance = 0.02f;
    if ((area.Size() - Size()).Length() > Tolerance) SetSize(area.Size());
    SetOffset(area.PointAt(_pivot) - AnchorPoint());
}

Rect CanvasRect::Area() const {
    const Vec2 size = Size();
    return Rect::FromSize(-(size * _pivot), size);
}

std::array<Vec2, 4> CanvasRect::WorldCorners() const {
    const auto corner = [this, area = Area()](float x, float y) {
        return Object().ToWorld().Point(area.PointAt({x, y}));
    };
    return {corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0)};
}

Rect CanvasRect::WorldBounds() const { return Object().ToWorld().Bounds(Area()); }

bool CanvasRect::Contains(Vec2 worldPoint) const {
    // An object scaled to zero has no inverse and contains nothing.
    const std::optional<Affine> fromWorld = Object().ToWorld().Inverse();
    return fromWorld && Area().Contains(fromWorld->Point(worldPoint));
}

CanvasRect* CanvasRect::ParentRect() const {
    const SceneObject* parent = Object().Parent();
    return parent ? parent->Get<CanvasRect>() : nullptr;
}

// A canvas in the world leaves it to the scenery, which knows whether a camera sees it.
void CanvasRect::OnMoved() {
    if (!Object().Get<Drawable>()) MarkChanged();
}

void CanvasRect::OnParentChanged(bool keptWorldPlace) {
    if (keptWorldPlace) {
        // The position already fits the new parent, so only the bookkeeping changes: the offset
        // counts from the new anchor point, and the extra size makes up for the new room so that
        // the total stays as last reported.
        _anchorPoint = AnchorPoint();
        if (_reportedArea) _size = _reportedArea->Size() - AnchoredSize();
    }
    FollowParent();
}

Vec2 CanvasRect::AnchoredSize() const {
    const CanvasRect* parent = _anchor.Min == _anchor.Max ? nullptr : ParentRect();
    return parent ? parent->Size() * (_anchor.Max - _anchor.Min) : Vec2{};
}

Vec2 CanvasRect::AnchorPoint() const {
    const CanvasRect* parent = ParentRect();
    return parent ? parent->Area().PointAt(_anchor.Min + (_anchor.Max - _anchor.Min) * _pivot) : Vec2{};
}

void CanvasRect::FollowParent() {
    // `Offset` still subtracts the old anchor point, before `SetOffset` stores the new one. If
    // that goes from 100 to 120, a position of 95 gives an offset of -5 and becomes 115.
    if (AnchorPoint() != _anchorPoint) SetOffset(Offset());
    const Rect area = Area();
    // Stored before the report, so a call that comes back here with the same area ends quietly.
    if (std::exchange(_reportedArea, area) != area) ReportReshaped();
}

void CanvasRect::ReportReshaped() {
    MarkChanged();
    // A copy, as the callbacks of a resize may change the list of children.
    for (const SceneObject* child : std::vector(Object().Children())) {
        if (CanvasRect* rect = child->Get<CanvasRect>()) rect->FollowParent();
    }
    for (Widget* widget : Object().GetAll<Widget>()) widget->OnResized();
    if (const SceneObject* parent = Object().Parent()) {
        for (Widget* widget : parent->GetAll<Widget>()) widget->OnChildResized();
    }
    Resized.Fire();
}

}  // namespace Ombrel::Kit
