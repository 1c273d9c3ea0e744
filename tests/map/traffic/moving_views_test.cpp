/*
 * Drives the moving pieces of the map through simulated time and compares position, scale and
 * sprite with worked values. The fixture binds its services and boots; a test then builds objects
 * from JSON, triggers an animation or fires a signal, lets time run with Pass or Step and reads
 * the objects back. TearDown also demands an empty problem log, so input that is meant to be
 * ignored must be ignored silently.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "kit/animation/state_animator.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/ambient_random.h"
#include "map/game/traffic/port_ships_component.h"
#include "state/engine/orders/delivery_order_data.h"
#include "support/windows_test.h"
#include "units/engine/views/state_position_mover.h"

namespace Ombrel::Tuppet {
namespace {

class MovingViews : public WindowsTest {
protected:
    MovingViews() {
        container.Bind<AmbientRandom>();
        container.Bind<SpriteAtlasManager>();
        Boot();
    }

    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }

    PortShipsComponent& MakePort() { return *Make(R"({ "use": "Port/Ships" })").Get<PortShipsComponent>(); }
    static SpriteRef SpriteOf(const SceneObject& object) { return object.Get<SpriteView>()->GetSprite(); }
    // Builds a throw-away object from the name, so both sides of a comparison come from a
    // SpriteView. The doubled braces are Format's escapes for single ones.
    SpriteRef Picture(std::string_view name) { return SpriteOf(Make(Format(R"({{ "sprite": "{0}" }})", name))); }

    // The lists run in parallel by crate index, counted from 0, while the object names count from
    // 1: index 2 is corn, NeedHelp and Crate3.
    const DeliveryOrderData order{.Required = {{"wheat", 1}, {"corn", 2}, {"corn", 3}},
                                  .Loaded = {true, false, false},
                                  .ShipReward = {{"corn", 1}, {"", 0}, {"", 0}},
                                  .State = {OrderState::Loaded, OrderState::WaitLoad, OrderState::NeedHelp}};
};

TEST_F(MovingViews, AShipSailsOutAndComesHome) {
    PortShipsComponent& port = MakePort();
    const SceneObject& ship = Named("Ship2");
    // 0 is home and 1 the full offset, whose X must not be zero.
    const auto shareOfTheWay = [&] { return ship.LocalPosition().X / port.Offset().X; };
    int arrivals = 0;

    port.AnimateShipGoOut(1, 4, order, [&] { ++arrivals; }, {});
    Pass(1);
    EXPECT_NEAR(shareOfTheWay(), 0.1, 0.001);
    Pass(4);
    EXPECT_EQ(ship.LocalPosition(), port.Offset());
    EXPECT_FALSE(ship.FindChild("GoingOut")->IsActive());
    EXPECT_EQ(arrivals, 1);

    // The way home is not sailed in full: before any time passes the ship already stands at 0.3 of
    // the offset.
    port.AnimateShipComeback(1, 2, true, order, [&] { ++arrivals; }, {});
    EXPECT_NEAR(shareOfTheWay(), 0.3, 0.001);
    Pass(2);
    EXPECT_NEAR(shareOfTheWay(), 0.3 * 0.15, 0.001);
    Pass(1.2);
    EXPECT_EQ(shareOfTheWay(), 0);
    EXPECT_EQ(Named("Wheel").Get<StateAnimator>()->Number("Speed"), 0);
    EXPECT_EQ(arrivals, 2);
}

TEST_F(MovingViews, CratesFollowTheOrder) {
    PortShipsComponent& port = MakePort();
    signals.Fire(ShipCrateActionSignal{0, 0, "wheat", OrderState::Loaded});
    port.SetShipView(0, 3, true, &order, {});
    EXPECT_EQ(SpriteOf(Named("Crate3")), Picture("life/crate_help"));
    EXPECT_FALSE(Named("Crate1").FindChild("Product")->IsActive());

    signals.Fire(ShipCrateActionSignal{0, 1, "", OrderState::Loaded});
    // Index 3 is past the three crates, and ship 7 is not the one set up above; both signals must
    // pass without a logged problem.
    signals.Fire(ShipCrateActionSignal{0, 3, "wheat", OrderState::Loaded});
    signals.Fire(ShipCrateActionSignal{7, 0, "wheat", OrderState::Loaded});
    signals.Fire(ShipCrateAvailabilitySignal{0, 2, true, true});
    EXPECT_EQ(SpriteOf(Named("Crate2")), Picture("life/crate_full"));
    EXPECT_EQ(SpriteOf(Named("Product")), Picture("items/corn"));
    EXPECT_EQ(SpriteOf(Named("Crate3")), Picture("life/crate_boosted"));
}

TEST_F(MovingViews, AMoverTurnsRoundWhereItIs) {
    SceneObject& bee = Make(R"({ "at": [3, 0], "StatePositionsMoversSetterByOffset": { "_objTransform": "." },
        "StatePositionMover": { "_mover": { "_instruction": { "Time": 1, "Transform": "." } } } })");
    StatePositionMover& mover = *bee.Get<StatePositionMover>();
    bee.Get<StatePositionsMoversSetterByOffset>()->SetPositions(mover);
    mover.SetState(1);
    Pass(0.5);
    // Half of Time gives 0.75 of the way, as in 1 - (1 - 0.5)^2. Turning back starts from there
    // with a full Time again, so half a second later a quarter of 0.75 is left.
    EXPECT_NEAR(bee.LocalPosition().Y, 0.75, 0.001);
    mover.SetState(0);
    Pass(0.5);
    EXPECT_NEAR(bee.LocalPosition().Y, 0.75 * 0.25, 0.001);
    EXPECT_THROW(mover.SetState(2), std::out_of_range);
    EXPECT_EQ(mover.GetState(), 0);
}

TEST_F(MovingViews, AShakerWobblesAndLeavesTheScaleAsItWas) {
    SceneObject& engine = Make(R"({ "scale": 2, "ScaleShaker": { "_shakingObject": ".", "_amplitude": 0.1 } })");
    std::set<float> widths;
    // The ordered set holds the extremes at its ends: 2 * (1 - 0.1) = 1.8 and 2 * (1 + 0.1) = 2.2.
    for (int frame = 0; frame < 100; ++frame, Step(1, 0.01)) widths.insert(engine.LocalScale().X);
    EXPECT_NEAR(*widths.begin(), 1.8, 0.01);
    EXPECT_NEAR(*widths.rbegin(), 2.2, 0.01);
    engine.SetActive(false);
    Pass(1);
    EXPECT_EQ(engine.LocalScale(), (Vec2{2, 2}));
}

TEST_F(MovingViews, TrafficLightsHavePhasesOfTheirOwn) {
    std::vector<SceneObject*> lights;
    for (int count = 0; count < 8; ++count) lights.push_back(&Make(R"({ "use": "Life/TrafficLight" })"));
    Step(2);
    std::set<SpriteRef> lamps;
    for (const SceneObject* light : lights) lamps.insert(SpriteOf(*light->FindChild("Body")));
    EXPECT_GT(lamps.size(), 1);
}

}  // namespace
}  // namespace Ombrel::Tuppet
