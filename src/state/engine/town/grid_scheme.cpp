#include "state/engine/town/grid_scheme.h"

#include "core/engine/utility/lists.h"
#include "kit/base/json.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {

void SavedGrid::WholeGrid::ReadFrom(Reader& from) {
    if (from.Kind() != ValueKind::Text) return Codec<GridColumns>::Read(from, Columns);
    if (from.Text().empty()) return;
    if (const Result<> parsed = ReadJson(from.Text(), Columns, from.Session()); !parsed) from.Complain(parsed.error());
}

const GridCell* GridScheme::CellAt(Vec2Int index) const {
    const std::vector<GridElement>* column = TryGet(GridCells, index.X);
    const GridElement* element = column ? TryGet(*column, index.Y) : nullptr;
    return element && element->Cell ? &*element->Cell : nullptr;
}

void GridScheme::Merge(const SavedGrid& saved) {
    if (!saved.Grid.Columns.empty()) MergeWholeGrid(saved.Grid.Columns);
    for (const auto& [index, changed] : saved.GridChanges) {
        GridCell* cell = CellAt(index);
        if (!cell || !changed.Cell) continue;
        changed.Cell->ApplyGridTo(*cell);
        NoteChange(index);
    }
    if (saved.OpenedGameZones) OpenedGameZones = *saved.OpenedGameZones;
    GridVersion = saved.GridVersion.value_or(GridVersion);
}

void GridScheme::MergeWholeGrid(const GridColumns& saved) {
    ChangedCell.Clear();
    for (int x = 0; x < std::ssize(saved); ++x) {
        for (int y = 0; y < std::ssize(saved[x]); ++y) {
            const std::optional<GridCell>& savedCell = saved[x][y].Cell;
            GridCell* cell = CellAt({x, y});
            if (!cell || !savedCell || cell->HasTilesOf(*savedCell)) continue;
            *cell = *savedCell;
            NoteChange({x, y});
        }
    }
}

SavedGrid GridScheme::ToSaved() const {
    SavedGrid saved{.OpenedGameZones = OpenedGameZones, .GridVersion = GridVersion};
    for (const Vec2Int index : ChangedCell.Keys())
        if (const GridCell* cell = CellAt(index)) saved.GridChanges.push_back({index, {*cell}});
    return saved;
}

void GridScheme::AfterReading() {
    if (GridCells.empty()) throw std::runtime_error("a grid needs cells");
    const std::size_t height = GridCells.front().size();
    for (std::vector<GridElement>& column : GridCells) {
        if (column.size() > height) throw std::runtime_error("no column of a grid may be longer than the first");
        column.resize(height);
    }
}

void GridsScheme::ReadFrom(Reader& from) {
    bool hasLocations = false;
    from.ForEach([&](Reader& member) { hasLocations |= member.Key() == "Locations"; });
    if (hasLocations)
        RecordTypeOf<GridsScheme>().Read(from, this);
    else
        Codec<GridScheme>::Read(from, Locations[HomeLocationId]);
}

Value GridsScheme::ToValue() const { return RecordTypeOf<GridsScheme>().Write(this); }

}  // namespace Ombrel::Engine
