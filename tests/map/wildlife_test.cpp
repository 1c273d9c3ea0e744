/*
 * Lets a hare, a bird and a cloud move through simulated time and checks where they may go. The
 * hare's fixture lays a row of waypoints, hands them to a controller and samples which cells the
 * hare visits while a zone is switched or the view is frozen. The bird and the cloud are checked
 * by the geometry of their flight.
 */
#include "map/engine/ambient_random.h"
#include "map/engine/animals/animals_controller.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/game/animals/animal_behaviour.h"
#include "map/game/sky/birds_on_map_controller.h"
#include "map/game/sky/cloud_mover.h"
#include "support/stage_test.h"
#include "support/test_ground.h"

namespace Ombrel::Tuppet {
namespace {

class Wildlife : public StageTest {
protected:
    Wildlife() { container.Bind<AmbientRandom>(); }
};

/// A hare that lives on the waypoint (6, 0) of a path along x. The zone (1, 0) begins at the waypoint (8, 0).
class Animals : public Wildlife {
protected:
    void SetUpPath(int first, int last, bool rests = false) {
        view = Make(R"({"PropsDataContainer": {"AnimalBehaviours": ["Hare"]}, "children": [
            {"use": "Wildlife/Hare", "at": [3.1, 1.4], "AnimalBehaviour": {"_maxDistance": 3, "_walkTime": 0.2},
             "AnimalIdleBehaviour": {"_chanceToIdle": )" +
                    std::string(rests ? "0.3" : "0") + "}}]}");
        hare = view->FindInChildren<AnimalBehaviour>();
        auto& data = *view->Get<PropsDataContainer>();
        // Integer division puts waypoints 0 to 7 in zone (0, 0) and 8 to 15 in zone (1, 0). The
        // list is filled before the controller is made from it.
        for (int x = first; x <= last; ++x) data.AnimalWaypointsData.push_back({{x, 0}, false, {x / 8, 0}});
        animals.emplace(data);
        animals->SetupAnimalsOnMap({});
    }

    std::set<int> CellsVisitedIn(int seconds) {
        std::set<int> visited;
        // Samples at 0.1 s, half the hare's _walkTime, so that a cell it passes is not missed.
        for (int step = 0; step < seconds * 10; ++step) {
            Pass(0.1);
            visited.insert(hare->CurrentCell().X);
        }
        return visited;
    }

    /// Until it has left that waypoint for the next towards the zone.
    void AwaitStepFrom(int x) {
        // CurrentCell stays the cell being left while the hare is under way, so the position has
        // to tell that it has set off. The wait lasts 100 s at most.
        const auto isOnItsWay = [&] { return hare->Object().LocalPosition().X > animals->PointOf({x, 0}).X; };
        for (int step = 0; step < 2000 && !(hare->CurrentCell().X == x && isOnItsWay()); ++step) Pass(0.05);
        ASSERT_EQ(hare->CurrentCell().X, x);
    }

    TestGround ground{container, {"........"}};
    Ref<SceneObject> view;
    Ref<AnimalBehaviour> hare;
    // Declared last and so destroyed first, before the view that holds its data.
    std::optional<AnimalsController> animals;
};

TEST_F(Animals, RoamAsFarFromHomeAsTheyMayAndGoOnAfterAFreeze) {
    SetUpPath(0, 15, true);
    // Home 6 and _maxDistance 3 give 3 to 9, though the path runs from 0 to 15.
    const std::set<int> range{3, 4, 5, 6, 7, 8, 9};
    EXPECT_EQ(CellsVisitedIn(60), range);
    view->SetActive(false);
    Pass(1);
    view->SetActive(true);
    EXPECT_EQ(CellsVisitedIn(60), range);
}

TEST_F(Animals, TurnAwayFromAZoneThatOpens) {
    SetUpPath(5, 15);
    AwaitStepFrom(6);
    // The hare is between 6 and 7, both outside the zone, yet already bound for it; it must turn
    // back before 8.
    ASSERT_TRUE(hare->IsGoInZone({1, 0}));
    animals->SetActiveZoneAnimals({1, 0}, false);
    EXPECT_EQ(CellsVisitedIn(20), (std::set{5, 6, 7}));
}

TEST_F(Animals, VanishWhileSteppingIntoAZoneThatOpens) {
    SetUpPath(0, 15);
    AwaitStepFrom(7);
    animals->SetActiveZoneAnimals({1, 0}, false);
    Pass(1);
    EXPECT_FALSE(hare->Object().IsActive());
    // This is the home waypoint (6, 0), not the place where the hare vanished.
    EXPECT_EQ(hare->Object().LocalPosition(), (Vec2{3, 1.5f}));
}

TEST_F(Animals, WaitWhenTheyAreShutIn) {
    SetUpPath(6, 6);
    EXPECT_EQ(CellsVisitedIn(3), std::set{6});
    EXPECT_TRUE(hare->Object().IsActive());
}

TEST_F(Wildlife, AnAnimalTakesOtherClipsWhenItIsTold) {
    SceneObject& hare = Make(R"({"use": "Wildlife/Hare", "AnimalAnimatorOverrider": {"_animator": ".",
        "_animationsToChange": {"walk_back": {"moves": [{"object": "Body", "sprite": "life/shadow"}]}}}})");
    const auto sprite = [&](const char* part) { return hare.FindChild(part)->Get<SpriteView>()->GetSprite(); };
    Pass(0.2);
    // Makes sure that the equality below comes from the replaced clip, which gives Body the
    // picture of Shadow.
    EXPECT_NE(sprite("Body"), sprite("Shadow"));
    hare.Get<AnimalAnimatorOverrider>()->Override();
    Pass(0.2);
    EXPECT_EQ(sprite("Body"), sprite("Shadow"));
}

TEST_F(Wildlife, BirdsCrossTheirAreaOnASlantAndMostlyToTheLeft) {
    SceneObject& sky = Make(R"({
        "BirdsOnMapController": {"_borderMin": "Min", "_borderMax": "Max",
                                 "listToInstance": [{"GOToInstance": "Bird", "count": 1}]},
        "children": [{"name": "Min", "at": [-40, -10]}, {"name": "Max", "at": [40, 10]},
                     {"name": "Bird", "active": false, "children": [{"name": "Wings"}],
                      "BirdOnMap": {"_moveSpeed": 20, "_spriteRendererList": ["Wings"]}}]})");
    Pass(30);
    auto& controller = *sky.Get<BirdsOnMapController>();
    BirdOnMap& bird = *Ref(sky.FindInChildren<BirdOnMap>());
    EXPECT_NE(bird.Object().WorldPosition(), bird.Target());

