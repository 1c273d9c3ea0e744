#pragma once

#include "kit/device/pictures/painter.h"

namespace Ombrel::Kit {

/// Remembers a large picture that seldom changes, in square textures at the size that it has on the screen, so that
/// a frame draws a few squares in place of thousands of pieces. While the size changes, or the picture is turned,
/// it is painted afresh.
class StillPicture {
public:
    /// Paints at least `area` of the picture's own space, which `toTarget` carries to the painter's pixels.
    using Paint = std::function<void(Rect area, const Affine& toTarget)>;

    void Draw(Painter& painter, const Affine& toTarget, const Paint& paint);

    /// An area of the picture's own space, or all of it, looks different now.
    void Forget(Rect area);
    void Forget() { _squares.clear(); }

private:
    using Squares = std::map<Vec2Int, Texture>;

    Rect AreaOf(Vec2Int place) const;
    /// Those for which `isFar` holds leave the picture.
    std::vector<Squares::node_type> TakeSpares(FunctionRef<bool(Vec2Int place)> isFar);
    /// Unless it is there already.
    void PaintSquare(Vec2Int place, std::vector<Squares::node_type>& spares, Painter& painter, const Paint& paint);

    float _scale = 0;
    Squares _squares;
};

}  // namespace Ombrel::Kit
