// A location's tile grid has two stored forms. The location's own file holds the full one, its base grid. The server
// holds only how the player's grid differs from that.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "kit/base/geometry.h"
#include "state/engine/town/grid_cell.h"

namespace Ombrel::Engine {

/// By x, then by y.
using GridColumns = std::vector<std::vector<GridElement>>;

struct GridCellChanges {
    /// Indices into the grid.
    Vec2Int Position;
    GridElement Data;
};
RECORD(GridCellChanges, Position, Data)

/// The server's copy of one location. Any key may be missing.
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

    /// Notes that the cell at these indices differs from the base grid.
    void NoteChange(Vec2Int index) { ChangedCell.TryAdd(index, {}); }

    /// Lays the server's copy over this base grid. Changes that find no cell are passed over.
    void Merge(const SavedGrid& saved);
    SavedGrid ToSaved() const;

    /// Refuses a grid without cells, and makes its columns equally long.
    void AfterReading();

    /// A set, in the order of the first change. It is no part of the full form.
    OrderedMap<Vec2Int, std::monostate> ChangedCell;

private:
    void MergeWholeGrid(const GridColumns& saved);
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