    int toTheLeft = 0;
    for (int flight = 0; flight < 1000; ++flight) {
        controller.CreateWayForBird(bird);
        // CreateWayForBird sets the start as well as the target, so the difference is the entire
        // flight and no time has to pass.
        const Vec2 end = bird.Target(), way = end - bird.Object().WorldPosition();
        ASSERT_NEAR(way.Y / std::abs(way.X), -0.4663f, 1e-3);
        ASSERT_TRUE((end.Y == -10 && std::abs(end.X) <= 40) || (std::abs(end.X) == 40 && end.Y > -10));
        ASSERT_EQ(way.X < 0, bird.Object().FindChild("Wings")->LocalScale().X < 0);
        toTheLeft += way.X < 0;
    }
    // If 7 in 10 go left, the standard deviation over 1000 flights is about 14.5, so the margin of
    // 50 is more than three of them.
    EXPECT_NEAR(toTheLeft, 700, 50);
}

TEST_F(Wildlife, ACloudThatLeavesComesInAtTheOtherSideAndStays) {
    SceneObject& cloud = Make(R"({"sprite": "sky/cloud_0", "at": [9, 1],
        "CloudMover": {"_sprite": ".", "_movingBounds": [-10, -5, 20, 10], "_translation": [1, 0], "_movingSpeed": 1}})");
    Pass(2.9);
    EXPECT_LT(cloud.Get<SpriteView>()->Alpha(), 0.05f);
    Pass(7.1);
    // The figures fit a cloud that drifts from x = 9 to 12 in 3 s, past the edge at 10, and
    // re-enters mirrored at (-12, -1); the other 7 s bring it to -5.
    EXPECT_NEAR(cloud.LocalPosition().X, -5, 0.3);
    EXPECT_EQ(cloud.LocalPosition().Y, -1);
    EXPECT_EQ(cloud.Get<SpriteView>()->Alpha(), 0.5f);
}

}  // namespace
}  // namespace Ombrel::Tuppet
