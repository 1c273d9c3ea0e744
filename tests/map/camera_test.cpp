/*
 * Tests the camera of the map through the signals that steer it. The fixture sets up the manager
 * and mounts a camera with its behaviours; a test fires a request, feeds finger input through
 * InputModel, lets frames of a thirtieth of a second pass and reads position and size. The string
 * of actions notes a start as < and a finish as >, so that their order can be compared. Mount
 * replaces the camera where a test needs other settings.
 */
#include "kit/scene/world/camera.h"
#include "assets/engine/assets_installer.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/input_signals.h"
#include "kit/scene/world/drawable.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/input/input_model.h"
#include "support/game_test.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using Request = ChangeCameraStateSignal;

/// A camera with the default settings, at size 90 on a screen of 320 x 180: a pixel is a world unit.
class MapCamera : public StageTest {
protected:
    MapCamera() {
        InstallAssetService(container);
        container.Bind<InputModel>();
        container.Bind<CamerasManager>();
        container.Get<CamerasManager>().Initialize();
        Mount("");
        signals.On<CameraStartActionSignal>([this] { actions += "<"; }).Detach();
        signals.On<CameraFinishActionSignal>([this] { actions += ">"; }).Detach();
    }

    // The text is pasted between the braces of _cameraSettings, so it has to be bare members
    // separated by commas. A camera from an earlier call is destroyed first.
    void Mount(std::string settings) {
        if (camera) camera->Object().Destroy();
        camera = Make(R"({"Camera": {"_halfHeight": 90}, "CameraController": {"_cameraSettings": {)" + settings + R"(}},
            "MoveCameraBehaviour": {}, "ZoomCameraBehaviour": {}, "TrackBorderCameraBehaviour": {},
            "MoveToPositionCameraBehaviour": {}, "ZoomToValueCameraBehaviour": {}, "MoveAndZoomToCameraBehaviour": {},
            "MoveToObjectCameraBehaviour": {}, "TrackObjectCameraBehaviour": {}})")
                     .Get<CameraController>();
        camera->SetExtraLocationMapBounds(Rect::Around({}, {1000, 600}));
    }

    InputModel& Finger() { return container.Get<InputModel>(); }

    void DragBy(float pixelsPerFrame, int frames = 1) {
        Finger().DragFrameDelta = {pixelsPerFrame, 0};
        Step(frames);
        Finger().DragFrameDelta = {};
    }

    Ref<CameraController> camera;
    std::string actions;
};

TEST_F(MapCamera, StaysWithinItsLimits) {
    Mount(R"("CameraMarginLeft": 10, "CameraMarginUp": -5)");
    // Half the view is 160 by 90, so x stays within -327 to 337 and y within -207 to 225. A margin
    // is added to the coordinate of its side, so 10 on the left and -5 at the top both tighten the
    // limits.
    EXPECT_EQ(camera->TrimPosition({-999, -999}), (Vec2{-500 + 160 + 3 + 10, -300 + 90 + 3}));
    EXPECT_EQ(camera->TrimPosition({999, 999}), (Vec2{500 - 160 - 3, 300 - 90 + 20 - 5}));

    camera->SetExtraLocationMapBounds(Rect::Around({}, {100, 600}));
    EXPECT_EQ(camera->TrimPosition({-999, 0}), camera->TrimPosition({999, 0})) << "a view wider than the map must rest";
}

TEST_F(MapCamera, NeverEnlargesThePicturesButKeepsRoomToZoom) {
    // At size 90 a pixel is a unit, so the closest size is 90 divided by the fineness, kept within
    // 50 and 130: 90 / 9 = 10 becomes 50, and 90 / 0.1 = 900 becomes 130.
    for (const auto& [fineness, closest] : {std::pair{"9", 50.f}, {"1", 90.f}, {"0.1", 130.f}}) {
        Mount(std::string(R"("SharpPixelsPerUnit": )") + fineness);
        signals.Fire(Request().SetZoomToValueState(-1, true));
        EXPECT_FLOAT_EQ(camera->Size(), closest);
    }
}

