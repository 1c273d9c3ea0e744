/*
 * Sends cars and citizens over small road maps and checks their timing, their reservations of
 * crossing points and their removal. Actors come either from a unit, which keeps a number of
 * wanderers on the map, or from a single request with a start, a goal and callbacks. Both ways go
 * through signals to one controller, which loads the actors, moves them and holds the reservations
 * that keep them apart. A test calls Build first, since the ways are worked out from the ground,
 * and then lets time pass in steps until something is reached.
 */
#include "map/engine/traffic/car_citizen_controller.h"

#include "kit/animation/state_animator.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/game/traffic/actor_kinds.h"
#include "map/game/traffic/car_animator_controller.h"
#include "map/game/traffic/drivers.h"
#include "support/slow_content.h"
#include "support/test_ground.h"
#include "support/windows_test.h"
#include "units/engine/launchers/actors_launcher_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Two roads that meet at {2, 2}; a step along x or y from there leads onto one of the four arms.
const std::vector<std::string> Crossing{"..#...", "..#...", "######", "..#...", "..#..."};
const std::vector<std::string> Cars{"little_car", "delivery_truck", "bullock_with_cart"};
const std::vector<std::string> Citizens{"citizen_blue", "citizen_plum"};

class Traffic : public WindowsTest {
protected:
    Traffic() {
        container.Bind<SlowContent>().As<IContentDelivery>();
        container.Bind<AmbientRandom>();
        container.Bind<TilemapGridService>();
        container.Bind<CarCitizenController>();
        Boot();
    }

    void TearDown() override {
        // A test that provokes an error has to clear the log before it ends, or it fails here.
        EXPECT_EQ(log.Problems(), "");
        Controller().Unload();
    }

    CarCitizenController& Controller() { return container.Get<CarCitizenController>(); }
    std::vector<ICityActor*> Actors() { return Controller().GetActiveActors().Keys(); }
    // The controller shows its reservations as const. The tests need to write to them, to occupy a
    // point as if another actor stood there.
    TrafficAjuster& Ajuster() { return const_cast<TrafficAjuster&>(Controller().Reservations()); }

    void Build(const std::vector<std::string>& rows) {
        _ground.emplace(container, rows);
        // Has to follow each new ground, since the ways belong to the rows they were built from.
        Controller().InitializeNavigation();
    }

    void Launch(int unit, const std::vector<std::string>& actors, int count, Vec2Int at = {2, 2}) {
        // The same number as lower and upper limit makes the count exact.
        const MovableActorsSettingsScheme settings{{}, actors, count, count};
        // The comparison is with the whole list, so only Cars itself passes true; a shorter list
        // of vehicles, such as {"little_car"}, passes false.
        signals.Fire(SpawnCityActorsByUnitSignal{unit, std::make_shared<MovableActorsSettingsScheme>(settings),
                                                 actors == Cars, at});
    }

    /// Notes its launch and arrival in `events`.
    Ref<ICityActor> Send(const std::string& name, Vec2Int from, Vec2Int to, bool releases = false) {
        signals.Fire(SpawnCityActorForPathSignal(
            9, name, !name.starts_with("citizen"), from, to,
            [this](ICityActor& actor) {
                events.push_back("launched");
                _launched = actor;
            },
            [this](ICityActor&) { events.push_back("arrived"); }, releases));
        // An error also ends the wait, because an actor that cannot be made never calls back. The
        // result is then null.
        StepUntil([&] { return _launched || !log.Errors().empty(); });
        // Emptied on the way out, so the next call cannot take this actor for its own.
        return std::exchange(_launched, nullptr);
    }

    double SecondsToArrival() {
        const double start = loop.Time();
        // Call it only after a launch, since back() needs at least one event. The launch puts
        // "launched" last, so an older "arrived" does not end the wait early.
        StepUntil([&] { return events.back() == "arrived"; });
        return loop.Time() - start;
    }

    Vec2Int CellOf(const ICityActor& actor) { return _ground->Service.WorldToCell(actor.Position()); }

    std::vector<std::string> events;

private:
    std::optional<TestGround> _ground;
    Ref<ICityActor> _launched;
};

std::string StateOf(const ICityActor& actor) { return actor.Object().Get<StateAnimator>()->State(); }

