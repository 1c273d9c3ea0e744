#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Stage;
}

namespace Ombrel::Engine {

class TilemapGridService;

/// Lists the cells that the main camera shows. Call `UpdateCalc` first, whenever the camera may have moved.
class TilemapCellsInViewService {
public:
    /// Without a camera or a location, nothing is in view.
    void UpdateCalc();

    /// The list is good until the next call. Places in view that have no cell are only counted.
    const std::vector<Vec2Int>& GetCalculateCellcsInPlayerView(int& outOfBoundCellsCounter);

private:
    /// The cells under the corners of the screen.
    struct PreDataForCellsInPlayerView {
        Vec2Int BottomLeft, TopRight, BottomRight, TopLeft;

        bool Holds(Vec2Int cell) const;
    };

    Inject<TilemapGridService> _grid;
    Inject<Stage> _stage;
    std::optional<PreDataForCellsInPlayerView> _view;
    std::vector<Vec2Int> _cells;
};

}  // namespace Ombrel::Engine
