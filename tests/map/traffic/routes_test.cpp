/*
 * Checks route finding on small grids drawn as text, where # is road, the column gives x and the
 * row gives y. On builds the ground and a finder over it; Search and GetNearestNode are then
 * compared on random streets with slow, plain versions written here. The other tests pin down the
 * search limit, buildings, road shapes, the points that cars and citizens pass through, and paths
 * over a graph of nodes.
 */
#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/navigation/tilemap_navigator.h"
#include "map/engine/paths/path_finder.h"
#include "map/engine/paths/tilemap_path_finder.h"
#include "map/engine/paths/vertex_path_creator.h"
#include "map/game/traffic/actor_kinds.h"
#include "support/stage_test.h"
#include "support/test_ground.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

class Routes : public StageTest {
protected:
    Routes() { container.Bind<AmbientRandom>(); }

    TilemapPathFinder& On(const std::vector<std::string>& rows, Vec2Int origin = {}) {
        // Both are rebuilt in place, so a finder from an earlier call is gone after the next one.
        ground.emplace(container, rows, origin);
        return _finder.emplace(ground->Service, ChunkType::Road);
    }

    std::optional<TestGround> ground;

private:
    std::optional<TilemapPathFinder> _finder;
};

/// A* with plain lists, in which the order of the nodes is there to be seen.
CellRoute PlainSearch(const TilemapPathFinder& finder, Vec2Int start, Vec2Int destination) {
    std::vector<CellRoute> open{{start}};
    std::set<Vec2Int> closed;
    while (true) {
        // The cost is the number of cells, the start included. min_element picks the first of
        // equals, so the route listed earlier wins a tie; that decides which of several shortest
        // routes comes out, and Search must agree.
        const auto best = std::ranges::min_element(open, {}, [&](const CellRoute& route) {
            return route.size() + TilemapPathFinder::GetHeuristicPathLength(route.back(), destination);
        });
        const CellRoute current = *best;
        if (current.back() == destination) return current;
        open.erase(best);
        closed.insert(current.back());
        for (const Vec2Int cell : finder.GetNeighborPositions(current.back())) {
            if (closed.contains(cell)) continue;
            CellRoute longer = current;
            longer.push_back(cell);
            // A shorter route takes the place of the known one instead of going to the end, and an
            // equally long one is dropped. Anything else would change the order of ties.
            const auto known = std::ranges::find(open, cell, [](const CellRoute& route) { return route.back(); });
            if (known == open.end())
                open.push_back(longer);
            else if (known->size() > longer.size())
                *known = longer;
        }
        // With nothing left to try, the answer is the route to the cell looked at last, not an
        // empty one.
        if (open.empty()) return current;
    }
}

// An equal distance does not replace the best, so ties go to the lowest x and then the lowest y. A
// cell that can be walked on is its own answer; otherwise straight road cells alone are
// candidates.
Vec2Int PlainNearest(const TilemapPathFinder& finder, const CellBox& box, Vec2Int cell) {
    if (finder.CanMove(cell)) return cell;
    Vec2Int best;
    double least = std::numeric_limits<double>::infinity();
    for (int x = box.Min.X; x <= box.Max.X; ++x) {
        for (int y = box.Min.Y; y <= box.Max.Y; ++y) {
            // Computed in double: a million cells away the square is 10^12, far beyond a 32-bit
            // int.
            const double square = std::pow(x - cell.X, 2) + std::pow(y - cell.Y, 2);
            if (square >= least || !finder.CanMove({x, y}) || !finder.IsStraightRoad({x, y})) continue;
            least = square;
            best = {x, y};
        }
    }
    return best;
}

