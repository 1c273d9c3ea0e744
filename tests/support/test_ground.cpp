/*
 * Turns rows of letters into a grid and shows it as a tilemap on the stage. The constructor makes
 * the view, the tilemap on it and the service, then fills the grid and opens its zones, and only
 * after that gives the grid to the service and the tilemap. The destructor takes this down from
 * the service to the view.
 */
#include "support/test_ground.h"

#include "kit/base/wiring/container.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/tiles/location_tilemap_view.h"

namespace Ombrel::Engine {
namespace {

// Water is a cell with nothing set, whereas a space, or a letter that is not listed, gives no cell
// at all.
std::optional<GridCell> CellOf(char letter) {
    switch (letter) {
        case '.': return GridCell{TestGround::Grass};
        case ':': return GridCell{TestGround::Sand};
        case '~': return GridCell{};
        case 'x': return GridCell{.TerrainId = TestGround::Grass, .IsLocked = true};
        case '#': return GridCell{TestGround::Grass, TestGround::Street};
        case '=': return GridCell{TestGround::Grass, TestGround::Sidewalk};
        case '-': return GridCell{TestGround::Grass, TestGround::DirtRoad};
        case 'H': return GridCell{0, TestGround::Street};
        case 'h': return GridCell{0, TestGround::DirtRoad};
        default: return std::nullopt;
    }
}

LocationTilemapView& MakeView(Container& container) {
    SceneObject* view = container.Get<ViewTemplates>().Instantiate("Tilemap/Base", container.Get<Stage>().Root());
    return *view->Get<LocationTilemapView>();
}

TilemapGridService& ServiceOf(Container& container) {
    if (!container.TryGet<TilemapGridService>()) container.Bind<TilemapGridService>();
    return container.Get<TilemapGridService>();
}

}  // namespace

TestGround::TestGround(Container& container, const std::vector<std::string>& rows, Vec2Int origin, int zoneSize,
                       std::optional<std::vector<Vec2Int>> opened)
    : View(MakeView(container)), Tilemap(View), Service(ServiceOf(container)) {
    Grid.LocationId = "Main";
    Grid.Replace({{{"Main", SchemeOf(rows, origin, zoneSize)}}});
    Grid.Current().OpenedGameZones = opened.value_or(std::vector<Vec2Int>());
    // An empty list differs from none: it skips this loop too, so no zone is opened here.
    for (int x = 0; x < Grid.SizeX() && !opened; ++x) {
        for (int y = 0; y < Grid.SizeY(); ++y) {
            // The loop walks cells, not zones, so with zones of 4 up to 16 cells lead to the same
            // one. The check below opens it just once.
            const Vec2Int zone = Grid.GetGameZoneIndex(origin + Vec2Int{x, y});
            if (!Grid.IsOpened(zone)) Grid.SetZoneOpened(zone);
        }
    }
    Service.Initialize(Tilemap, Grid);
    Tilemap.InstantiateTilemap(Grid);
}

TestGround::~TestGround() {
    // The service was given Tilemap and Grid, which end after this body, so it has to let go
    // first. The view hangs below the stage's root and would outlive this object if it were not
    // destroyed here.
    Service.Unload();
    View.Object().Destroy();
}

GridScheme TestGround::SchemeOf(const std::vector<std::string>& rows, Vec2Int origin, int zoneSize) {
    GridScheme scheme{.GridCellsDelta = origin, .GameZonesCellSize = zoneSize};
    // Cells are stored by column, as GridCells[x][y], so each row adds one cell to every column:
    // the rows "#." and ".~" give the columns "#." and ".~" again, but "##" and ".." give "#."
    // twice. The first row sets the width; an empty list or a shorter later row makes at() throw.
    scheme.GridCells.resize(rows.at(0).size());
    for (const std::string& row : rows) {
        for (std::size_t x = 0; x < scheme.GridCells.size(); ++x) scheme.GridCells[x].push_back({CellOf(row.at(x))});
    }
    return scheme;
}

}  // namespace Ombrel::Engine
