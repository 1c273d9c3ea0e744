/*
 * Tests how extra locations appear and disappear together with their camera, on a stage built from
 * one JSON template. The fixture plays the camera's side itself: it answers the add signal by
 * building a camera object and the remove signal by destroying it. The tests drive the manager
 * through ShowExtraLocationAsync and then look at the returned view, the camera Ref and the
 * objects in the scene. The template and both handlers have to be in place before a location is
 * asked for.
 */
#include "assets/engine/assets_installer.h"
#include "core/engine/signals/camera_signals.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "map/engine/extra_locations/base_extra_location_controller.h"
#include "map/engine/extra_locations/extra_location_unit_controller.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/extra_locations/route_point.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

struct Ferry : IExtraLocationBehaviour {};
struct Stranger : IExtraLocationBehaviour {};

struct TestIsland : BaseExtraLocationController<Ferry> {
    std::vector<IExtraLocationUnit*> GetUnits() const override {
        return Object().FindAllInChildren<IExtraLocationUnit>();
    }
};
RECORD_DERIVED(TestIsland, ExtraLocationView)
COMPONENT(TestIsland)

struct TestVillage : ExtraLocationUnitController<ExtraLocationUnitParams> {};
RECORD_DERIVED(TestVillage, ExtraLocationPoint)
COMPONENT(TestVillage)

struct LimitedCamera : Component, IExtraLocationCamera {
    void SetExtraLocationMapBounds(Rect area) override { Area = area; }
    Rect Area;
};

class ExtraLocations : public StageTest {
protected:
    ExtraLocations() {
        InstallAssetService(container);
        templates.Define("ExtraLocation/Island", R"({"TestIsland": {"_bounds": "."},
            "BoundsHolderComponent": {"_bounds": [-5, -4, 10, 8]}, "children": [
              {"name": "Dot", "scale": 2, "SpriteView": {"enabled": false}, "RoutePoint": {"_spriteRenderer": "."}},
              {"name": "Village", "at": [3, 1],
               "TestVillage": {"_cityObject": "City", "_descriptionPlate": "Plate", "_localBounds": [0, 1, 2, 4]},
               "children": [{"name": "City", "sprite": "units/barn"},
                 {"name": "Plate", "UpBottomTooltip": {"_upRect": "Up", "_bottomRect": "Down"},
                  "children": [{"name": "Up", "active": false}, {"name": "Down", "active": false}]}]}]})");

        // Only the path "ExtraLocation/Camera" is answered. For another path the handler returns
        // with Complete unset and builds nothing, which is how the failure test gets a location
        // whose camera cannot be had.
        listening += signals.On<AddExtraCameraSignal>([this](AddExtraCameraSignal& signal) {
            if (signal.Path != "ExtraLocation/Camera") return;
            camera = root.AddChild(signal.Id).Add<LimitedCamera>();
            camera->Object().Add<Camera>();
            signal.Complete.Set();
        });
        listening += signals.On<RemoveExtraCameraSignal>([this] { camera->Object().Destroy(); });
        Await(manager.InitializeAsync());
    }

    Ferry ferry;
    Ref<LimitedCamera> camera;
    Subscriptions listening;
    // Declared last and so destroyed first, while the camera handlers above are still subscribed.
    ExtraLocationsManager manager;
};

TEST_F(ExtraLocations, ComeWithTheirCameraAndGoWithIt) {
    IExtraLocationView* island = Await(manager.ShowExtraLocationAsync(ferry, "Island", "Camera"));
    EXPECT_EQ(manager.GetCurrent<TestIsland>(), island);
    // The template's [-5, -4, 10, 8] is a corner and a size, so the area is 10 by 8 around the
    // origin.
    EXPECT_EQ(camera->Area, Rect::Around({}, {10, 8}));
    EXPECT_TRUE(island->ViewObject().IsActiveInScene() && camera->IsRunning());

    manager.RemoveLocation();
    EXPECT_FALSE(manager.HasAnActiveLocation() || camera || island->ViewObject().IsActiveInScene());
    // The same pointer comes back, so removing a location only deactivates its view and the next
    // show reuses it.
    EXPECT_EQ(Await(manager.ShowExtraLocationAsync(ferry, "Island", "Camera")), island);
}

TEST_F(ExtraLocations, LeaveNothingBehindWhenTheyFail) {
    Stranger stranger;
    // One failure each for the camera, the location and the owner. TestIsland is a controller for
    // Ferry, so a Stranger may not show it.
    const std::tuple<IExtraLocationBehaviour*, const char*, const char*> failures[] = {
        {&ferry, "Island", "Nothing"}, {&ferry, "Atlantis", "Camera"}, {&stranger, "Island", "Camera"}};
    for (const auto& [owner, id, cameraName] : failures) {
        EXPECT_ANY_THROW(Await(manager.ShowExtraLocationAsync(*owner, id, cameraName))) << id;
        EXPECT_FALSE(manager.HasAnActiveLocation() || camera);
    }
    // A good request after the three failures proves that none of them left the manager stuck.
    EXPECT_TRUE(Await(manager.ShowExtraLocationAsync(ferry, "Island", "Camera")));
}

TEST_F(ExtraLocations, PlacesAndDotsComeToRest) {
    SceneObject& island = Await(manager.ShowExtraLocationAsync(ferry, "Island", "Camera"))->ViewObject();
    TestVillage& village = *island.FindInChildren<TestVillage>();
    RoutePoint& dot = *island.FindInChildren<RoutePoint>();
    const SceneObject &plate = *island.FindBelow("Plate"), &text = *island.FindBelow("Down");

    village.OnClick();
    village.ToggleDescription(true);
    dot.Show();
    // Long enough for the animations of the click, the plate and the dot to end, so the checks
    // below see resting values. The dot has to return to its own scale of 2, not to 1.
    Pass(1.1);
    // Here the four numbers are a centre and a size: the village at (3, 1) plus the centre (0, 1)
    // gives (3, 2), with the size (2, 4) unchanged.
    EXPECT_EQ(village.BoundsRect(), Rect::Around({3, 2}, {2, 4}));
    EXPECT_EQ(island.FindBelow("City")->LocalScale(), (Vec2{1, 1}));
    EXPECT_TRUE(dot.IsShown() && dot.Object().LocalScale().X == 2);

    // Opening a plate that is already open must not replay its animation, so the full scale is
    // expected at once, without a step in between.
    village.ToggleDescription(true);
    EXPECT_TRUE(text.IsActive() && plate.LocalScale().X == 1);
    village.ToggleDescription(false);
    // Closing takes time: the text stays active while the plate shrinks and is switched off within
    // 0.3 seconds.
    EXPECT_TRUE(text.IsActive());
    Pass(0.3);
    EXPECT_FALSE(text.IsActive());
}

}  // namespace
}  // namespace Ombrel::Engine
