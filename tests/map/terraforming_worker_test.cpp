/*
 * Checks which kinds of ground a cell accepts and that unapplied changes can be taken back, on a
 * loaded town with a single oak. The worker writes to both the grid and the tilemap, so the tests
 * compare the two after a decline.
 */
#include "map/engine/terraforming/terraforming_worker.h"

#include "map/engine/tiles/location_tilemap_view.h"
#include "support/units_test.h"

namespace Ombrel::Tuppet {
namespace {

using enum ChunkType;

struct TerraformingTest : UnitsTest {
    TerraformingTest() {
        Define("oak", {1, 1});
        LoadTown(R"([{"Id": "oak", "InstanceId": 2, "X": 6, "Y": 6}])");
        worker.emplace(ground->Tilemap, ground->Grid);
    }

    Vec2 At(Vec2Int cell) { return Grid().CellToWorld(cell) + Vec2{0, 0.5f}; }
    const GridCell& Cell(Vec2Int cell) { return *ground->Grid.GetCell(cell); }

    // Empty until LoadTown has run, because it is built from the tilemap and grid of the loaded
    // ground.
    std::optional<TerraformingWorker> worker;
};

TEST_F(TerraformingTest, ACellTakesOnlyWhatSuitsIt) {
    constexpr Vec2Int Grass{3, 3}, Path{4, 3}, Street{5, 3}, Oak{6, 6}, River{3, 12}, Locked{1, 14}, Closed{13, 1},
        Sunk{7, 3};
    worker->SetChunk(At(Path), TestGround::Sidewalk, Sidewalk);
    worker->SetChunk(At(Street), TestGround::DirtRoad, Road);
    worker->SetChunk(At(Sunk), TestGround::Sidewalk, Sidewalk);
    // Water under an existing sidewalk makes a crossing: unlike the open river, the cell still
    // takes a sidewalk, and like any sidewalk it refuses a road.
    worker->SetChunk(At(Sunk), 0, Water);

    const std::pair<Vec2Int, std::string> cases[] = {{Grass, "RSTW"}, {Path, "STW"},  {Street, "RTW"},
                                                     {Oak, "S"},      {River, "RTW"}, {Locked, ""},
                                                     {Closed, ""},    {{99, 99}, ""}, {Sunk, "STW"}};
    for (const auto& [cell, allowed] : cases) {
        std::string taken;
        for (const auto [letter, type] : {std::pair{'R', Road}, {'S', Sidewalk}, {'T', Terrain}, {'W', Water}})
            if (worker->CanSetChunk(At(cell), type)) taken += letter;
        EXPECT_EQ(taken, allowed) << cell.X << " " << cell.Y;
    }
}

TEST_F(TerraformingTest, DecliningGoesBackToWhatWasLastApplied) {
    constexpr Vec2Int Spot{3, 3};
    worker->SetChunk(At(Spot), TestGround::Sand, Terrain);
    worker->ApplyChanges();
    worker->SetChunk(At(Spot), 0, Water);
    worker->SetChunk(At(Spot), TestGround::Street, Road);
    // Both changes since ApplyChanges go at once, the water and the street, and the cell returns
    // to sand rather than to the grass it began with.
    worker->DeclineChanges();

    EXPECT_EQ(Cell(Spot).TerrainId, TestGround::Sand);
    EXPECT_EQ(Cell(Spot).UrbanId, 0);
    EXPECT_TRUE(ground->Tilemap.GetGridCell(Spot).HasTilesOf(Cell(Spot)));
}

}  // namespace
}  // namespace Ombrel::Tuppet