TEST_F(MapCamera, AWindowThatWasLargeForAWhileShowsTheTownAsBefore) {
    Mount(R"("SharpPixelsPerUnit": 1)");
    const auto resize = [&](int width, int height) {
        camera->GetCamera().SetTarget(std::make_shared<Texture>(width, height));
        display.Resized.Fire();
        return camera->Size();
    };
    camera->SetOrthographicSize(100);
    // With a height of 270 pixels, one pixel per unit would need size 135, which is cut to 130.
    // The 100 is remembered through both resizes and comes back, unless another size is set in the
    // large window.
    EXPECT_EQ(resize(480, 270), 130);
    EXPECT_EQ(resize(640, 360), 130);
    EXPECT_EQ(resize(320, 180), 100);

    resize(640, 360);
    camera->SetOrthographicSize(150);
    EXPECT_EQ(resize(320, 180), 150) << "the player has chosen anew meanwhile";
}

TEST_F(MapCamera, ADragPastTheEdgeHasToComeBack) {
    signals.Fire(Request().SetMoveState());
    // A drag of 400 would lead to -400, but the view stops at -337. The excess is remembered: 60
    // back gives -340, still past the limit, and 13 more give -327.
    DragBy(400);
    DragBy(-60);
    EXPECT_EQ(camera->Position().X, -337);
    DragBy(-13);
    EXPECT_EQ(camera->Position().X, -327);
}

TEST_F(MapCamera, GlidesAndIsBrakedHarderAtSpeed) {
    for (const auto& [speed, deceleration] : {std::pair{3.f, 3.f}, {9.f, 6.4f}}) {
        Mount("");
        signals.Fire(Request().SetMoveState());
        DragBy(-speed / 30, 8);
        signals.Fire<DragFinishSignal>();
        Step();
        const float before = camera->Position().X;
        Step();
        // The way of one frame times 30 is the new speed, and the loss of speed times 30 is the
        // braking per second.
        EXPECT_NEAR((speed - (camera->Position().X - before) * 30) * 30, deceleration, 0.01);
        Pass(4);
        EXPECT_FALSE(camera->IsMoving());
    }

    Mount(R"("IsIntertiaMoveAvailable": false)");
    signals.Fire(Request().SetMoveState());
    DragBy(5, 2);
    signals.Fire<DragFinishSignal>();
    Pass(1);
    EXPECT_EQ(camera->Position().X, -10);
}

TEST_F(MapCamera, APinchSpringsBackWhateverFollowsIt) {
    const std::pair<Request, float> sequels[] = {{Request().SetZoomState(), 200},
                                                 {Request().SetMoveState(), 200},
                                                 {Request().SetNoneState(), 200},
                                                 {Request().SetZoomToValueState(0, true), 50}};
    for (auto [sequel, size] : sequels) {
        // The rounds share one camera, so a later one starts from the size that the last one left,
        // not from 90. The pinch may overshoot to 230; afterwards the size returns to 200, or goes
        // to 50 where the sequel asks for a size itself.
        signals.Fire(Request().SetZoomState());
        Finger().ZoomDelta = -20;
        Pass(2);
        EXPECT_EQ(camera->Size(), 230);

        Finger().ZoomDelta = 0;
        signals.Fire(sequel);
        signals.Fire<TwoFingersDragFinishSignal>();
        Pass(2);
        EXPECT_EQ(camera->Size(), size);
        EXPECT_EQ(camera->IsMoving(), sequel.State == CameraState::Move);
    }
}

