#pragma once

#include "kit/base/records/record.h"
#include "kit/canvas/layout/anchors.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

/// The rectangle of an object on a canvas, in canvas units, y up.
///
/// The object's position is the place of the rectangle's pivot. The anchors tie it to the parent's rectangle: when
/// that changes, the object moves with its anchors, and stretches where they lie apart. Position, scale and rotation
/// stay the object's own, so whatever moves objects also moves these. All sizes can be read right after a change.
///
///     { "size": [200, 50], "anchor": "TopLeft", "at": [120, -40] }      "at" counts from the anchor
///     { "anchor": "TopEdge", "size": [-20, 50] }                        20 units narrower than the parent
class CanvasRect : public Component {
public:
    Event<> Resized;

    Vec2 Size() const { return AnchoredSize() + _size; }
    void SetSize(Vec2 size) { SetExtraSize(size - AnchoredSize()); }
    void SetWidth(float width) { SetSize({width, Size().Y}); }
    void SetHeight(float height) { SetSize({Size().X, height}); }

    /// By how much the rectangle is larger than the room between its anchors.
    void SetExtraSize(Vec2 size);

    /// From the anchors to the pivot.
    Vec2 Offset() const;
    void SetOffset(Vec2 offset);

    /// A change keeps offset and extra size.
    const Anchors& GetAnchors() const { return _anchor; }
    void SetAnchors(const Anchors& anchors);

    /// Fractions of the size. `SetPivot` keeps the offset, so the rectangle jumps; `MovePivot` keeps the rectangle.
    Vec2 Pivot() const { return _pivot; }
    void SetPivot(Vec2 pivot);
    void MovePivot(Vec2 pivot);

    /// Covers the parent from now on, but for these margins.
    void FillParent(Vec2 leftAndBottom = {}, Vec2 rightAndTop = {});

    /// Takes this place in the parent's space, whatever the anchors are.
    void PlaceAt(Rect area);

    /// In the object's own space.
    Rect Area() const;

    /// On a screen canvas the world's units are screen pixels. Lower left, upper left, upper right, lower right.
    std::array<Vec2, 4> WorldCorners() const;
    Rect WorldBounds() const;
    bool Contains(Vec2 worldPoint) const;

    /// Null when the parent object has no rectangle.
    CanvasRect* ParentRect() const;

protected:
    void OnCreate() override { FollowParent(); }
    void OnMoved() override;
    void OnParentChanged(bool keptWorldPlace) override;

private:
    Vec2 AnchoredSize() const;
    Vec2 AnchorPoint() const;
    void FollowParent();
    void ReportReshaped();

    Anchors _anchor;
    Vec2 _pivot{0.5f, 0.5f};
    Vec2 _size{100, 100};
    Vec2 _anchorPoint;  // the part of the object's position that is owed to the anchors; a copy needs it too
    std::optional<Rect> _reportedArea;

    RECORD_FRIEND(CanvasRect);
};
RECORD(CanvasRect, _anchor, _pivot, _size, _anchorPoint)

}  // namespace Ombrel::Kit