// The two straight ways take 2.4 seconds. The turns cost more, 2.7 and 3.3, although they lead
// just as many cells away.
TEST_F(Traffic, ACarTakesItsTimeForEachTurnAndFacesWhereItGoes) {
    struct Case {
        Vec2Int From, To;
        double Seconds;
        std::string LastState;
    };
    Build(Crossing);
    for (const Case& way : {Case{{1, 2}, {3, 2}, 2.4, "go_right"}, Case{{3, 2}, {1, 2}, 2.4, "go_left"},
                            Case{{1, 2}, {2, 1}, 2.7, "go_down"}, Case{{1, 2}, {2, 3}, 3.3, "go_up"}}) {
        const Ref<ICityActor> car = Send("little_car", way.From, way.To);
        EXPECT_NEAR(SecondsToArrival(), way.Seconds, 0.1);
        EXPECT_EQ(CellOf(*car), way.To);
        EXPECT_EQ(StateOf(*car), way.LastState);
        EXPECT_THAT(Ajuster().ReservedPoints(), IsEmpty());
        // The car stays after its arrival, as Send was not told to release it. It is removed here
        // so that it cannot get in the way of the next one.
        Controller().RemoveActor(*car);
    }
}

// Start and goal are the same cell, once on a road and once without any. The callbacks must still
// come once each and in order, and the actor is released by itself.
TEST_F(Traffic, ARequestWithoutAWayEndsOnceAndAfterItsLaunch) {
    for (const std::string roads : {"###", "..."}) {
        Build({roads});
        for (const std::string name : {"little_car", "citizen_blue"}) {
            events.clear();
            Send(name, {1, 0}, {1, 0}, true);
            Pass(1);
            EXPECT_THAT(events, ElementsAre("launched", "arrived"));
            EXPECT_THAT(Actors(), IsEmpty());
        }
    }
}

TEST_F(Traffic, AMissingTemplateIsLoggedAndCallsNobody) {
    Build(Crossing);
    Send("hovercraft", {0, 2}, {5, 2});
    Pass(1);
    EXPECT_THAT(log.Errors(), HasSubstr("Cant spawn actor hovercraft"));
    EXPECT_THAT(events, IsEmpty());
    log.Clear();
}

TEST_F(Traffic, ACarWaitsForAReservedPointAndGivesUpInTheEnd) {
    Build(Crossing);
    // The point depends on the cell and on the direction of travel, so this is the place in the
    // crossing that a car going towards larger x needs.
    const Vec2Int inItsLane = TrafficAjuster::CalculateWaypointCell({2, 2}, {1, 0});
    Ajuster().AllocatePoint(inItsLane);
    const Ref<ICityActor> car = Send("little_car", {1, 2}, {4, 2});
    // Shorter than the patience measured below, so the car is still waiting and has not given up.
    Pass(4);
    EXPECT_EQ(CellOf(*car), (Vec2Int{1, 2}));
    Ajuster().FreePoint(inItsLane);
    EXPECT_NEAR(SecondsToArrival(), 3.3 + 0.2, 0.2);

    Ajuster().AllocatePoint(inItsLane);
    const Ref<ICityActor> second = Send("little_car", {1, 2}, {4, 2});
    // The expected wait is 0.3 + 6.6 = 6.9 seconds, with 2.2 to either side for chance. Giving up
    // also reports "arrived", though the car has not left its cell.
    EXPECT_NEAR(SecondsToArrival(), 0.3 + 22 * 0.3, 7 * 0.3 + 0.1);
    EXPECT_EQ(CellOf(*second), (Vec2Int{1, 2}));
    // Only the point taken by the test is left, so the car gave back whatever it had reserved.
    EXPECT_THAT(Ajuster().ReservedPoints(), ElementsAre(inItsLane));
}

TEST_F(Traffic, ACitizenRestsAtTheKerbUntilTheCrossingIsFree) {
    Build(Crossing);
    const Vec2Int farSide = TrafficAjuster::CalculateWaypointCell({2, 2}, {1, 0});
    Ajuster().AllocatePoint(farSide);
    const Ref<ICityActor> citizen = Send("citizen_blue", {1, 2}, {3, 2});
    // The idle state shows that the citizen has reached the kerb and is waiting, not still on the
    // way there.
    StepUntil([&] { return StateOf(*citizen) == "idle2_back"; });
    Pass(2);
    EXPECT_EQ(CellOf(*citizen), (Vec2Int{1, 2}));

    Ajuster().FreePoint(farSide);
    Pass(2);
    EXPECT_EQ(StateOf(*citizen), "walk_back");
    EXPECT_TRUE(citizen->Object().FindChild("Body")->Get<SpriteView>()->IsMirrored());
    // The freed point now belongs to the citizen, who holds it while crossing.
    EXPECT_TRUE(Ajuster().ReservedPoints().contains(farSide));
}

