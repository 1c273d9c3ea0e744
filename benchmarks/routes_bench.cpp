// The town's path finder beside the A* of libtcod, on the same streets and between the same cells.
#include <libtcod/fov.h>
#include <libtcod/path.h>

#include "kit/base/random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/paths/tilemap_path_finder.h"
#include "measure.h"
#include "measured_game.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Tuppet {
namespace {

// Times a thousand searches over 200 by 200 cells, with the town's finder and with libtcod. Both
// sides build the map from IsStreet and take their cells from Journeys, which seeds its own
// Random, so they solve the same tasks. The town's side lends its streets to a running game's grid
// while it searches.
constexpr int Side = 200, Block = 8, RouteCount = 1000;
constexpr std::uint8_t Grass = 1, NoRoad = 0, Street = 4;

/// Blocks of houses. One in seven of the streets that run along y is closed, so that routes need detours.
bool IsStreet(Vec2Int cell) {
    if (cell.Y % Block == 0) return true;
    // Cell {24, 12} lies in blocks 3 and 1, and 3 * 3 + 1 * 5 = 14 divides by 7, so it is closed.
    // {8, 12} gives 8 and stays open. At most 4 of the 25 streets between two rows are closed, so
    // a route always exists.
    return cell.X % Block == 0 && (cell.X / Block * 3 + cell.Y / Block * 5) % 7 != 0;
}

std::vector<std::pair<Vec2Int, Vec2Int>> Journeys() {
    Random random(1);
    const auto onAStreet = [&] { return Vec2Int{random.Range(0, Side), random.Range(0, Side / Block) * Block}; };
    std::vector<std::pair<Vec2Int, Vec2Int>> journeys;
    for (int count = 0; count < RouteCount; ++count) journeys.push_back({onAStreet(), onAStreet()});
    return journeys;
}

void FindRoutes(benchmark::State& state) {
    const auto game = StartMeasuredGame();

    GridScheme streets{.GridCells = GridColumns(Side)};
    for (int x = 0; x < Side; ++x) {
        for (int y = 0; y < Side; ++y)
            streets.GridCells[x].push_back({GridCell{Grass, IsStreet({x, y}) ? Street : NoRoad}});
    }
    const TilemapGridService& grid = game->GetContainer().Get<TilemapGridService>();
    // From here streets holds the game's own grid, and the swap after the loop returns it before
    // the game is destroyed.
    std::swap(grid.Grid().Current(), streets);

    TilemapPathFinder finder(grid, ChunkType::Road);
    const auto journeys = Journeys();
    for (auto _ : state) {
        for (const auto& [from, to] : journeys) {
            const std::optional<CellRoute> route = finder.Search(from, to);
            if (!route || route->back() != to) state.SkipWithError("A route is missing");
        }
    }
    std::swap(grid.Grid().Current(), streets);
}

void FindRoutesWithTcod(benchmark::State& state) {
    constexpr float NoDiagonals = 0;
    TCOD_Map* map = TCOD_map_new(Side, Side);
    for (int x = 0; x < Side; ++x) {
        for (int y = 0; y < Side; ++y) TCOD_map_set_properties(map, x, y, true, IsStreet({x, y}));
    }
    // The path reads the map, so it is made after the map is filled and deleted before it.
    const TCOD_path_t path = TCOD_path_new_using_map(map, NoDiagonals);
    const auto journeys = Journeys();
    for (auto _ : state) {
        for (const auto& [from, to] : journeys)
            if (!TCOD_path_compute(path, from.X, from.Y, to.X, to.Y)) state.SkipWithError("A route is missing");
    }
    TCOD_path_delete(path);
    TCOD_map_delete(map);
}

const Measure routes("town/1000-routes", FindRoutes, FindRoutesWithTcod, Times{0.5});

}  // namespace
}  // namespace Ombrel::Tuppet
