/*
 * Keeps tiles in one hash map per sub-layer and paints them through a remembered picture. A change
 * to tiles, sizes or the neighbour test goes through `ForgetLooks`, which raises `_changes` so
 * that earlier sprite matches are stale, then drops the picture of the parent grid or, without
 * one, the layer's own. Sprites are matched against their neighbours again only when `Paint` needs
 * them.
 */
#include "kit/scene/world/tile_layer.h"

#include "kit/device/display.h"
#include "kit/device/pictures/sprite_drawing.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/tile_grid.h"

namespace Ombrel::Kit {
namespace {

/// A corner that `CellToWorld` gave belongs to its own cell, whatever rounding has done to it.
Vec2Int CellAround(Vec2 place) {
    // The small lift before the floor puts 2.99995 in cell 3 instead of 2. NaN gives 0, and the
    // clamp keeps the cast and the box widths taken in `FromBackToFront` within an int.
    constexpr float Rounding = 1e-4f, Farthest = 1e8f;
    const auto whole = [&](float value) {
        return std::isnan(value) ? 0 : static_cast<int>(std::floor(std::clamp(value + Rounding, -Farthest, Farthest)));
    };
    return {whole(place.X), whole(place.Y)};
}

CellBox Including(const std::optional<CellBox>& box, Vec2Int cell) {
    if (!box) return {cell, cell};
    return {{std::min(box->Min.X, cell.X), std::min(box->Min.Y, cell.Y)},
            {std::max(box->Max.X, cell.X), std::max(box->Max.Y, cell.Y)}};
}

Rect Widened(Rect area, Vec2 margin) { return {area.Min - margin, area.Max + margin}; }

}  // namespace

COMPONENT(TileLayer)

void TilePlan::AfterReading() { RefuseIfFar(Origin); }

TileLayer::TileLayer() : Drawable(SortingLayer::Ground) {}

void TileLayer::OnCreate() {
    // The grid must be found before the plans are laid, since each `Set` reports its change to it.
    _grid = Object().Parent()->Get<TileGrid>();
    for (const TilePlan& plan : _plans) Lay(plan);
    Keep(GetStage().GetDisplay().PictureLost.On([this] { _picture.Forget(); }));
}

void TileLayer::SetCellSize(Vec2 size) {
    _cellSize = size;
    ForgetLooks();
}

void TileLayer::SetTileScale(float scale) {
    _tileScale = scale;
    ForgetLooks();
}

void TileLayer::Lay(const TilePlan& plan) {
    for (int y = 0; y < std::ssize(plan.Rows); ++y) {
        for (int x = 0; x < std::ssize(plan.Rows[y]); ++x) {
            // With `Origin` {3, 4}, the letter `Rows[1][2]` fills cell {5, 5}.
            if (const Tile* tile = FindTile({plan.Rows[y][x]})) Set(plan.Origin + Vec2Int{x, y}, plan.SubLayer, tile);
        }
    }
}

Vec2 TileLayer::CellToWorld(Vec2Int cell) const { return Object().ToWorld().Point(CellsToLocal().Point(ToVec2(cell))); }

Vec2Int TileLayer::WorldToCell(Vec2 point) const {
    return CellAround(CellsToLocal().Inverse().value_or(Affine{}).Point(Object().WorldToLocal(point)));
}

void TileLayer::Set(Vec2Int cell, int subLayer, const Tile* tile, Color tint) {
    if (tile) {
        Placed& placed = _subLayers[subLayer][cell];
        // Setting the same tile and tint again leaves the picture and the matches as they are.
        if (placed.Kind == tile && placed.Tint == tint) return;
        placed = {tile, tint};
        // A known box just grows. An unknown one stays unknown, because a box around this cell
        // alone would miss the others.
        if (_filledCells) _filledCells = Including(_filledCells, cell);
    } else {
        if (_subLayers[subLayer].erase(cell) == 0) return;
        // The cell may have held up an edge of the box, so `FilledCells` has to walk the tiles
        // again.
        _filledCells.reset();
    }
    Refresh(cell);
}

const Tile* TileLayer::Get(Vec2Int cell, int subLayer) const {
    const auto cells = _subLayers.find(subLayer);
    if (cells == _subLayers.end()) return nullptr;
    const auto placed = cells->second.find(cell);
    return placed == cells->second.end() ? nullptr : placed->second.Kind;
}

void TileLayer::Clear() {
    _subLayers.clear();
    _filledCells.reset();
    ForgetLooks();
}

const Tile* TileLayer::FindTile(const std::string& name) const { return _tiles.Find(name); }

SpriteRef TileLayer::SpriteAt(Vec2Int cell, int subLayer) const {
    const Tile* tile = Get(cell, subLayer);
    if (!tile) return nullptr;
    return tile->SpriteAt(cell, [&](const TileCondition& condition) {
        if (_neighbourTest) return _neighbourTest(*tile, cell, condition);
        // `Same` holds when the neighbour in this sub-layer is the very same tile object. Another
        // code holds when it is not, which includes an empty neighbour.
        return (Get(cell + condition.Offset, subLayer) == tile) == (condition.Code == TileCondition::Same);
    });
}

std::optional<CellBox> TileLayer::FilledCells() const {
    if (_filledCells) return _filledCells;
    for (const auto& [subLayer, cells] : _subLayers) {
        for (const auto& [cell, placed] : cells) _filledCells = Including(_filledCells, cell);
    }
    return _filledCells;
}

void TileLayer::SetNeighbourTest(NeighbourTest test) {
    _neighbourTest = std::move(test);
    ForgetLooks();
}

void TileLayer::Refresh(Vec2Int cell) { ForgetLooks(ReachOf({cell + Vec2Int{-1, -1}, cell + Vec2Int{1, 1}})); }

void TileLayer::ForgetLooks(std::optional<Rect> area) {
    ++_changes;
    if (_grid) {
        const Vec2 place = Object().LocalPosition();
        // The area moves from the layer's space to the grid's. A missing area stays missing and
        // means everything.
        return _grid->ForgetLooks(area.transform([&](Rect own) { return Rect{own.Min + place, own.Max + place}; }));
    }
    if (area)
        _picture.Forget(*area);
    else
        _picture.Forget();
    MarkBoundsChanged();
}

Rect TileLayer::LocalBounds() const { return FilledCells() ? ReachOf(*FilledCells()) : Rect{}; }

void TileLayer::Draw(Painter& painter, const Affine& toTarget) {
    _picture.Draw(painter, toTarget, [&](Rect area, const Affine& toSquare) { Paint(painter, area, toSquare); });
}

// With cell size {2, 1}, a step in x is {1, 0.5} and one in y is {-1, 0.5}, so the lowest corner
// of cell {3, 1} is {2, 2}.
Affine TileLayer::CellsToLocal() const { return {_cellSize / 2, {-_cellSize.X / 2, _cellSize.Y / 2}}; }

Rect TileLayer::ReachOf(CellBox cells) const {
    // `Max` is included, so its far corner lies one cell further. The margin covers pictures that
    // reach beyond their cells.
    return Widened(CellsToLocal().Bounds({ToVec2(cells.Min), ToVec2(cells.Max) + Vec2{1, 1}}), _cellSize);
}

void TileLayer::Paint(Painter& painter, Rect area, const Affine& toTarget) const {
    const std::optional<Affine> localToCells = CellsToLocal().Inverse();
    if (!localToCells) return;
    // Tiles outside the area may still reach into it by up to one cell's size.
    const Rect near = localToCells->Bounds(Widened(area, _cellSize));
    for (const auto& [subLayer, cells] : _subLayers) {
        for (const Vec2Int cell : FromBackToFront(cells, {CellAround(near.Min), CellAround(near.Max)})) {
            const Placed& placed = cells.at(cell);
            // Matches at most once per change count. A new tile starts at -1 and so is matched on
            // its first painting.
            if (std::exchange(placed.MatchedAt, _changes) != _changes) placed.Matched = SpriteAt(cell, subLayer).get();
            if (!placed.Matched) continue;
            const Vec2 middle = CellsToLocal().Point(ToVec2(cell) + Vec2{0.5f, 0.5f});
            const Rect own = placed.Matched->BoundsAt({});
            const Rect bounds{middle + own.Min * _tileScale, middle + own.Max * _tileScale};
            if (bounds.Overlaps(area)) DrawSprite(painter, *placed.Matched, bounds, toTarget, {.Tint = placed.Tint});
        }
    }
}

// Walks the box or the tiles, whichever are fewer.
std::vector<Vec2Int> TileLayer::FromBackToFront(const SubLayer& cells, CellBox box) {
    std::vector<Vec2Int> found;
    // The 1.0 turns the product into a double, as a very large box would overflow an int.
    if ((box.Max.X - box.Min.X + 1.0) * (box.Max.Y - box.Min.Y + 1.0) > cells.size()) {
        for (const auto& [cell, placed] : cells) {
            if (box.Contains(cell)) found.push_back(cell);
        }
    } else {
        for (int x = box.Min.X; x <= box.Max.X; ++x) {
            for (int y = box.Min.Y; y <= box.Max.Y; ++y) {
                if (cells.contains({x, y})) found.push_back({x, y});
            }
        }
    }
    // The hash map has no order of its own. Descending cells put the upper neighbours first, so
    // that the lower ones cover them.
    std::ranges::sort(found, std::greater());
    return found;
}

}  // namespace Ombrel::Kit