TEST_F(Routes, AndNearestRoadsAreThoseOfThePlainMethodsAlsoInTies) {
    for (const int percentOfStreets : {0, 20, 60, 75, 100}) {
        std::vector<std::string> rows(14, std::string(14, '.'));
        for (std::string& row : rows)
            for (char& letter : row) letter = random.Range(0, 100) < percentOfStreets ? '#' : '.';
        TilemapPathFinder& finder = On(rows, {-9, -4});

        // Some of these lie outside the grid.
        const auto anywhere = [&] { return Vec2Int{random.Range(-11, 7), random.Range(-6, 12)}; };
        for (int count = 0; count < 80; ++count) {
            const Vec2Int start = anywhere(), end = anywhere();
            ASSERT_EQ(finder.Search(start, end), PlainSearch(finder, start, end));
            ASSERT_EQ(finder.GetNearestNode(end), PlainNearest(finder, ground->Service.GetBounds(), end));
        }
        // A damaged save can put a unit this far away.
        for (const Vec2Int cell : {Vec2Int{-1'000'000, 4}, Vec2Int{1'000'000, 1'000'000}})
            EXPECT_EQ(finder.GetNearestNode(cell), PlainNearest(finder, ground->Service.GetBounds(), cell));
    }
}

TEST_F(Routes, AreGivenUpAfterTenThousandCells) {
    // The field has 10,100 road cells, just over the limit, and the first target lies outside it,
    // so the search gives up before it runs dry and returns no route at all. The straight route
    // counts both ends, hence 101.
    TilemapPathFinder& finder = On(std::vector(100, std::string(101, '#')));
    EXPECT_EQ(finder.Search({0, 0}, {-5, -5}), std::nullopt);
    EXPECT_EQ(finder.Search({0, 0}, {100, 0})->size(), 101);
}

TEST_F(Routes, EndAtABuildingUnlessThoseAreIgnored) {
    TilemapPathFinder& finder = On({"#####"});
    ground->Service.AllocateCells(7, {3, 0}, {1, 1});
    EXPECT_EQ(finder.Search({0, 0}, {4, 0})->back(), (Vec2Int{2, 0}));
    finder.SetIgnoreBuilding(true);
    EXPECT_EQ(finder.Search({0, 0}, {4, 0})->back(), (Vec2Int{4, 0}));
}

TEST_F(Routes, KnowTheShapeOfARoad) {
    const TilemapPathFinder& finder = On({"####..", ".#.#.#", "......"});
    const auto shapeOf = [&](Vec2Int cell) {
        return Format("{0}{1}{2}", finder.IsStraightRoad(cell) ? "straight" : "", finder.IsRoadTurn(cell) ? "turn" : "",
                      finder.IsCrossRoad(cell) ? "crossroad" : "");
    };
    // Cell (1, 0) has road on both sides and in the next row, hence a crossroad; (3, 0) joins two
    // cells at a right angle. The dead end (0, 0) counts as straight, and the lone cell (5, 1) as
    // nothing.
    EXPECT_THAT((std::array{shapeOf({0, 0}), shapeOf({1, 0}), shapeOf({2, 0}), shapeOf({3, 0}), shapeOf({5, 1})}),
                ElementsAre("straight", "crossroad", "straight", "turn", ""));
    // Touching at a corner is enough: (6, 2) meets the road diagonally at (5, 1). The second area
    // is kept apart by the empty row y = 2.
    EXPECT_TRUE(finder.IsAreaConnectedToRoad({6, 2}, {1, 1}));
    EXPECT_FALSE(finder.IsAreaConnectedToRoad({0, 3}, {6, 2}));
}

/// Each point as its cell, an arrow to its place in the cell on the screen, and a letter for its type.
std::string TextOf(const WayPoints& points) {
    const std::map<Vec2Int, std::string> arrows{{{0, -1}, "v"}, {{1, 0}, ">"}, {{0, 1}, "^"}, {{-1, 0}, "<"}};
    constexpr std::array types{"", "T", "B", "C"};
    std::vector<std::string> texts;
    for (const auto& [cell, offset, type] : points)
        texts.push_back(Format("{0},{1}{2}{3}", cell.X, cell.Y, arrows.at(offset), types[std::to_underlying(type)]));
    return Join(texts, " ");
}