// Both middle columns are crossings. The citizen gets over the first, finds the second taken and
// stops at {1, 1}; its hold on the first must not remain.
TEST_F(Traffic, ACitizenWhoGivesUpAtASecondCrossingFreesTheFirst) {
    Build({".##.", "####"});
    const Vec2Int taken = TrafficAjuster::CalculateWaypointCell({2, 1}, {1, 0});
    Ajuster().AllocatePoint(taken);
    const Ref<ICityActor> citizen = Send("citizen_blue", {0, 1}, {3, 1});
    SecondsToArrival();
    EXPECT_EQ(CellOf(*citizen), (Vec2Int{1, 1}));
    EXPECT_THAT(Ajuster().ReservedPoints(), ElementsAre(taken));
}

TEST_F(Traffic, AUnitWithdrawsItsOwnActorsAlsoWhileTheyAreBeingMade) {
    Build(Crossing);
    // Holds back the loading of this one template, so that the withdrawal comes while three cars
    // are still being made.
    container.Get<SlowContent>().SlowKeys = {"CarCitizen/little_car"};
    Launch(1, {"delivery_truck"}, 2);
    Launch(1, {"little_car"}, 3);
    // The two trucks are there at once, and the small cars are not.
    ASSERT_EQ(Actors().size(), 2);
    signals.Fire(RemoveCityActorsForUnitSignal{1});
    Launch(2, Citizens, 2);
    Launch(3, Cars, 0);
    Pass(2);
    // The values are the numbers of the units that own the actors. Two citizens of unit 2 remain:
    // the late cars of unit 1 were dropped, and a count of 0 launched nobody for unit 3.
    EXPECT_THAT(Controller().GetActiveActors().Values(), ElementsAre(2, 2));
}

TEST_F(Traffic, HiddenActorsStandStillAndHoldNothing) {
    Build(Crossing);
    Launch(1, Cars, 2);
    Pass(2);
    signals.Fire(SetCityActorsVisibleSignal{false});
    Launch(2, Citizens, 1);
    // Read after hiding, so that the comparison covers only the time in which nothing may move.
    const Vec2 place = Actors().front()->Position();
    Pass(2);
    EXPECT_EQ(Actors().front()->Position(), place);
    EXPECT_THAT(Ajuster().ReservedPoints(), IsEmpty());
    EXPECT_FALSE(Actors().back()->Object().IsActive());
    // An actor sent on a path is shown even while the wandering ones are hidden.
    EXPECT_TRUE(Send("little_car_fast", {0, 2}, {5, 2})->Object().IsActive());

    signals.Fire(SetCityActorsVisibleSignal{true});
    StepUntil([&] { return Actors().front()->Position() != place; });
}

// Hiding must neither lose the way of a moving vehicle nor give a new one to a vehicle that has
// arrived.
TEST_F(Traffic, AVehicleThatWasHiddenOnItsWayStillArrivesAndThenStays) {
    Build({"########"});
    const auto car = Send("little_car", {0, 0}, {7, 0});
    const auto hideAWhile = [this] {
        signals.Fire(SetCityActorsVisibleSignal{false});
        Pass(1);
        signals.Fire(SetCityActorsVisibleSignal{true});
    };
    Pass(1);
    hideAWhile();
    SecondsToArrival();
    const Vec2 goal = car->Position();
    EXPECT_GT(goal.X, 6);

    hideAWhile();
    Pass(2);
    EXPECT_EQ(car->Position(), goal);
}

TEST_F(Traffic, WanderersWithoutRoadsGoBackToThePool) {
    Build({"....", "...."});
    Launch(1, Cars, 2);
    Launch(2, {"citizen_blue"}, 2);
    Pass(1);
    EXPECT_THAT(Actors(), IsEmpty());
}

