/*
 * Checks the tiles that the map chooses for its cells, how they follow a change, and what is built
 * on top of them: the designer's view and the props. The fixture lays out a small ground from rows
 * of characters, and a test reads sprite names back from the layers. Paint changes one cell in the
 * same order as the map needs it, first in the grid, then in the tiles, then in the bridges around
 * it.
 */
#include "kit/scene/world/camera.h"
#include "map/engine/props/props_controller.h"
#include "map/engine/tiles/debug_tilemap_controller.h"
#include "map/engine/tiles/location_tilemap_view.h"
#include "support/stage_test.h"
#include "support/test_ground.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

class Tilemap : public StageTest {
protected:
    static std::string Shown(const TileLayer& layer, Vec2Int position, int subLayer = 0) {
        // A position without a sprite gives an empty name, so expectations can list bare places as
        // "".
        const SpriteRef sprite = layer.SpriteAt(position, subLayer);
        return sprite ? sprite->Name : "";
    }

    /// From the wooden bridge below to the stone bridge above.
    std::vector<std::string> UrbanAt(Vec2Int cell) {
        std::vector<std::string> names;
        // The four names are, in this order, the wooden bridge, the road, the sidewalk and the
        // stone bridge.
        for (int level = -1; level <= 2; ++level) names.push_back(Shown(ground.View.Urban(), cell, level));
        return names;
    }

    void Paint(Vec2Int position, std::uint8_t terrainId, std::uint8_t urbanId) {
        GridCell& cell = *ground.Grid.GetCell(position);
        GridCell{terrainId, urbanId}.ApplyGridTo(cell);
        // IsWater is asked after the cell was written, so the tiles get the new kind of ground.
        ground.Tilemap.SetGridCell(position, cell, ground.Grid.IsWater(position));
        // Neighbours change their shape as well: clearing {2, 0} turns the bridge end at {1, 0}
        // into a plain bridge piece.
        ground.Tilemap.RefreshBridgesAround(position);
    }

    TestGround ground{container,
                      {"#HHH#..",  //
                       ".~~~.::",  //
                       "-hhh-::",  //
                       "==....x"}};
};

// A tile's number adds up the cells that share the feature: 1 for its own cell, 2 for the next in
// x, 4 for the next in both and 8 for the next in y. The shore at {0, 0} has water at {1, 0} and
// {1, 1}, so 2 + 4 gives shore_6. All four together give no shore, or the plain sand tile.
TEST_F(Tilemap, TerrainFollowsTheFourCellsAroundEachTile) {
    const TileLayer &base = ground.View.BaseTerrain(), &terrain = ground.View.Terrain();
    EXPECT_EQ(Shown(base, {0, 0}), "shore_6");
    EXPECT_EQ(Shown(base, {1, 2}), "shore_3");
    EXPECT_EQ(Shown(base, {1, 0}), "");
    EXPECT_THAT(Shown(base, {5, 1}), StartsWith("grass"));
    EXPECT_THAT(Shown(base, {6, 3}), StartsWith("grass")) << "the end of the grid is no shore";
    EXPECT_EQ(Shown(terrain, {5, 1}, TestGround::Sand), "sand");
    EXPECT_EQ(Shown(terrain, {4, 0}, TestGround::Sand), "sand_edge_4");

    Paint({5, 1}, 0, 0);
    EXPECT_EQ(Shown(base, {5, 1}), "shore_1");
    // Only the tile's own cell has lost its sand, which leaves 2 + 4 + 8 = 14.
    EXPECT_EQ(Shown(terrain, {5, 1}, TestGround::Sand), "sand_edge_14");
    EXPECT_EQ(Shown(terrain, {4, 0}, TestGround::Sand), "");
}