TEST_F(Routes, OfCarsKeepToTheRight) {
    const auto drive = [](CellRoute route, Vec2Int offset) {
        return TextOf(CarTilemapNavigation().GetMovesToPoint(route, offset));
    };
    // Heading east, the right side is v; heading north, it is >. The left turn at (1, 0) therefore
    // rounds the cell by v, > and ^, while the right turn in the next case needs v alone.
    EXPECT_EQ(drive({{0, 0}, {1, 0}, {1, 1}}, {}), "0,0v 0,0> 1,0v 1,0>T 1,0^ 1,1>");
    EXPECT_EQ(drive({{0, 0}, {1, 0}, {1, -1}}, {}), "0,0v 0,0> 1,0vT 1,-1<");
    EXPECT_EQ(drive({{0, 0}, {0, -1}}, {1, 0}), "0,0> 0,0^B 0,0<B 0,0v 0,-1<");
    EXPECT_EQ(drive({{0, 0}}, {1, 0}), "0,0>");
}

TEST_F(Routes, OfCitizensKeepTheirSideAndCrossWhereAStreetBranchesOff) {
    CarBehaviour agent;
    CitizenTilemapNavigation navigation;
    navigation.Initialize(agent, On({"###", ".#."}));
    const CellRoute east{{0, 0}, {1, 0}, {2, 0}}, west{{2, 0}, {1, 0}, {0, 0}};
    // The side street leaves (1, 0) towards y = 1, so a walker on the v side meets no crossing,
    // while those on the ^ side get a C there. The points run one cell past the route, here to (3,
    // 0).
    EXPECT_EQ(TextOf(navigation.GetMovesToPoint(east, {0, -1})), "0,0v 0,0> 1,0v 1,0> 2,0v 2,0> 3,0v");
    EXPECT_EQ(TextOf(navigation.GetMovesToPoint(east, {0, 1})), "0,0^ 1,0<C 1,0^ 2,0< 2,0^ 3,0<");
    EXPECT_EQ(TextOf(navigation.GetMovesToPoint(west, {0, 1})), "2,0^ 2,0< 1,0^C 1,0< 0,0^ 0,0< -1,0^");
}

TEST_F(Routes, ThroughAGraphGoByCostAndOneWay) {
    // The way by b and c costs 3 against 4 by near, although both lie far off: costs decide, not
    // positions.
    Node a({0, 0}), b({50, 0}), c({90, 0}), near({1, 1}), end({2, 0});
    a.AddConnection(near, 2);
    near.AddConnection(end, 2);
    a.AddConnection(b, 1);
    b.AddConnection(c, 1);
    c.AddConnection(end, 1);
    EXPECT_THAT(Await(PathFinder::GetNavigationPath(a, end)), ElementsAre(&a, &b, &c, &end));
    c.IsActive = false;
    EXPECT_THAT(Await(PathFinder::GetNavigationPath(a, end)), ElementsAre(&a, &near, &end));
    EXPECT_THAT(Await(PathFinder::GetNavigationPath(end, a)), ElementsAre());
    EXPECT_THAT(Await(PathFinder::GetNavigationPath(a, a)), ElementsAre(&a));
}

TEST_F(Routes, OfATemplateLieWhereTheirObjectStands) {
    const auto& way = *Make(R"({ "at": [10, 0], "VertexPathCreator": { "_path": [[0, 0], [2, 0], [2, 2]] } })")
                           .Get<VertexPathCreator>();
    // The path is 4 long, so 0.25 is one unit along it: (2, 2) to (2, 1) when reversed, (0, 0) to
    // (1, 0) otherwise, both shifted by the object's 10 in x.
    EXPECT_EQ(way.GetReversedVertexPath().PointAt(0.25f), (Vec2{12, 1}));
    EXPECT_EQ(way.GetVertexPath().PointAt(0.25f), (Vec2{11, 0}));
}

}  // namespace
}  // namespace Ombrel::Tuppet
