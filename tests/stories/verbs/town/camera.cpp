// The camera, the mouse, and the commands that move the camera or change the location.
#include "kit/scene/world/camera.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/commands/location_commands.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/extra_locations/base_extra_location_controller.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/input/input_model.h"
#include "stories/runner/sight.h"
#include "stories/runner/story.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"

namespace Ombrel::Tuppet {
namespace {

// Lets a story choose its pointer, turn the wheel, check the camera and run commands that move it
// or change the location. The camera condition takes the current controller from here, whereas the
// check of the limits asks the manager itself, since it also has to cope with having no
// controller. Commands go over the signal bus into the game's queue, and RunCommand sends a marker
// after each to learn when it is over. Two further functions offer spots to tap, on the ground and
// on a side map.
CameraController& CameraOf(GameDriver& game) { return *Ref(game.Get<CamerasManager>().CurrentCameraController()); }

// Braces evaluate from left to right, so the first number is X. The arguments of a call in
// parentheses would have no such order.
Vec2 ReadPoint(Words& words) { return {words.Number(), words.Number()}; }

void UsePointer(Story& story, Words& words) {
    const bool isMouse = words.Take("mouse");
    if (!isMouse) words.Require("finger");
    // The choice stays in the driver for the steps that follow, and a finger has the number 0.
    story.Game().pointerId = isMouse ? PointerEvent::Mouse : 0;
}
STORY_VERB("use", UsePointer)

void Wheel(Story& story, Words& words) {
    const float notches = words.Number();
    // Without "on" the wheel turns at the middle of the screen.
    const Vec2 place = words.Take("on") ? story.ShownTarget(words).Point : story.Get<Stage>().ScreenSize() / 2;
    story.Get<Input>().Post(WheelEvent{place, {0, notches}});
    story.Game().RunSeconds(1);
}
STORY_VERB("wheel", Wheel)

// ---- Conditions

Finding IsCamera(Story& story, Words& words) {
    constexpr float Tolerance = 0.1f;
    const CameraController& camera = CameraOf(story.Game());
    const Rect view = camera.GetCamera().View();
    // The position and the size come from the controller, the four edges from what the camera
    // views. Y grows upwards, so the bottom is the smaller one.
    const std::map<std::string, float> measures{
        {"x", camera.Position().X}, {"y", camera.Position().Y}, {"size", camera.Size()}, {"left", view.Min.X},
        {"right", view.Max.X},      {"bottom", view.Min.Y},     {"top", view.Max.Y}};
    bool holds = true;
    // Several measures can follow one another and all have to hold, as in "x above 3 size 5
    // resting". The word "within" ends them and is left unread for the caller.
    while (!words.AtEnd() && words.Peek() != "within") {
        const std::string trait = words.Next("a measure of the camera");
        if (trait == "moving" || trait == "resting") {
            holds &= camera.IsMoving() == (trait == "moving");
            continue;
        }
        if (!measures.contains(trait)) throw std::invalid_argument(Format("\"{0}\" says nothing of the camera", trait));
        const float value = measures.at(trait);
        // The comparisons are joined with &= and not with &&, because the number has to be read
        // even when an earlier measure has failed. Otherwise it would be taken for the next
        // measure.
        if (words.Take("above"))
            holds &= value > words.Number();
        else if (words.Take("below"))
            holds &= value < words.Number();
        else
            holds &= std::abs(value - words.Number()) <= Tolerance;
    }
    return {holds, Format("the camera is {0} at {1:0.00} {2:0.00}, size {3:0.00}",
                          camera.IsMoving() ? "moving" : "resting", view.Centre().X, view.Centre().Y, camera.Size())};
}
STORY_CONDITION("camera", IsCamera)

Finding IsFreePlay(Story& story, Words&) {
    const InputGameState state = story.Get<InputModel>().GameState;
    // The state is a set of flags and has to equal the overview exactly, so one more flag makes
    // this fail. The flags are reported as a number.
    return {state == InputGameState::MapOverview, Format("the input's flags are {0}", std::to_underlying(state))};
}
STORY_CONDITION("overview", IsFreePlay)

std::string ViewIsOnTheMap(GameDriver& game) {
    const CameraController* camera = game.Get<CamerasManager>().CurrentCameraController();
    // Behind the curtain, an extra location's camera comes a frame or two before its limits.
    if (game.Get<CamerasManager>().IsExtraCameraShown() && !game.Get<ExtraLocationsManager>().HasAnActiveLocation())
        return "";
    // Trimming a position within the limits should change nothing, so a shift of 0.01 or more
    // means that the camera is outside. Without a camera there is nothing to complain of.
    if (!camera || (camera->TrimPosition(camera->Position()) - camera->Position()).Length() < 0.01f) return "";
    return Format("the camera has left its limits, at {0} {1}", camera->Position().X, camera->Position().Y);
}
STORY_CHECK("camera", ViewIsOnTheMap)

std::vector<MonkeySpot> Ground(GameDriver& game) {
    std::vector<MonkeySpot> spots;
    // Shares of the screen keep the five spots in place at any size: on a screen of 1000 x 2000
    // the first is at 250, 600.
    for (const Vec2 share : {Vec2{0.25f, 0.3f}, {0.75f, 0.3f}, {0.5f, 0.5f}, {0.25f, 0.7f}, {0.75f, 0.7f}})
        spots.push_back({game.Get<Stage>().ScreenSize() * share, "the map"});
    return spots;
}
MONKEY_SPOTS("ground", Ground)

/// The places and the carts of the side map that is shown.
std::vector<MonkeySpot> SideMap(GameDriver& game) {
    std::vector<MonkeySpot> spots;
    IExtraLocationView* location = game.Get<ExtraLocationsManager>().GetCurrent();
    if (!location) return spots;
    for (const TapShape* shape : location->ViewObject().FindAllInChildren<TapShape>()) {
        // The offset is in the shape's own space, so it goes through the object's transform into
        // the world before its place is looked up.
        const Result<Target> place = PlaceOnMap(game, shape->Object().ToWorld().Point(shape->Offset()));
        // Shapes that have no place or are covered by something else are left out. The place may
        // be read only after the first test has passed.
        if (place && CheckUncovered(game, *place)) spots.push_back({place->Point, PathOf(shape->Object())});
    }
    return spots;
}
MONKEY_SPOTS("side map", SideMap)

// ---- Commands

struct Traveller : IExtraLocationBehaviour {};

// A side map without units, just enough for a location to open. The registration below lets the
// template name it as a component.
struct StoryMeadow : BaseExtraLocationController<Traveller> {
    std::vector<IExtraLocationUnit*> GetUnits() const override { return {}; }
};
RECORD_DERIVED(StoryMeadow, ExtraLocationView)
COMPONENT(StoryMeadow)

std::shared_ptr<ICommand> Excursion(Story& story, Words& words) {
    // Static, because the parameters keep a pointer to it and the command is still running after
    // this function has returned.
    static Traveller traveller;
    ViewTemplates& templates = story.Get<ViewTemplates>();
    // The camera's list of layers and the layer of the meadow both say 9 and have to agree, or the
    // camera would not show the meadow.
    templates.Define("ExtraLocation/MeadowCamera", R"({"use": "Map/Camera", "layer": 9, "Camera": {"_layers": [9]}})");
    templates.Define("ExtraLocation/Meadow", R"({"StoryMeadow": {"_bounds": "."}, "layer": 9, "sprite": "units/barn",
                                                 "BoundsHolderComponent": {"_bounds": [-20, -12, 40, 24]}})");
    OpenExtraLocationCommand::Params params;
    params.Owner = &traveller;
    params.LocationRefId = words.Next("a location");
    params.CameraRefId = words.Next("its camera");
    params.WindowTemplateName = CloudsCurtainParams::WindowName;
    params.WindowParams = std::make_shared<CloudsCurtainParams>();
    return std::make_shared<OpenExtraLocationCommand>(params);
}

// Turns the story's words into one command. Each branch reads just the words that it needs, and
// "return" is what remains when no other word fits.
std::shared_ptr<ICommand> ReadCommand(Story& story, Words& words) {
    constexpr int BotLevel = 25;
    if (words.Take("flight"))
        return std::make_shared<MoveCameraToPositionCommand>(ReadPoint(words), std::nullopt, true);
    if (words.Take("home")) return std::make_shared<LoadMainLocationCommand>();
    if (words.Take("bot")) return std::make_shared<VisitFriendCommand>(FriendItemData{0, "bot", BotLevel, true});
    if (words.Take("excursion")) return Excursion(story, words);
    words.Require("return");
    return std::make_shared<CloseExtraLocationCommand>(CloseExtraLocationCommand::Params{
        CloudsCurtainParams::WindowName, std::make_shared<CloudsCurtainParams>(CurtainDirection::LeftToRight)});
}

// Does nothing but note that the queue has got as far as this command.
struct EndOfQueue : ICommand {
    Task<> LaunchAsync() override {
        IsReached = true;
        return {};
    }
    bool IsReached = false;
};

void RunCommand(Story& story, Words& words) {
    constexpr double LongestCommand = 8;
    // Shared, because the queue receives it while this function goes on reading its flag.
    const auto end = std::make_shared<EndOfQueue>();
    story.Get<SignalBus>().Fire(RegisterCommandSignal{ReadCommand(story, words)});
    // Registered second, so that it is reached only after the command before it has ended. Sent
    // first, it would tell nothing about that command.
    story.Get<SignalBus>().Fire(RegisterCommandSignal{end});
    if (!story.Game().RunUntil([&] { return end->IsReached; }, LongestCommand))
        throw std::runtime_error("the command does not end");
}
STORY_VERB("command", RunCommand)

}  // namespace
}  // namespace Ombrel::Tuppet
