/*
 * Lists the cells under the camera's rectangle. `UpdateCalc` keeps the cells under its four
 * corners, and the listing scans the box that they span on the grid. The screen lies slantwise in
 * that box, so `Holds` drops what is beyond its edges. The corners stay as they were until the
 * next `UpdateCalc`, while the grid's bounds are asked at each listing.
 */
#include "map/engine/grid/tilemap_cells_in_view_service.h"

#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Engine {

// On the screen, x - y runs to the right and x + y upwards.
bool TilemapCellsInViewService::PreDataForCellsInPlayerView::Holds(Vec2Int cell) const {
    const int across = cell.X - cell.Y, up = cell.X + cell.Y;
    return across >= TopLeft.X - TopLeft.Y && across <= TopRight.X - TopRight.Y && up >= BottomLeft.X + BottomLeft.Y &&
           up <= TopLeft.X + TopLeft.Y;
}

void TilemapCellsInViewService::UpdateCalc() {
    const Camera* camera = _stage->GetScenery().MainCamera();
    if (!camera || !_grid->IsInitialized()) return _view.reset();

    const auto cellAt = [&, seen = camera->View()](Vec2 corner) { return _grid->WorldToCell(seen.PointAt(corner)); };
    // The order is that of the struct's fields: bottom left, top right, bottom right, top left.
    _view = {cellAt({0, 0}), cellAt({1, 1}), cellAt({1, 0}), cellAt({0, 1})};
}

const std::vector<Vec2Int>& TilemapCellsInViewService::GetCalculateCellcsInPlayerView(int& outOfBoundCellsCounter) {
    _cells.clear();
    outOfBoundCellsCounter = 0;
    if (!_view) return _cells;

    // With corners (-3, 1), (3, -1), (1, -3) and (-1, 3) in that order, x and y both run from -3
    // to 3. Cell (3, 3) is dropped, as its sum 6 is above the top edge's 2.
    for (int x = _view->BottomLeft.X; x <= _view->TopRight.X; ++x) {
        for (int y = _view->BottomRight.Y; y <= _view->TopLeft.Y; ++y) {
            if (!_view->Holds({x, y})) continue;
            if (_grid->IsInBounds({x, y}))
                _cells.push_back({x, y});
            else
                ++outOfBoundCellsCounter;
        }
    }
    return _cells;
}

}  // namespace Ombrel::Engine
