/*
 * Edits the cells of the grid in place and keeps a copy of each from before its first edit, so
 * that the edits can be kept or undone together. `SetChunk` takes the copy, writes the id and
 * redraws the cell. `ApplyChanges` reports the touched positions to the grid, while
 * `DeclineChanges` writes the copies back and redraws. Either way the copies and markers are then
 * dropped, and the next edit starts afresh.
 */
#include "map/engine/terraforming/terraforming_worker.h"

#include "core/engine/debug_options.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/tiles/location_tilemap_view.h"
#include "map/engine/tiles/tilemap_controller.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

constexpr Color MarkerTint{0, 1, 0, 0.5f};

bool IsRoad(ChunkType type) { return type == ChunkType::Road || type == (ChunkType::Road | ChunkType::Sidewalk); }
bool IsUrban(ChunkType type) { return IsRoad(type) || type == ChunkType::Sidewalk; }
bool IsLand(ChunkType type) { return type == ChunkType::BaseTerrain || type == ChunkType::Terrain; }

}  // namespace

GridCell& TerraformingWorker::CellAt(Vec2 point) const {
    GridCell* cell = _grid.GetCell(_tilemap.WorldToGrid(point));
    if (!cell) throw std::logic_error("There is no cell to edit");
    return *cell;
}

bool TerraformingWorker::CanSetChunk(Vec2 point, ChunkType type) const {
    const Vec2Int position = _tilemap.WorldToGrid(point);
    if (!_grid.IsInBounds(position)) return false;
    // This mode lifts the rules about locks, closed zones and what is built, but not the bounds
    // above: `SetChunk` throws where there is no cell.
    if (IsGoodMode(_debugOptions)) return true;

    const GridCell& cell = CellAt(point);
    if (cell.IsLocked || !_grid.IsGameZoneOpened(position)) return false;

    const ChunkType built = _tilemap.GetChunkType(cell.UrbanId);
    // A road may go on a cell without an urban tile or replace another road, but it does not
    // replace a plain sidewalk.
    if (IsRoad(type)) return cell.IsFree() && (cell.UrbanId == 0 || HasFlag(built, ChunkType::Road));
    // One below which a pond was dug since can still be changed and taken away.
    if (type == ChunkType::Sidewalk) return cell.UrbanId == 0 ? cell.TerrainId != 0 : built == ChunkType::Sidewalk;
    return cell.IsFree();
}

bool TerraformingWorker::CheckExistingChunk(Vec2 point, int id, ChunkType type) const {
    const GridCell& cell = CellAt(point);
    // Water is the terrain id 0, so the given `id` plays no part.
    if (type == ChunkType::Water) return cell.TerrainId == 0;
    if (IsLand(type)) return cell.TerrainId == id;
    return IsUrban(type) && cell.UrbanId == id;
}

bool TerraformingWorker::GetCellIsBusyWithActor(Vec2 point, Vec2 actorPosition) const {
    return _tilemap.WorldToGrid(point) == _tilemap.WorldToGrid(actorPosition);
}

void TerraformingWorker::SetChunk(Vec2 point, int id, ChunkType type) {
    const Vec2Int position = _tilemap.WorldToGrid(point);
    GridCell& cell = CellAt(point);
    // The copy must be taken before the writes below. `try_emplace` leaves an earlier copy alone,
    // so a cell painted three times still goes back to its first state, and it gets one marker at
    // most.
    if (_backup.try_emplace(position, cell).second && !IsUrban(type)) AddMarker(position);

    if (type == ChunkType::Water) cell.TerrainId = 0;
    if (IsLand(type)) cell.TerrainId = static_cast<std::uint8_t>(id);
    if (IsUrban(type)) cell.UrbanId = static_cast<std::uint8_t>(id);
    Redraw(position);
}

void TerraformingWorker::AddMarker(Vec2Int position) {
    // Without a template the edits work as usual, only unmarked.
    if (!MarkerTemplate) return;
    SceneObject& marker = CopyOf(*MarkerTemplate, _tilemap.View().Object());
    marker.SetWorldPosition(_tilemap.GridToWorld(position));
    marker.Get<SpriteView>()->SetTint(MarkerTint);
    marker.SetActive(true);
    _markers.emplace_back(marker);
}

void TerraformingWorker::Redraw(Vec2Int position) {
    // Whether the cell is water is asked of the grid, so the new ids must be written before this
    // call.
    _tilemap.SetGridCell(position, *_grid.GetCell(position), _grid.IsWater(position));
    _tilemap.RefreshBridgesAround(position);
}

int TerraformingWorker::ChangedCells() const {
    // A cell that was painted and then painted back is still in `_backup`, so the size of the map
    // would count too many.
    return static_cast<int>(std::ranges::count_if(
        _backup, [this](const auto& entry) { return !_grid.GetCell(entry.first)->HasTilesOf(entry.second); }));
}

void TerraformingWorker::ApplyChanges() {
    if (_backup.empty()) return;
    const auto positions = std::views::keys(_backup);
    // The keys are only a view of `_backup`, so they are copied into a vector and handed over
    // before `ClearChanges` empties the map.
    _grid.AddGridChanges(std::vector(positions.begin(), positions.end()));
    _grid.SetGridDirty();
    ClearChanges();
}

void TerraformingWorker::DeclineChanges() {
    for (const auto& [position, before] : _backup) {
        // The lookup needs no test for null, since positions enter `_backup` only after `CellAt`
        // has found their cell.
        before.ApplyGridTo(*_grid.GetCell(position));
        Redraw(position);
    }
    ClearChanges();
}

void TerraformingWorker::ClearChanges() {
    _backup.clear();
    // The exchange empties `_markers` before the first marker is destroyed, and markers that are
    // already gone are skipped.
    for (const Ref<SceneObject>& marker : std::exchange(_markers, {}))
        if (marker) marker->Destroy();
}

}  // namespace Ombrel::Engine
