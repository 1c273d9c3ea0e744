#pragma once

#include "kit/scene/world/drawable.h"
#include "kit/scene/world/still_picture.h"

namespace Ombrel::Kit {

/// Draws the `TileLayer`s of its children, the first lowest, over a plain background, and remembers them all as one
/// picture: a further layer then costs nothing per frame. A layer may be shifted, but not scaled or turned.
class TileGrid : public Drawable, public IDrawsBranch {
public:
    TileGrid() : Drawable(SortingLayer::Ground) {}

    /// An area of the grid's own space, or all of it, looks different now. The layers call this themselves.
    void ForgetLooks(std::optional<Rect> area = {});

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;

protected:
    void OnCreate() override;
    void OnChildrenChanged() override { ForgetLooks(); }

private:
    void Paint(Painter& painter, Rect area, const Affine& toTarget) const;

    /// Shows between the tiles, as far as the layers reach.
    Color _background{0, 0, 0, 0};

    StillPicture _picture;

    RECORD_FRIEND(TileGrid);
};
RECORD_DERIVED(TileGrid, Drawable, _background)

}  // namespace Ombrel::Kit
