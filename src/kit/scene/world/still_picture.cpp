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
    // A ring around the view stays, for the player who drags to and fro. New textures cost more than to paint them, so
    // after a leap of the camera the squares that it has left take the new places.
    std::vector<Squares::node_type> spares = TakeSpares([&](Vec2Int place) {
        return place.X < left - 1 || place.X > right + 1 || place.Y < bottom - 1 || place.Y > top + 1;
    });
    const auto forEachPlace = [&](const auto& use) {
        for (int row = bottom; row <= top; ++row) {
            for (int column = left; column <= right; ++column) use(Vec2Int{column, row});
        }
    };
    // All are painted before the first is shown, as each change of the target takes time.
    forEachPlace([&](Vec2Int place) { PaintSquare(place, spares, painter, paint); });
    forEachPlace([&](Vec2Int place) {
        const Rect area = Rect::FromSize(origin + ToVec2(place) * Side, {Side, Side});
        painter.DrawQuad(_squares.at(place), {0, 0, Side, Side}, area, {}, {1, 1, 1, 1});
    });
}

void StillPicture::Forget(Rect area) {
    std::erase_if(_squares, [&](const auto& square) { return AreaOf(square.first).Overlaps(area); });
}

Rect StillPicture::AreaOf(Vec2Int place) const {
    const float side = Side / _scale;
    return Rect::FromSize(ToVec2(place) * side, {side, side});
}

std::vector<StillPicture::Squares::node_type> StillPicture::TakeSpares(FunctionRef<bool(Vec2Int place)> isFar) {
    std::vector<Squares::node_type> spares;
    for (auto square = _squares.begin(); square != _squares.end();) {
        const auto present = square++;
        if (isFar(present->first)) spares.push_back(_squares.extract(present));
    }
    return spares;
}

void StillPicture::PaintSquare(Vec2Int place, std::vector<Squares::node_type>& spares, Painter& painter,
                               const Paint& paint) {
    if (_squares.contains(place)) return;
    if (spares.empty()) {
        _squares.try_emplace(place, Side, Side);
    } else {
        spares.back().key() = place;
        _squares.insert(std::move(spares.back()));
        spares.pop_back();
    }

    const Vec2 corner = ToVec2(place) * Side;
    painter.DrawInto(_squares.at(place), {0, 0, 0, 0},
                     [&] { paint(AreaOf(place), Affine::Of(-corner, {_scale, _scale})); });
}

}  // namespace Ombrel::Kit