TEST_F(Traffic, AStepGoesMostlyStraightOn) {
    Build({"#####"});
    auto& car = dynamic_cast<CityActorBehaviour&>(*Send("little_car", {1, 0}, {2, 0}));
    SecondsToArrival();
    int forward = 0;
    // The car came from {1, 0} to {2, 0}, so a move that ends at {3, 0} goes straight on.
    for (int count = 0; count < 2000; ++count) forward += car.FindNewMove().back() == Vec2Int{3, 0};
    // 0.66 and 0.8 of the remaining 0.34 make 0.932. Over 2000 draws chance moves the share by
    // about 0.006, so 0.02 leaves room without hiding a wrong weight.
    EXPECT_NEAR(forward / 2000.0, 0.66 + 0.34 * 0.8, 0.02);
}

TEST_F(Traffic, AStandingVehicleDrawsItsIdles) {
    SceneObject& cart = Make(R"({ "CarAnimatorController": { "_animators": ["."], "_idleCount": 2 },
        "StateAnimator": { "_chart": { "parameters": { "DirectionX": 0, "DirectionY": 0, "Speed": 0, "Idle": 0 },
                                       "triggers": ["Stop"], "states": { "Any": { "clip": "" } } } } })");
    CarAnimatorController& controller = *cart.Get<CarAnimatorController>();
    const auto idlesSeen = [&] {
        std::set<float> idles;
        // Read before each step, so the value that stands at the call is counted as well.
        for (int frame = 0; frame < 40; ++frame, Step()) idles.insert(cart.Get<StateAnimator>()->Number("Idle"));
        return idles;
    };
    controller.SetSpeed(1);
    controller.SetDirection(Vec2{0.5f, 0.25f}, false);
    EXPECT_EQ(controller.CurrentDirection(), (Vec2Int{2, 1}));
    // While the vehicle moves, the idle number has to stay the same for all 40 frames.
    EXPECT_EQ(idlesSeen().size(), 1);
    controller.SetIdle(true);
    EXPECT_EQ(controller.CurrentDirection(), (Vec2Int{-1, 1}));
    // An _idleCount of 2 gives three values, since 0 is drawn beside 1 and 2.
    EXPECT_THAT(idlesSeen(), ElementsAre(0, 1, 2));
}

// Far more crowded than any town, so that gridlocks are common. Long frames keep the test short.
TEST_F(Traffic, FlowsForTwoHoursAndLeavesNoReservation) {
    // 200 frames a minute make frames of 0.3 seconds, and 20 looks a minute make 10 frames, or 3
    // seconds, between two looks.
    constexpr int Minutes = 120, FramesPerMinute = 200, LooksPerMinute = 20;
    Build({"###########", "#..#..#=..#", "#..#..#=..#", "#########.#", "#..#..##..#", "#..########", "#..#......."});
    Launch(1, Cars, 16);
    Launch(2, Citizens, 10);
    Pass(1);
    const std::vector<ICityActor*> actors = Actors();
    ASSERT_EQ(actors.size(), 26);

    std::map<ICityActor*, std::set<Vec2Int>> cellsSeen;
    for (int minute = 1; minute <= Minutes; ++minute) {
        for (int look = 0; look < LooksPerMinute; ++look) {
            Step(FramesPerMinute / LooksPerMinute, 60.0 / FramesPerMinute);
            // The actors must stay the same ones, which also keeps the pointers in `cellsSeen`
            // valid.
            ASSERT_EQ(Actors(), actors);
            for (ICityActor* actor : actors) cellsSeen[actor].insert(CellOf(*actor));
        }
        if (minute % 2 != 0) continue;
        // Judged every second minute, over 40 looks. An actor may wait in a jam, but within that
        // time it has to be seen in at least two cells. The exchange starts the next two minutes
        // with an empty record.
        for (const auto& [actor, cells] : std::exchange(cellsSeen, {}))
            ASSERT_GT(cells.size(), 1) << actor->Id() << " is stuck in minute " << minute;
    }

    signals.Fire(RemoveCityActorsForUnitSignal{1});
    signals.Fire(RemoveCityActorsForUnitSignal{2});
    Pass(1);
    EXPECT_THAT(Actors(), IsEmpty());
    // After two hours of gridlocks and abandoned ways, a single leaked point would show up here,
    // since nobody is left to hold it.
    EXPECT_THAT(Ajuster().ReservedPoints(), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
