/*
 * Files each drawable under the centre of its bounds in a hash map of squares, or in one separate
 * list when it is wider or higher than a square. Insert and Remove reach that list through the
 * same function, so a drawable is found again only with the bounds it was inserted with. Find
 * gathers candidates by square, then tests their own bounds.
 */
#include "kit/scene/world/spatial_grid.h"

namespace Ombrel::Kit {
namespace {

/// In world units: a little more than the picture of a large building.
constexpr float SquareSide = 8;

// Place 20 falls in square 2, and place -1 in square -1. The clamp comes before the cast, as a
// float beyond the range of int has no defined conversion.
int SquareOf(float place) {
    constexpr float Farthest = 1e6f;
    return std::isnan(place) ? 0 : static_cast<int>(std::floor(std::clamp(place / SquareSide, -Farthest, Farthest)));
}

std::int64_t KeyOf(int column, int row) { return column * (std::int64_t{1} << 32) + row; }

}  // namespace

void SpatialGrid::Insert(Drawable& drawable, Rect bounds) { ListFor(bounds).push_back({bounds, &drawable}); }

void SpatialGrid::Remove(Drawable& drawable, Rect bounds) {
    // The drawable must be in this list, since the result of the search is written to untested.
    // The last entry takes its place, so nothing is shifted and the order changes.
    std::vector<Entry>& list = ListFor(bounds);
    *std::ranges::find(list, &drawable, &Entry::Item) = list.back();
    list.pop_back();
}

void SpatialGrid::Find(Rect area, std::vector<Drawable*>& found) const {
    const auto search = [&](const std::vector<Entry>& list) {
        for (const Entry& entry : list) {
            if (entry.Bounds.Overlaps(area)) found.push_back(entry.Item);
        }
    };
    search(_large);

    // What is filed in a square reaches at most half a side beyond it.
    const int left = SquareOf(area.Min.X - SquareSide / 2), right = SquareOf(area.Max.X + SquareSide / 2);
    const int bottom = SquareOf(area.Min.Y - SquareSide / 2), top = SquareOf(area.Max.Y + SquareSide / 2);
    // Counted in floating point, as the product can exceed an int. When the area spans more
    // squares than the map holds, walking the map is shorter.
    if ((right - left + 1.0) * (top - bottom + 1.0) > _squares.size()) {
        for (const auto& [key, list] : _squares) search(list);
        return;
    }
    for (int row = bottom; row <= top; ++row) {
        for (int column = left; column <= right; ++column) {
            if (const auto square = _squares.find(KeyOf(column, row)); square != _squares.end()) search(square->second);
        }
    }
}

std::vector<SpatialGrid::Entry>& SpatialGrid::ListFor(Rect bounds) {
    if (bounds.Width() > SquareSide || bounds.Height() > SquareSide) return _large;
    return _squares[KeyOf(SquareOf(bounds.Centre().X), SquareOf(bounds.Centre().Y))];
}

}  // namespace Ombrel::Kit
