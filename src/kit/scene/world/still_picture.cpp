#include "kit/scene/world/still_picture.h"

namespace Ombrel::Kit {
namespace {

constexpr int Side = 256;

/// Beyond this many pixels from the origin a float no longer tells one from the next.
constexpr float Farthest = 1e7f;

int SquareOf(float pixel) { return static_cast<int>(std::floor(pixel / Side)); }

bool IsPlainScaling(const Affine& space) {
    return space.AxisX.Y == 0 && space.AxisY.X == 0 && space.AxisX.X == space.AxisY.Y && space.AxisX.X > 0 &&
           space.Origin.Length() < Farthest;
}

}  // namespace

void StillPicture::Draw(Painter& painter, const Affine& toTarget, const Paint& paint) {
    const std::optional<Affine> fromTarget = toTarget.Inverse();
    if (!fromTarget) return;
    const bool isSteady = std::exchange(_scale, toTarget.AxisX.X) == toTarget.AxisX.X && IsPlainScaling(toTarget);
    if (!isSteady) {
        Forget();
        return paint(fromTarget->Bounds(painter.Clip()), toTarget);
    }

    const Vec2 origin{std::round(toTarget.Origin.X), std::round(toTarget.Origin.Y)};
    const Rect view = painter.Clip();
    const int left = SquareOf(view.Min.X - origin.X), right = SquareOf(view.Max.X - origin.X);
    const int bottom = SquareOf(view.Min.Y - origin.Y), top = SquareOf(view.Max.Y - origin.Y);
    for (int row = bottom; row <= top; ++row) {
        for (int column = left; column <= right; ++column) {
            const Rect area = Rect::FromSize(origin + ToVec2({column, row}) * Side, {Side, Side});
            painter.DrawQuad(SquareAt({column, row}, painter, paint), {0, 0, Side, Side}, area, {}, {1, 1, 1, 1});
        }
    }

    // A ring around the view stays, for the player who drags to and fro.
    std::erase_if(_squares, [&](const auto& square) {
        const auto [column, row] = square.first;
        return column < left - 1 || column > right + 1 || row < bottom - 1 || row > top + 1;
    });
}

void StillPicture::Forget(Rect area) {
    std::erase_if(_squares, [&](const auto& square) { return AreaOf(square.first).Overlaps(area); });
}

Rect StillPicture::AreaOf(Vec2Int place) const {
    const float side = Side / _scale;
    return Rect::FromSize(ToVec2(place) * side, {side, side});
}

const Texture& StillPicture::SquareAt(Vec2Int place, Painter& painter, const Paint& paint) {
    const auto [square, isNew] = _squares.try_emplace(place, Side, Side);
    if (isNew) {
        const Vec2 corner = ToVec2(place) * Side;
        painter.DrawInto(square->second, {0, 0, 0, 0},
                         [&] { paint(AreaOf(place), Affine::Of(-corner, {_scale, _scale})); });
    }
    return square->second;
}

}  // namespace Ombrel::Kit