TEST_F(MapCamera, ScrollsWhileAFingerIsNearAnEdge) {
    Mount(R"("BorderDistance": 0.5)");
    signals.Fire(Request().SetTrackBorderState());
    Finger().TouchPosition = {24, 90};
    Pass(1);
    EXPECT_EQ(camera->Position(), Vec2{});
    Finger().InputState = InputState::Drag;
    Step(30);
    EXPECT_NEAR(camera->Position().X, -5, 0.01);
    Finger().TouchPosition = {160, 999};
    Step(30);
    EXPECT_NEAR(camera->Position().Y, 20, 0.01);
}

TEST_F(MapCamera, AForcedFlightIgnoresFingersAndAnUnforcedOneReportsItsInterruption) {
    signals.Fire(Request().SetMoveToPositionState({3.5f, 0}, false, true));
    // Half of a flight of one second: 1.75 of 3.5. The request that follows is ignored because the
    // flight is forced, and the camera still arrives.
    Step(15);
    EXPECT_NEAR(camera->Position().X, 1.75, 0.01);
    signals.Fire(Request().SetNoneState());
    Step(16);
    EXPECT_EQ(camera->Position().X, 3.5f);

    signals.Fire(Request().SetMoveToPositionState({50, 0}));
    signals.Fire(Request().SetNoneState());
    Pass(3);
    EXPECT_EQ(camera->Position().X, 3.5f);

    signals.Fire(Request().SetMoveToPositionState({9, 0}, true));
    // Each of the three moves gives a start and a finish. The second is cut short and still
    // reports its finish; the last, an instant jump, reports the finish before the start.
    EXPECT_EQ(actions, "<><>><");
    EXPECT_FALSE(camera->IsMoving());
}

TEST_F(MapCamera, ZoomsAloneOrOnItsWay) {
    signals.Fire(Request().SetZoomToBaseState());
    Step(15);
    EXPECT_NEAR(camera->Size(), (90 + 84.6155) / 2, 0.01);

    signals.Fire(Request().SetMoveToAndZoomToState({999, 0}, 1.5f));
    Pass(2.1);
    // The 1.5 asked for is limited to 1. The target 999 is trimmed for the new size, so the view
    // ends at 497, 3 short of the map's edge.
    EXPECT_EQ(camera->NormalizedSize(), 1);
    EXPECT_NEAR(camera->GetCamera().View().Max.X, 497, 0.01);
    EXPECT_EQ(actions, "<><>");
}

TEST_F(MapCamera, ReachesAnObjectOnceAndFollowsOneWithALag) {
    SceneObject& cart = root.AddChild("Cart");
    cart.SetLocalPosition({400, 0});
    signals.Fire(Request().SetMoveToObjectState(cart, true));
    Pass(13);
    // This is the limit of the camera, not the cart's 400. A flight to an object beyond the limit
    // still has to count as finished.
    EXPECT_EQ(camera->Position().X, 337);
    EXPECT_EQ(actions, "<>");

    cart.SetLocalPosition({37, 0});
    signals.Fire(Request().SetTrackObjectState(cart));
    Step(4);
    EXPECT_NEAR(camera->Position().X, 237, 0.1);
    Pass(1);
    cart.Destroy();
    Step();
    EXPECT_EQ(camera->Position().X, 37);
}

TEST_F(MapCamera, TheCommandWaitsForTheFlightButNotForALockedCamera) {
    MoveCameraToPositionCommand flight({20, 0}, 0.4f, false), refused({-20, 0}, {}, false);
    Await(flight.LaunchAsync());
    EXPECT_EQ(camera->Position().X, 20);

    signals.Fire(Request().SetHoldState(true));
    // A locked camera makes no flight whose end could be awaited, so the command has to complete
    // without one.
    Await(refused.LaunchAsync());
    EXPECT_EQ(camera->Position().X, 20);
}

