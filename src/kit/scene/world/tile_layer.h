#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/scene/world/drawable.h"
#include "kit/scene/world/still_picture.h"
#include "kit/scene/world/tile.h"

namespace Ombrel::Kit {

class TileGrid;

/// Tiles as a template lays them out: a text for each row from the origin's y upwards, a letter for each cell.
struct TilePlan {
    int SubLayer = 0;
    Vec2Int Origin;
    std::vector<std::string> Rows;  ///< a letter that names no tile leaves its cell empty

    void AfterReading();
};
RECORD(TilePlan, SubLayer, Origin, Rows)

/// The cells from `Min` to `Max`, both included.
struct CellBox {
    Vec2Int Min, Max;

    bool Contains(Vec2Int cell) const {
        return cell.X >= Min.X && cell.X <= Max.X && cell.Y >= Min.Y && cell.Y <= Max.Y;
    }
};

/// Ground of rhombic cells: x runs to the upper right, y to the upper left. A cell holds one tile in each sub-layer,
/// and sub-layers are drawn from the lowest up. A tile's pivot lies on the middle of its cell, and its picture may
/// reach up to one cell's size beyond it. Neighbours follow a change by themselves; ground that stays as it is costs
/// a few textures a frame, which the layers of a `TileGrid` share.
class TileLayer : public Drawable {
public:
    /// Whether a condition holds for `tile` at `cell`.
    using NeighbourTest = std::function<bool(const Tile& tile, Vec2Int cell, const TileCondition& condition)>;

    TileLayer();

    Vec2 CellSize() const { return _cellSize; }
    void SetCellSize(Vec2 size);

    /// Draws every tile so much larger. It must still end within one cell's size beyond its cell.
    void SetTileScale(float scale);

    /// The LOWEST corner of a cell.
    Vec2 CellToWorld(Vec2Int cell) const;
    Vec2Int WorldToCell(Vec2 point) const;

    /// The tile must outlive its place here. Null clears the place.
    void Set(Vec2Int cell, int subLayer, const Tile* tile, Color tint = {1, 1, 1, 1});
    const Tile* Get(Vec2Int cell, int subLayer) const;
    void Clear();

    /// One of the tiles that the template gave this layer, or null.
    const Tile* FindTile(const std::string& name) const;

    /// What a place shows now; null for an empty one.
    SpriteRef SpriteAt(Vec2Int cell, int subLayer) const;

    /// Around all cells that hold a tile.
    std::optional<CellBox> FilledCells() const;

    /// Lets the program answer conditions, in place of comparing the tiles of the sub-layer.
    void SetNeighbourTest(NeighbourTest test);

    /// Matches a cell and its neighbours again, after a change in what the neighbour test looks at.
    void Refresh(Vec2Int cell);

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;

protected:
    void OnCreate() override;

private:
    friend class TileGrid;

    struct Placed {
        const Tile* Kind = nullptr;
        Color Tint;
        /// What the rules gave when the layer had seen so many changes.
        mutable const Sprite* Matched = nullptr;
        mutable std::int64_t MatchedAt = -1;
    };
    using SubLayer = std::unordered_map<Vec2Int, Placed>;

    static std::vector<Vec2Int> FromBackToFront(const SubLayer& cells, CellBox box);

    void Lay(const TilePlan& plan);
    /// Of an area of the layer's own space, or of all.
    void ForgetLooks(std::optional<Rect> area = {});
    Affine CellsToLocal() const;
    Rect ReachOf(CellBox cells) const;
    void Paint(Painter& painter, Rect area, const Affine& toTarget) const;

    Vec2 _cellSize{2, 1};
    OrderedMap<std::string, Tile> _tiles;
    std::vector<TilePlan> _plans;

    float _tileScale = 1;
    std::map<int, SubLayer> _subLayers;
    std::int64_t _changes = 0;
    NeighbourTest _neighbourTest;
    mutable std::optional<CellBox> _filledCells;  // none also when it has to be found anew
    Ref<TileGrid> _grid;
    StillPicture _picture;  // while there is no grid

    RECORD_FRIEND(TileLayer);
};
RECORD_DERIVED(TileLayer, Drawable, _cellSize, _tiles, _plans)

}  // namespace Ombrel::Kit
