/*
 * Reads and writes a location's tile grid and lays the player's saved differences over the base
 * grid. Reading a GridScheme gives the base grid; Merge then applies a SavedGrid to it, and
 * ToSaved builds the next one. ChangedCell joins the two: a tile change reaches the save through
 * NoteChange, so a cell altered without it is missing from what ToSaved returns.
 */
#include "state/engine/town/grid_scheme.h"

#include "core/engine/utility/lists.h"
#include "kit/base/records/json.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {
namespace {

bool HasKey(Reader& from, std::string_view key) {
    bool isThere = false;
    from.ForEach([&](Reader& member) { isThere |= member.Key() == key; });
    return isThere;
}

/// Within this reach, no product of a zone and its size overflows.
bool IsFar(Vec2Int place) {
    // The largest product is 10,000 times 10,000, or 100,000,000, which an int holds.
    constexpr int Reach = 10'000;
    return std::min(place.X, place.Y) < -Reach || std::max(place.X, place.Y) > Reach;
}

}  // namespace

void GridCellChanges::ReadFrom(Reader& from) {
    const std::size_t problems = from.Session().Problems.size();
    RecordTypeOf<GridCellChanges>().Read(from, this);
    // The faulty entry stays in the list, but Merge skips it for want of a cell. Without the key
    // check, a missing Position would pass for the default index.
    if (from.Session().Problems.size() > problems || !HasKey(from, "Position")) Data.Cell.reset();
}

Value GridCellChanges::ToValue() const { return RecordTypeOf<GridCellChanges>().Write(this); }

void SavedGrid::WholeGrid::ReadFrom(Reader& from) {
    if (from.Kind() != ValueKind::Text) return Codec<GridColumns>::Read(from, Columns);
    // Empty text leaves Columns empty, and Merge then goes by GridChanges alone.
    if (from.Text().empty()) return;
    if (const Result<> parsed = ReadJson(from.Text(), Columns, from.Session()); !parsed) from.Complain(parsed.error());
}

const GridCell* GridScheme::CellAt(Vec2Int index) const {
    const std::vector<GridElement>* column = TryGet(GridCells, index.X);
    const GridElement* element = column ? TryGet(*column, index.Y) : nullptr;
    return element && element->Cell ? &*element->Cell : nullptr;
}

Vec2Int GridScheme::Size() const {
    return {static_cast<int>(GridCells.size()), GridCells.empty() ? 0 : static_cast<int>(GridCells.front().size())};
}

void GridScheme::NoteChange(Vec2Int index) {
    if (const GridCell* cell = CellAt(index)) ChangedCell[index] = *cell;
}

void GridScheme::Merge(const SavedGrid& saved) {
    // The whole grid must go first: it clears ChangedCell, and would wipe out what the loop below
    // notes.
    if (!saved.Grid.Columns.empty()) MergeWholeGrid(saved.Grid.Columns);
    for (const auto& [index, changed] : saved.GridChanges) {
        GridCell* cell = CellAt(index);
        if (!cell || !changed.Cell) continue;
        changed.Cell->ApplyGridTo(*cell);
        NoteChange(index);
    }
    if (saved.OpenedGameZones) OpenedGameZones = *saved.OpenedGameZones;
    // Zones from a save have not passed the distance check in GridScheme::ReadFrom, so those too
    // far out are dropped here.
    std::erase_if(OpenedGameZones, IsFar);
    GridVersion = saved.GridVersion.value_or(GridVersion);
}

void GridScheme::MergeWholeGrid(const GridColumns& saved) {
    ChangedCell.Clear();
    for (int x = 0; x < std::ssize(saved); ++x) {
        for (int y = 0; y < std::ssize(saved[x]); ++y) {
            const std::optional<GridCell>& savedCell = saved[x][y].Cell;
            GridCell* cell = CellAt({x, y});
            // Cells whose tiles match the base grid are not noted. A saved grid of 400 cells, 3 of
            // them with other tiles, thus shrinks to 3 changes.
            if (!cell || !savedCell || cell->HasTilesOf(*savedCell)) continue;
            *cell = *savedCell;
            NoteChange({x, y});
        }
    }
}

SavedGrid GridScheme::ToSaved() const {
    SavedGrid saved{.OpenedGameZones = OpenedGameZones, .GridVersion = GridVersion};
    for (const auto& [index, cell] : ChangedCell) saved.GridChanges.push_back({index, {cell}});
    return saved;
}

void GridScheme::ReadFrom(Reader& from) {
    if (from.IsNull()) return from.Refuse("a grid");
    if (!RecordTypeOf<GridScheme>().Read(from, this)) return;
    // A missing key would otherwise go unnoticed, as the delta just keeps its default.
    if (!HasKey(from, "PositionDelta")) from.Complain("a grid needs a \"PositionDelta\"");
    if (IsFar(GridCellsDelta) || IsFar({GameZonesCellSize, 0}) || std::ranges::any_of(OpenedGameZones, IsFar))
        from.Complain("the grid lies too far out");
    if (const Result<> evened = EvenOutColumns(); !evened) from.Complain(evened.error());
}

Value GridScheme::ToValue() const { return RecordTypeOf<GridScheme>().Write(this); }

Result<> GridScheme::EvenOutColumns() {
    if (GridCells.empty()) return Failure("a grid needs cells");
    // Column heights 5, 3 and 5 all become 5, while 5, 3 and 6 fail at the third column.
    const std::size_t height = GridCells.front().size();
    for (std::vector<GridElement>& column : GridCells) {
        if (column.size() > height) return Failure("no column of a grid may be longer than the first");
        column.resize(height);
    }
    return {};
}

void GridsScheme::ReadFrom(Reader& from) {
    if (HasKey(from, "Locations"))
        RecordTypeOf<GridsScheme>().Read(from, this);
    else
        Codec<GridScheme>::Read(from, Locations[HomeLocationId]);
}

Value GridsScheme::ToValue() const { return RecordTypeOf<GridsScheme>().Write(this); }

}  // namespace Ombrel::Engine