TEST_F(MapCamera, WaitsAsItWasWhileAnExtraCameraIsShown) {
    signals.Fire(Request().SetMoveToPositionState({20, 0}, false, true));
    AddExtraCameraSignal extra{"Side", "Map/Camera"};
    signals.Fire(extra);
    ASSERT_TRUE(StepUntil([&] { return extra.Complete.IsDone(); }));
    signals.Fire(Request().SetZoomToValueState(1, true, true));
    Pass(3);
    EXPECT_EQ(container.Get<CamerasManager>().CurrentCameraController()->NormalizedSize(), 1);
    // The forced flight is held near its start while the extra camera takes the zoom, and it goes
    // on once that camera is removed.
    EXPECT_TRUE(camera->Size() == 90 && camera->Position().X < 1);

    signals.Fire<RemoveExtraCameraSignal>();
    Pass(3);
    EXPECT_EQ(container.Get<CamerasManager>().CurrentCameraController(), camera.Get());
    EXPECT_EQ(camera->Position().X, 20);
}

TEST_F(MapCamera, HillsSlideOnlyWhileInSight) {
    const SceneObject& hill = *Make(R"({"MapParallaxComponent": {"_layerParallax": ["Hill"], "_minBorderPoint": "Left",
        "_mapBorderMountain": "Left"}, "children": [{"name": "Left", "at": [-500, 50]},
        {"name": "Hill", "at": [7, 0], "MapParallaxLayer": {"Speed": 10}}]})")
                                   .FindChild("Hill");
    Step();
    EXPECT_EQ(hill.WorldPosition().X, 7);
    camera->SetTrimmedPosition({250, 100});
    Step();
    EXPECT_NEAR(hill.WorldPosition().X, 290 + 7.9, 0.01);
}

TEST_F(MapCamera, CloudsArriveAndComeAgainMostlyMirrored) {
    const SceneObject& cloud = *Make(R"({"children": [{"name": "From", "at": [-1.5, 0]}, {"name": "To", "at": [0.5, 0]},
        {"name": "Cloud", "MapParallaxClouds": {"speed": 30, "pathPoints": ["From", "To"]}}]})")
                                    .FindChild("Cloud");
    int flips = 0;
    // The path is 2 units long and a step covers 30 * 0.04 = 1.2, so two steps make a lap. The
    // cloud has to stop exactly at 0.5 instead of running past it.
    Step(1, 0.04);
    for (int lap = 0; lap < 1000; ++lap) {
        ASSERT_EQ(cloud.LocalPosition().X, 0.5f);
        const Vec2 before = cloud.LocalScale();
        Step(2, 0.04);
        flips += cloud.LocalScale() != before;
    }
    // Independent laps would scatter by about 14 around 710, so 40 leaves room for chance.
    EXPECT_NEAR(flips, 710, 40);
}

TEST_F(MapCamera, AnOutlineBreathes) {
    Make(R"({"SpriteView": {"_sprite": "ui/white", "_size": [20, 20]},
             "AnimateOutliner": {"_color": "#ff0000", "_width": 8}})");
    // The sprite's right edge is at pixel 170, so this one is red just while the outline is more
    // than about 5 units wide.
    const auto isOutlined = [this] { return PixelAt({175, 90}) == Pixel{255, 0, 0, 255}; };
    Step(2);
    EXPECT_TRUE(isOutlined());
    Step(14);
    EXPECT_FALSE(isOutlined());
    Step(15);
    EXPECT_TRUE(isOutlined());
}

using CameraFocus = Tuppet::GameTest;

TEST_F(CameraFocus, YieldsToWhoeverMovesTheCameraDuringTheStartUp) {
    // Declared outside the handler so that the inner subscription outlives the call that makes it.
    Subscription started;
    const Subscription opened = Opened.On([&] {
        started = Get<SignalBus>().On<GameStartedSignal>(
            [this] { Get<SignalBus>().Fire(Request().SetMoveToPositionState({-20, -10}, true)); });
    });
    StartGame();
    EXPECT_EQ(Get<CamerasManager>().CurrentCameraController()->Position(), (Vec2{-20, -10}));
}

}  // namespace
}  // namespace Ombrel::Engine
