#pragma once

#include "map/engine/tiles/tilemap_controller.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Engine {

class TilemapGridService;

/// A small location for a test with a stage, shown through the container's `TilemapGridService`, which is bound here
/// if it is missing. The first row lies at the origin's y and the next above it, a letter for each cell:
///
///     . grass   : sand   ~ water   x locked grass   (space) no cell
///     # street   = sidewalk   - dirt road   H street over water   h dirt road over water
class TestGround {
public:
    static constexpr int Grass = 1, Sand = 2, Street = 4, Sidewalk = 5, DirtRoad = 6;

    /// Without a list of opened zones, all are opened.
    TestGround(Container& container, const std::vector<std::string>& rows, Vec2Int origin = {}, int zoneSize = 4,
               std::optional<std::vector<Vec2Int>> opened = {});
    ~TestGround();

    static GridScheme SchemeOf(const std::vector<std::string>& rows, Vec2Int origin, int zoneSize);

    GridModel Grid{{.DontSendChanges = true}};
    LocationTilemapView& View;
    TilemapController Tilemap;
    TilemapGridService& Service;
};

}  // namespace Ombrel::Engine
