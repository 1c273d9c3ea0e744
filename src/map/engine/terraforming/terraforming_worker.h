#pragma once

#include "core/engine/signals/values/chunk_type.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/scene_object.h"
#include "state/engine/town/grid_cell.h"

namespace Ombrel::Engine {

struct DebugOptions;
class GridModel;
class TilemapController;

/// Changes the ground and the roads of a location, cell by cell. The grid and the map show an edit at once, but only
/// `ApplyChanges` has it saved. Get one from `LocationManager::StartTerraforming`.
///
/// Cells are named by a point of the world. Ask `CanSetChunk` first: the others need a cell that exists.
class TerraformingWorker {
public:
    TerraformingWorker(TilemapController& tilemap, GridModel& grid) : _tilemap(tilemap), _grid(grid) {}

    /// A switched-off object with a `SpriteView`. A copy marks each cell whose ground has changed.
    Ref<SceneObject> MarkerTemplate;

    bool CanSetChunk(Vec2 point, ChunkType type) const;
    /// Whether the cell holds already what `SetChunk` would write.
    bool CheckExistingChunk(Vec2 point, int id, ChunkType type) const;
    /// A road or a sidewalk with the id 0 erases the one that is there.
    void SetChunk(Vec2 point, int id, ChunkType type);

    bool GetCellIsBusyWithActor(Vec2 point, Vec2 actorPosition) const;

    /// Those that differ from what was last applied.
    int ChangedCells() const;
    void ApplyChanges();
    void DeclineChanges();

private:
    GridCell& CellAt(Vec2 point) const;
    void AddMarker(Vec2Int position);
    void Redraw(Vec2Int position);
    void ClearChanges();

    TilemapController& _tilemap;
    GridModel& _grid;
    Inject<DebugOptions> _debugOptions;

    /// Each touched cell as it was before its first edit.
    std::map<Vec2Int, GridCell> _backup;
    std::vector<Ref<SceneObject>> _markers;
};

}  // namespace Ombrel::Engine
