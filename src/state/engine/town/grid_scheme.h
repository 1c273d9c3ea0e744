// A location's tile grid has two stored forms. The location's own file holds the full one, its base grid. The server
// holds only how the player's grid differs from that.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "kit/base/geometry.h"
#include "kit/base/result.h"
#include "state/engine/town/grid_cell.h"

namespace Ombrel::Engine {

// The ways from a cell or a game zone to its neighbours. On the screen NORD is up to the left, EAST up to the right.
inline constexpr Vec2Int NORD{0, 1}, SOUTH{0, -1}, EAST{1, 0}, WEST{-1, 0};
inline constexpr Vec2Int NORD_EAST{1, 1}, NORD_WEST{-1, 1}, SOUTH_EAST{1, -1}, SOUTH_WEST{-1, -1};
inline constexpr std::array FourSides{NORD, SOUTH, WEST, EAST};

/// By x, then by y.
using GridColumns = std::vector<std::vector<GridElement>>;

struct GridCellChanges {
    /// Indices into the grid.
    Vec2Int Position;
    GridElement Data;

    /// An entry that is faulty in any way has no cell.
    void ReadFrom(Reader& from);
    Value ToValue() const;
};
RECORD(GridCellChanges, Position, Data)

/// The server's copy of one location. Any key may be missing. What cannot be read is left out of it.
struct SavedGrid {
    /// Old saves hold the whole grid here. A push writes the empty text over it.
    struct WholeGrid {
        GridColumns Columns;

        void ReadFrom(Reader& from);
        Value ToValue() const { return ""; }
    };

    WholeGrid Grid;
    /// Always the whole difference from the base grid.
    std::vector<GridCellChanges> GridChanges;
    std::optional<std::vector<Vec2Int>> OpenedGameZones;
    std::optional<int> GridVersion;
};
RECORD(SavedGrid, Grid, GridChanges, OpenedGameZones, GridVersion)

struct ZoneListEntry {
    std::array<float, 4> Color{};
    /// The zone's name, and the number that its cells carry.
    std::string ZoneId;
    int Index = 0;
};
RECORD(ZoneListEntry, Color, ZoneId, Index)

struct GridScheme {
    std::vector<ZoneListEntry> NamedZoneList;
    /// The position of the element [0, 0].
    Vec2Int GridCellsDelta;
    GridColumns GridCells;
    /// The side of a game zone, in cells.
    int GameZonesCellSize = 0;
    std::vector<Vec2Int> OpenedGameZones;
    int DefaultZonesCount = 0;
    /// The version of the base grid that this one was last brought up to.
    int GridVersion = 0;

    /// By indices; null outside the grid and where there is no cell.
    const GridCell* CellAt(Vec2Int index) const;
    GridCell* CellAt(Vec2Int index) { return const_cast<GridCell*>(std::as_const(*this).CellAt(index)); }

    /// By position.
    const GridCell* GetCell(Vec2Int position) const { return CellAt(position - GridCellsDelta); }
    Vec2Int Size() const;

    /// Notes that the cell at these indices differs from the base grid. It is saved as it is now, so that tiles which
    /// the player only tries out later stay out of the save.
    void NoteChange(Vec2Int index);

    /// Lays the server's copy over this base grid. Changes that find no cell are passed over.
    void Merge(const SavedGrid& saved);
    SavedGrid ToSaved() const;

    /// Refuses a grid without cells or without a place, and makes its columns equally long.
    void ReadFrom(Reader& from);
    Value ToValue() const;

    /// As they were last noted, in the order of the first change. It is no part of the full form.
    OrderedMap<Vec2Int, GridCell> ChangedCell;

private:
    void MergeWholeGrid(const GridColumns& saved);
    Result<> EvenOutColumns();
};
RECORD(GridScheme, (NamedZoneList, "ZoneList"), (GridCellsDelta, "PositionDelta"), (GridCells, "Grid"),
       (GameZonesCellSize, "GameZoneSize"), OpenedGameZones, DefaultZonesCount, GridVersion)

struct GridsScheme {
    OrderedMap<std::string, GridScheme> Locations;

    /// A document without "Locations" is the grid of the home town alone.
    void ReadFrom(Reader& from);
    Value ToValue() const;
};
RECORD(GridsScheme, Locations)

}  // namespace Ombrel::Engine
