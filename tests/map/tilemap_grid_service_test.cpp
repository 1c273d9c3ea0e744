/*
 * Checks the questions that the game puts to the grid: what lies on a cell, whether a unit fits,
 * who has claimed it, which zones can be opened and which cells are on the screen. The tests share
 * one ground whose coordinates start below zero and which has a missing cell, a locked cell and
 * closed zones, so rounding and gaps are covered along with the plain cases.
 */
#include "map/engine/grid/tilemap_grid_service.h"

#include "kit/base/records/json.h"
#include "kit/scene/world/camera.h"
#include "map/engine/grid/tilemap_cells_in_view_service.h"
#include "support/stage_test.h"
#include "support/test_ground.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;

/// Zones of two by two cells; the four in the lower left are opened.
class GridService : public StageTest {
protected:
    // The first character is cell {-2, -2}, so column c and row r stand for {c - 2, r - 2}. The
    // blank in the third row is thus a missing cell at {-1, 0}, and the "x" is the locked cell {3,
    // -1}.
    TestGround ground{container,
                      {".~#=..",  //
                       "..H-.x",  //
                       ". ....",  //
                       "......",  //
                       "......",  //
                       "......"},
                      {-2, -2},
                      2,
                      {{{-1, -1}, {0, -1}, {-1, 0}, {0, 0}}}};
    TilemapGridService& grid = ground.Service;
};

TEST_F(GridService, SaysWhatIsOnACellAndWhoMayStandThere) {
    using enum ChunkType;
    // This claim is what makes {-2, -1} a Building below and closes it to other units.
    grid.AllocateCells(7, {-2, -1}, {1, 1});
    const struct {
        Vec2Int Cell;
        ChunkType Chunk;
        bool OnWater, OnGround;
    } cases[] = {
        {{-2, -2}, Terrain, false, true},
        {{-1, -2}, Water, true, false},
        {{0, -2}, Terrain | Road | Sidewalk, false, false},
        {{1, -2}, Terrain | Sidewalk, false, true},
        {{0, -1}, Water | Road | Sidewalk, false, false},
        {{-2, -1}, Terrain | Building, false, false},
        {{-1, 0}, None, false, false},
        {{2, 0}, Terrain, false, false},  // a closed zone
        {{-3, 0}, None, false, false},
    };
    for (const auto& [cell, chunk, onWater, onGround] : cases) {
        SCOPED_TRACE(ToJson(cell));
        EXPECT_EQ(grid.GetChunk(cell), chunk);
        EXPECT_EQ(grid.CanPlaseUnit(cell, true, false), onWater);
        EXPECT_EQ(grid.CanPlaseUnit(cell, false, true), onGround);
        EXPECT_FALSE(grid.CanPlaseUnit(cell, false, false));
        EXPECT_EQ(grid.WorldToCell(grid.CellToWorld(cell)), cell);
    }
    EXPECT_TRUE(grid.CanPlaseUnit({0, 0}, {2, 2}, false, true));
    // Two cells wide from x = 1, the unit reaches x = 2, which lies in a closed zone. One cell
    // further left it fits.
    EXPECT_FALSE(grid.CanPlaseUnit({1, 0}, {2, 2}, false, true));
}

TEST_F(GridService, CountsClaimsAndPassesOverMissingCells) {
    // The area runs over the left edge and over the missing cell, and both are skipped. Two claims
    // and one release leave one claim, so unit 7 is still listed.
    for (int time = 0; time < 2; ++time) grid.AllocateCells(7, {-4, 0}, {4, 2});
    grid.ReleaseCells(7, {-4, 0}, {4, 2});
    // The type is spelled out because GetUnits also accepts a position in the world.
    EXPECT_THAT(grid.GetUnits(Vec2Int{-2, 1}), ElementsAre(7));
    EXPECT_FALSE(grid.IsFree({-2, 1}, {3, 1}));
    // An area without width holds no cells and counts as free, even where its corner is claimed.
    EXPECT_TRUE(grid.IsFree({-2, 1}, {0, 3}));
    EXPECT_EQ(grid.GetUnits(grid.CellToWorld({-1, 0})), nullptr);
}

TEST_F(GridService, OffersOnlyWholeUnlockedZones) {
    // Zones round downwards: -1 / 2 belongs to zone -1, not to zone 0.
    EXPECT_EQ(grid.GetGameZoneIndex({-1, 3}), (Vec2Int{-1, 1}));
    EXPECT_THAT(grid.GetLockedNeighbors({0, -1}), ElementsAre());
    // Zone {1, -1} borders on an opened one but contains the locked cell {3, -1}, so it is not
    // offered. Zone {1, 1} touches the opened ones only at a corner.
    EXPECT_THAT(ground.Grid.ZoneToOpen(), ElementsAre(Vec2Int{-1, 1}, Vec2Int{0, 1}, Vec2Int{1, 0}));
}

TEST_F(GridService, ListsTheCellsOnTheScreen) {
    SceneObject& camera = root.AddChild("Camera");
    camera.SetLocalPosition({-1, 0.5f});
    camera.Add<Camera>().SetHalfHeight(2);

    TilemapCellsInViewService view;
    // The cells are worked out here and only read below, so the camera has to stand in its place
    // before this call.
    view.UpdateCalc();
    int outside = 0;
    const std::vector<Vec2Int>& cells = view.GetCalculateCellcsInPlayerView(outside);
    EXPECT_THAT(cells, testing::Contains(Vec2Int{0, 0}));
    EXPECT_THAT(cells, testing::Not(testing::Contains(Vec2Int{3, 3})));
    // The missing cell is left out although it lies close to the camera.
    EXPECT_THAT(cells, testing::Not(testing::Contains(Vec2Int{-1, 0})));
    EXPECT_GT(outside, 1);
}

}  // namespace
}  // namespace Ombrel::Engine
