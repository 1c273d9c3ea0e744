/*
 * Checks the clouds shown over town units: their size, place, goods, fading, clicks and countdown
 * bars, and two small view components besides. The fixture loads a town with one mill, instance 2.
 * `Wear` asks that unit's state machine for a cloud by key, and `Part` looks inside whichever
 * cloud the unit wears at that moment, so `Wear` has to come first. Tests then change the cloud,
 * the camera or the input state, let time run with `Pass` where needed, and read the resulting
 * scene objects.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/clouds/game_cloud_components.h"
#include "buildings/game/unit_view_components.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "map/engine/ambient_random.h"
#include "map/engine/input/town_editing.h"
#include "support/units_test.h"
#include "units/engine/clouds/build_cloud_components.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/clouds/text_cloud_components.h"
#include "units/engine/i_active_boosters.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Tuppet {
namespace {

struct Site : Component, ISpeedUpUnit {
    std::string UnitId() const override { return "mill"; }
    const BaseUnitPublicScheme& UnitPublicData() const override { return Data; }
    void EndWait(const ItemPair&) override {}
    Countdown& Timer() override { return Building; }
    Vec2 GetUnitUpPosition() const override { return {}; }

    UnitPublicScheme Data;
    Countdown Building;
};

struct BoosterSince : IActiveBoosters {
    bool TryGetBoosterById(std::string_view id, std::optional<int> time) const override {
        // The time must match as well as the id, so a cloud appears boosted just when it asks with
        // the start time of its own site.
        return id == "buildingTimeBooster" && time == Start;
    }
    int Start = 0;
};

class Clouds : public UnitsTest {
protected:
    Clouds() {
        container.Bind<AmbientRandom>();
        container.Bind<SpriteAtlasManager>();
        container.Bind<TimeConvertUtil>();
        container.Bind<BoosterSince>().As<IActiveBoosters>();
        Define("mill", {2, 3});
        LoadTown(R"([{"Id": "mill", "InstanceId": 2, "X": 2, "Y": 2}])");
    }

    template <class T>
    T& Wear(std::string key) {
        // The reference cast throws `std::bad_cast` if the key yields another type of cloud, so a
        // wrong key fails here and not later.
        return dynamic_cast<T&>(*Await(Unit(2).StateMachine().GetCloudAsync(std::move(key), {}, {})));
    }

    SceneObject& Part(std::string_view name) {
        return *Ref(Unit(2).StateMachine().CloudUnitHelper().CurrentCloud()->Object().FindBelow(name));
    }

    Site& SiteAt(int secondsGone, int duration) {
        Site& site = root.AddChild("Site").Add<Site>();
        site.Data.Title = "ut:ttl:mill";
        // Starting in the past gives progress without running time: 25 seconds gone of 100 is a
        // quarter done, and 140 of 100 is already over.
        site.Building.Start(container.Get<TimeManager>().CurrentTime() - secondsGone, duration);
        return site;
    }
};

TEST_F(Clouds, GrowWithTheZoomBetweenTheirLimits) {
    SceneObject& cloud = Make(R"({"BaseCloudUnitComponent": {"MaxSize": 0.02}})");
    // A half height of 8.6 falls between the limits at 0.017; 3 is held at the lower limit 0.01,
    // and 40 at the given MaxSize.
    for (const auto [size, scale] : {std::pair{8.6f, 0.017f}, {3.f, 0.01f}, {40.f, 0.02f}}) {
        camera.SetHalfHeight(size);
        Pass(0.1);
        EXPECT_NEAR(cloud.LocalScale().Y, scale, 1e-6);
    }
}

TEST_F(Clouds, StandLowerOverLandThatIsOpenedThanOverASite) {
    for (const auto [key, height] : {std::pair{"Build", 3.f}, {"OpenZone", 2.25f}}) {
        // Nothing is reloaded between the two passes, so the height has to come from the scheme as
        // it stands at the call.
        Unit(2).UnitScheme()->BehaviourData[0] = {{key, Value::Map{}}};
        EXPECT_EQ(Unit(2).StateMachine().CloudUnitHelper().CalculateCloudPosition(),
                  Unit(2).Object().WorldPosition() + (Vec2{-0.5f, height}));
    }
}

TEST_F(Clouds, WidenWithTheirGoodsAndTakeTapsAllOver) {
    auto& cloud = Wear<BaseCloudUnitSpriteComponent>("UnitSpriteCloud");
    // The third item adds 1.9425, three quarters of the 2.59 that one item takes. The tap box is
    // compared with the same widths, so the drawn body and the area that takes taps can't drift
    // apart.
    for (const auto [item, width] : {std::pair{"egg", 2.59f}, {"milk", 5.18f}, {"wool", 7.1225f}}) {
        cloud.Add(item);
        EXPECT_NEAR(Part("Body").Get<SpriteView>()->LocalBounds().Size().X, width, 1e-4);
        EXPECT_NEAR(Part("Body").Get<TapBox>()->Size().X, width, 1e-4);
    }
    // This makes two milks, and `RemoveAll` must drop both. Egg and wool then close the gap around
    // the centre, 1.9425 apart, with the earlier item on the right.
    cloud.Add("milk");
    cloud.RemoveAll("milk");
    EXPECT_NEAR(Part("egg").LocalPosition().X, 0.97125f, 1e-4);
    EXPECT_NEAR(Part("wool").LocalPosition().X, -0.97125f, 1e-4);

    auto& images = Wear<BaseCloudUnitSpriteComponent>("UnitImageCloud");
    for (const char* item : {"egg", "milk", "wool", "milk"}) images.Add(item, true);
    Pass(1);
    EXPECT_TRUE(Part("Body").Get<TapBox>()->Holds(Part("wool").WorldPosition()));
    // Milk was added twice, yet one `Remove` must bring the count down to 2, with no second milk
    // left over.
    images.Remove("milk");
    EXPECT_EQ(images.ContentCount(), 2);
}

TEST_F(Clouds, CanBeSeenThroughWhileTheTownIsRearranged) {
    container.Bind<TownEditing>();
    Wear<BaseCloudUnitSpriteComponent>("UnitSpriteCloud").Add("egg");
    // Going back to the overview in the second pass proves that the fading is undone and not just
    // applied.
    for (const auto [state, alpha] :
         {std::pair{InputGameState::UnitManage, 0.4f}, {InputGameState::MapOverview, 1.f}}) {
        mapInput.GameState = state;
        Pass(0.1);
        for (const char* part : {"Body", "egg"}) EXPECT_EQ(Part(part).Get<SpriteView>()->Alpha(), alpha) << part;
    }
}

TEST_F(Clouds, SlideAlongTheirTailsToStayClearOfTheHudsColumns) {
    auto& cloud = Wear<TextCloudUnitComponent>("UnitTextCloud");
    cloud.SetText("A truck is waiting for goods");
    cloud.Enable();
    Pass(1);
    const auto left = [&] { return Part("Body").Get<CanvasRect>()->WorldBounds().Min.X; };
    const auto right = [&] { return Part("Body").Get<CanvasRect>()->WorldBounds().Max.X; };
    // The tail's place and the body's width are taken once, at rest, as fixed references; the
    // edges are lambdas because they must be measured again after each camera move.
    const float tail = Part("Tail").WorldPosition().X, width = right() - left();
    const Vec2 view = camera.View().Size();
    // The column is 110 units of a 1280 by 720 layout, scaled by the tighter side. A view of 12.8
    // by 7.2 would give 110 * 0.01 = 1.1.
    const float column = 110 * std::min(view.X / 1280, view.Y / 720);
    const auto moveCamera = [&](float x) {
        camera.Object().SetWorldPosition({x, camera.Object().WorldPosition().Y});
        Pass(0.1);
    };

    // This puts the column's inner edge a quarter of the width left of the tail. A centred body
    // reaches half a width left, so it must slide right by a quarter, which still keeps it over
    // its tail.
    moveCamera(tail + view.X / 2 - width / 4 - column);
    EXPECT_NEAR(left(), camera.View().Min.X + column, 0.01f);
    moveCamera(tail - view.X / 2 + width / 4 + column);
    EXPECT_NEAR(right(), camera.View().Max.X - column, 0.01f);
    // Beyond the screen it goes with its unit.
    moveCamera(tail + camera.View().Width());
    // The view now starts half a screen right of the tail. The body may lean towards it but must
    // stay out of sight, still reaching over its tail.
    EXPECT_GT(right(), tail);
    EXPECT_LT(right(), camera.View().Min.X);
    moveCamera(tail);
    EXPECT_NEAR(left() + right(), 2 * tail, 0.01f);
}

TEST_F(Clouds, OfASiteOfferToBuyItsTimeDown) {
    Site& site = SiteAt(25, 100);
    // Without this the booster wouldn't match the site's countdown, and `isBoostedState` below
    // would stay false.
    container.Get<BoosterSince>().Start = site.Building.StartTime();
    const auto& asked = Heard<OpenWindowSignal>();
    // Puts on a fresh cloud, clicks it and returns the parameters of the newest window request, so
    // `asked` grows by one with each tap.
    const auto tap = [&](const char* key) -> SpeedUpWindowParams& {
        auto& cloud = Wear<BaseBuildCloudComponent>(key);
        cloud.SetSpeedUpUnit(site);
        cloud.OnClick();
        return dynamic_cast<SpeedUpWindowParams&>(*asked.back().CustomParams);
    };

    const SpeedUpWindowParams& building = tap("UnitBuildCloud");
    EXPECT_EQ(asked.back().WindowName, "BuildingSpeedUpWindow");
    EXPECT_EQ(building.Unit.Get(), &site);
    EXPECT_EQ(building.titleKey, "ut:ttl:mill");
    EXPECT_TRUE(building.OverrideableForceClose->overrideState);
    // With three quarters of the time left the bar is shifted by -1.71, that is -2.28 * 0.75; a
    // finished countdown has it at 0, as the next test shows.
    EXPECT_NEAR(Part("Bar").LocalPosition().X, -1.71f, 1e-4);

    EXPECT_TRUE(tap("UnitBuildBarCloud").isBoostedState);
    EXPECT_EQ(asked.back().WindowName, "SpeedUpWindow");
    EXPECT_NE(asked.back().CustomParams->WindowBehaviourType, TypeOf<NormalWindowBehaviour>());
    EXPECT_NEAR(Part("Bar").Get<ProgressBar>()->Share(), 0.25f, 0.01f);

    signals.Fire(ChangeGameStateSignal{GameState::Tutorial});
    EXPECT_EQ(tap("UnitBuildBarCloud").WindowBehaviourType, TypeOf<NormalWindowBehaviour>());

    // The cloud outlives its site here. A click must then ask for no window, so the count stays at
    // the three taps made above.
    site.Destroy();
    Unit(2).StateMachine().CloudUnitHelper().CurrentCloud()->OnClick();
    EXPECT_EQ(asked.size(), 3u);
}

TEST_F(Clouds, OfASiteFollowOnlyTheirLastCountdown) {
    Site& first = SiteAt(0, 100);
    auto& cloud = Wear<BaseBuildCloudComponent>("UnitBuildCloud");
    cloud.SetSpeedUpUnit(first);
    cloud.SetSpeedUpUnit(SiteAt(140, 100));
    // The cloud has moved on to a finished site, so a change to the first countdown must not pull
    // the bar back from its full place at 0. The second site is 40 seconds over its time, which
    // also shows that progress stops at full.
    first.Building.UpdateDuration(200);
    EXPECT_EQ(Part("Bar").LocalPosition().X, 0);
    EXPECT_NEAR(Part("Bar").Get<SpriteView>()->LocalBounds().Size().X, 2.2f, 1e-4);
}

TEST_F(Clouds, OfAnOrderWearOneSkinOfEachType) {
    SceneObject& cloud = Make(R"({"use": "Units/UnitOrderCloud", "CloudUnitOrderComponent": {"_skins": [
        {"Type": "Default", "Object": "First"}, {"Type": "Default", "Object": "Second"}]},
        "children": [{"name": "First"}, {"name": "Second"}]})");
    EXPECT_THAT(log.Problems(), testing::HasSubstr("Only one skin of each type is allowed!"));
    // Whichever of the two wins, exactly one may be active; the test leaves open which.
    EXPECT_NE(cloud.FindChild("First")->IsActive(), cloud.FindChild("Second")->IsActive());
}

TEST_F(Clouds, BobAboutTheirPlaceUntilSwitchedOff) {
    SceneObject& shaker =
        Make(R"({"CloudUnitComponentShaker": {"_target": "Float"}, "children": [{"name": "Float"}]})");
    const SceneObject& target = *shaker.FindChild("Float");
    Pass(4);
    std::set<float> heights;
    // Fifty steps of 0.05 cover 2.5 seconds, enough to meet both ends of the swing. The set is
    // sorted, so its first and last entries are the lowest and highest points.
    for (int step = 0; step < 50; ++step) {
        Pass(0.05);
        heights.insert(target.LocalPosition().Y);
    }
    EXPECT_NEAR(*heights.begin(), -10, 0.1);
    EXPECT_NEAR(*heights.rbegin(), 10, 0.1);

    shaker.SetActive(false);
    Pass(1);
    // The comparison is exact: switching off has to put the target back in its place, not leave it
    // wherever the swing had got to.
    EXPECT_EQ(target.LocalPosition(), Vec2{});
}

using UnitViewParts = StageTest;

TEST_F(UnitViewParts, AnAnimatorWorksOnAfterItsUnitWasHidden) {
    SceneObject& view = Make(R"({
        "AnimatorAnimateUnitComponent": {"animators": [{"animator": null},
                                                       {"animator": "Saw", "playWorkParameterName": "Work"}]},
        "children": [{"name": "Saw", "StateAnimator": {"_chart": {"parameters": {"Work": 0},
                                                                  "states": {"Idle": {"clip": ""}}}}}]})");
    const auto& saw = *view.FindInChildren<StateAnimator>();
    view.Get<IAnimateUnitComponent>()->PlayWork(true);
    EXPECT_TRUE(saw.Flag("Work"));
    view.SetActive(false);
    view.SetActive(true);
    Pass(0.1);
    // `PlayWork` isn't called again after the view returns, so the flag has to survive the hiding
    // or be restored by the component.
    EXPECT_TRUE(saw.Flag("Work"));
    view.Get<IAnimateUnitComponent>()->PlayIdle(false);
    EXPECT_FALSE(saw.Flag("Work"));
}

TEST_F(UnitViewParts, ACarLosesItsTapShape) {
    // The list is empty, so the component removes itself along with the tap box.
    EXPECT_TRUE(Make(R"({"TapBox": {}, "CarTapComponent": {}})").Components().empty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