// In these names 1 is a link towards larger x and 4 one towards smaller x, so the middle piece
// with both is bridge_5. An end piece carries the side on which it meets the land.
TEST_F(Tilemap, WaysOverWaterBecomeBridgesWithEnds) {
    EXPECT_THAT(UrbanAt({0, 0}), ElementsAre("", "road_1", "", ""));
    EXPECT_THAT(UrbanAt({1, 0}), ElementsAre("", "", "", "bridge_end_4"));
    EXPECT_THAT(UrbanAt({2, 0}), ElementsAre("", "", "", "bridge_5"));
    EXPECT_THAT(UrbanAt({3, 2}), ElementsAre("wooden_bridge_end_1", "", "", ""));
    EXPECT_THAT(UrbanAt({1, 3}), ElementsAre("", "", "sidewalk_4", ""));

    Paint({2, 0}, 0, 0);
    EXPECT_THAT(UrbanAt({2, 0}), ElementsAre("", "", "", ""));
    EXPECT_THAT(UrbanAt({1, 0}), ElementsAre("", "", "", "bridge_4"));
}

TEST_F(Tilemap, ReadsCellsBackFromTheTiles) {
    // One cell each of road, bridge, open water, sand and sidewalk.
    for (const Vec2Int cell : {Vec2Int{0, 0}, {2, 0}, {2, 1}, {5, 1}, {0, 3}})
        EXPECT_TRUE(ground.Tilemap.GetGridCell(cell).HasTilesOf(*ground.Grid.GetCell(cell))) << cell.X << cell.Y;
}

TEST_F(Tilemap, ShowsAChangeOnGroundThatWasRemembered) {
    SceneObject& camera = root.AddChild("Camera");
    camera.SetLocalPosition(ground.Tilemap.GridToWorld({5, 1}) + Vec2{0, 0.5f});
    camera.Add<Camera>();
    // The sand has to be drawn first, so that the painted water must replace a picture that
    // already exists.
    Step(3);
    EXPECT_GT(PixelAt({160, 90}).R, 200) << "sand";
    Paint({5, 1}, 0, 0);
    EXPECT_LT(PixelAt({160, 90}).R, 120) << "water";
}

TEST_F(Tilemap, ShowsFlagsAndZonesToADesigner) {
    GridCell& cell = *ground.Grid.GetCell({6, 3});
    cell.IsWalkable = true;
    DebugTilemapController editor(ground.View);
    editor.InstantiateTilemap(ground.Grid);

    EXPECT_TRUE(editor.Walkable().Get({6, 3}, 0) && editor.Locked().Get({6, 3}, 0));
    EXPECT_FALSE(editor.Walkable().Get({5, 3}, 0) || editor.Locked().Get({5, 3}, 0));
    EXPECT_TRUE(editor.ZoneMap().Get({5, 3}, 0) && editor.GameZones().Get({1, 0}, 0));
    // Zones are four cells wide here, so zone {1, 0} begins at cell {4, 0}.
    EXPECT_EQ(editor.GameZones().CellToWorld({1, 0}), editor.GridToWorld({4, 0}));
}

TEST_F(Tilemap, PropsStandOnClosedZonesOnly) {
    PropsDataContainer& data = *Make(R"({"PropsPlanter": {"_plants": {"t": ["units/tree"]}, "_zoneSize": 4,
        "_origin": [-1, 0], "_rows": ["ttt_", "t"]}})")
                                    .Get<PropsDataContainer>();
    PropsController props(data);
    props.SetupPropsByTilemap();
    const auto &closed = data.PropsData.at(0).Props, &opened = data.PropsData.at(1).Props;
    EXPECT_TRUE(closed.at(1)->IsActive());
    EXPECT_FALSE(opened.at(0)->IsActive());
    EXPECT_EQ(data.AnimalWaypointsData.at(3).Cell, (Vec2Int{5, 1}));

    // Kept as a Ref of its own, because `closed` refers into the data that RemoveMissingAndNulls
    // is about to shorten and must not be read afterwards.
    const Ref<SceneObject> leftOver = closed[1];
    closed[0]->Destroy();
    data.RemoveMissingAndNulls();
    // One destroyed prop is enough to drop its whole group, and the props still left in that group
    // are destroyed with it.
    EXPECT_EQ(data.PropsData.size(), 1u);
    EXPECT_FALSE(leftOver);
}

}  // namespace
}  // namespace Ombrel::Engine
