// What the stories in tests/stories/tutorial cannot show of highlights and pointers.
#include "flow/engine/commands/command_service.h"
#include "flow/engine/tutorial/layer/tutorial_focus_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "hud/game/hud_hints.h"
#include "kit/base/records/json.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "map/engine/extra_locations/base_extra_location_controller.h"
#include "map/engine/extra_locations/extra_location_unit_controller.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "stories/runner/sight.h"
#include "support/game_test.h"
#include "tutorial_steps/engine/tools/pointer_tool_controllers.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/highlights/tool_tutorial_presentation_component.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

// A quarter counts only when both coordinates differ from the origin's. Targets on an axis or at
// the origin itself fall back to LeftUp: (1, 0) gives LeftUp, not RightUp.
TEST(TutorialPointer, PointsIntoTheQuarterOfItsTarget) {
    using enum PointerRotations;
    const std::pair<Vec2, PointerRotations> cases[] = {{{1, 1}, RightUp}, {{1, -1}, RightDown}, {{-1, -1}, LeftDown},
                                                       {{-1, 1}, LeftUp}, {{0, 0}, LeftUp},     {{1, 0}, LeftUp},
                                                       {{0, -1}, LeftUp}};
    for (const auto& [target, turn] : cases)
        EXPECT_EQ(TutorialPointerToolController::DirectionTo(target, {}), turn) << target.X << " " << target.Y;
}

// Stands in for a real place on an extra location and counts its clicks, so a test can tell
// whether a tap has reached it.
struct Harbour : ExtraLocationUnitController<ExtraLocationUnitParams> {
    void OnStart() override {}
    void OnClick() override { ++Clicks; }
    int Clicks = 0;
};
RECORD_DERIVED(Harbour, ExtraLocationPoint)
COMPONENT(Harbour)

struct Coast : BaseExtraLocationController<IExtraLocationBehaviour> {
    // The list is built from the children at each call, so it needs no upkeep when the location is
    // shown.
    std::vector<IExtraLocationUnit*> GetUnits() const override { return {Object().FindInChildren<Harbour>()}; }
};
RECORD_DERIVED(Coast, ExtraLocationView)
COMPONENT(Coast)

class Highlights : public GameTest {
protected:
    // The tutorial layer is placed under the windows' GUI before any step is launched, as the
    // steps put their focus there.
    void SetUp() override {
        StartGame();
        IWindowManager& windows = Get<IWindowManager>();
        Get<ITutorialUIService>().Initialize(windows.GUITransform(), windows.GUI().Object());
    }

    // The task goes first because it may still be running code of the command, and both go before
    // the game that they use is taken down.
    void TearDown() override {
        run = {};
        step = nullptr;
        GameTest::TearDown();
    }

    // Dropping the old task is what stops the old step, so it happens before the command behind it
    // is replaced. The config has to be valid JSON, as the parsed value is taken without a check.
    // An empty flow leaves the step its default exits.
    void Launch(std::string_view key, std::string_view config) {
        run = {};
        step = Get<CommandService>().CreateTutorialCommandByKey(
            key, {{"config", *ParseJson<Value>(config)}, {"flow", Value()}});
        run = step->LaunchStepAsync();
    }

    // Creating, launching and taking the result all stand inside the try, so a complaint is caught
    // at whichever point it is thrown. A step that ends well gives "no error", which matches none
    // of the expected texts.
    std::string ErrorOf(std::string_view key, std::string_view config) {
        try {
            Launch(key, config);
            GameDriver::RunUntil([&] { return run.IsDone(); }, 6);
            run.TakeResult();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "no error";
    }

    // Has to outlive the task below. Members are destroyed in reverse order, so keep it declared
    // first.
    std::shared_ptr<ITutorialCommand> step;
    Task<int> run;
};

TEST_F(Highlights, StepsSayWhatIsWrongWithTheirScript) {
    // Each case holds a command, its config and a part of the expected message. Where "names" is a
    // list written as text, the complaint speaks of plain A, so the text has been read as a list.
    const std::array<std::string, 3> cases[] = {
        {"HighlightUiElementCommand", R"({"window": "W"})", "Element name not specified! [window => W]"},
        {"HighlightHudElementCommand", R"({"names": ["A"], "pointer": "Toe"})", "Toe, should be 'Finger' or 'Arrow'"},
        {"ReplicateUiElementCommand", R"({"names": ["A"], "pointer": "Arrow", "pointerDirection": "In"})", "value: In"},
        {"HighlightHudElementCommand", R"({"names": "[\"A\"]"})", "name A found on HUD in Home location mode"},
        {"HighlightUiElementCommand", R"({"names": ["A"], "window": "W"})", "Awaiting context for highlight too long"},
        {"HighlightWorldComponent", R"({"unitId": "moon"})", "Unit with id moon not found on map"},
        {"CraftingTutorialCommand", R"({"workTool": "TapTool"})", "Timeout while trying to init presentation"},
        {"GrowableTutorialCommand", R"({"workTool": "TapTool", "instances": [-7]})", "Unit not found!"},
        {"FeedAnimalsAndGetCraftCommand", R"({"productId": "corn"})", "Parameter 'unitId' missing!"},
        {"ChangeWindowTab", R"({"window": "W"})", "No opened windows found with name W"}};
    for (const auto& [key, config, expected] : cases) {
        const std::string error = ErrorOf(key, config);
        EXPECT_TRUE(error.contains(expected)) << key << ": " << error;
    }
}

// The scale shrinks the hole's position but not the button's: 650 x 0.5 = 325 and 360 x 0.5 = 180.
// The size offset is added after scaling, so the button gets 200 x 0.5 + 20 = 120 by 100 x 0.5 +
// 20 = 70. The hole has the same height, but its first value is half of 120.
TEST_F(Highlights, HoleAndButtonStayOverEachOtherAtAnyScale) {
    auto& target = Get<ITutorialUIService>().Container().AddChild("Target").Add<CanvasRect>();
    target.SetSize({200, 100});
    TutorialUITargetFocusParams round(target, {.PositionOffset = {10, 0}, .SizeOffset = {20, 20}}, {.OnClick = [] {}});
    round.SetScale(0.5f);
    EXPECT_EQ(round.Possition(), (Vec2{325, 180}));
    EXPECT_EQ(round.Size(), (Vec2{60, 70}));
    EXPECT_EQ(round.ButtonParams->Position, (Vec2{650, 360}));
    EXPECT_EQ(round.ButtonParams->SizeDelta, (Vec2{120, 70}));
    // A handler for misses alone makes no button.
    EXPECT_FALSE(TutorialUITargetFocusParams(target, {}, {.OnMissClick = [] {}}).ButtonParams);
}

TEST_F(Highlights, AHintsButtonActsOnceAndTheHintGoes) {
    const DescriptionMaterialHintParam bread{.Id = "bread", .SpawnPosition = {640, 300}};
    Get<SignalBus>().Fire(HintCloudSignal{SearchMaterialHint::HintCloudId, bread});
    // The hint is looked up by name on the next line, so it gets a frame to appear first.
    RunFrames(1);
    int clicks = 0;
    SceneObject& search = *Named("SearchMaterialHint").FindBelow("Search");
    search.SetActive(true);
    // Replaces the button's own listeners, so a click here does nothing but count.
    search.Get<Button>()->SetOnlyListener([&] { ++clicks; });

    Launch("HighlightHintElementCommand", R"({"hint": "SearchMaterialHint", "names": ["Search"], "waitOpen": true})");
    // The step puts up its focus some time after the launch, and the position of the hole can be
    // read only from then on.
    RunUntil([&] { return !FindAll(*this, "TutorialFocus/Button").empty(); });
    const Vec2 hole = Named("TutorialFocus/Button").WorldPosition();
    // Neither this press, made as soon as the focus appears, nor the later one outside the hole
    // may reach the button.
    Press(hole);
    RunSeconds(1);
    Press({10, 10});
    RunSeconds(1);
    EXPECT_EQ(clicks, 0);

    // The same spot two seconds later does count: one click, after which the step ends and the
    // hint closes.
    Press(hole);
    RunSeconds(1);
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(run.IsDone());
    EXPECT_FALSE(Get<HintCloudsManager>().HasOpenedHints());
}

TEST_F(Highlights, AHintGoesWithAStepThatIsCutShort) {
    const DescriptionMaterialHintParam bread{.Id = "bread", .SpawnPosition = {640, 300}};
    Get<SignalBus>().Fire(HintCloudSignal{SearchMaterialHint::HintCloudId, bread});
    RunFrames(1);
    Named("SearchMaterialHint").FindBelow("Search")->SetActive(true);
    Launch("HighlightHintElementCommand", R"({"hint": "SearchMaterialHint", "names": ["Search"], "waitOpen": true})");
    RunSeconds(1);
    // Drops the task while the step still waits for its press. The hint must not be left open by
    // that.
    run = {};
    RunSeconds(1);
    EXPECT_FALSE(Get<HintCloudsManager>().HasOpenedHints());
}

TEST_F(Highlights, ADragStepBlocksThePartsThatItNamesAndFollowsItsWindow) {
    Launch("OpenCraftWindowTutorialCommand", R"({"unitId": "c_bakery"})");
    RunSeconds(1);
    SceneObject& window = Named("CraftWithStorageWindow");
    // The two blockers have different names, so a step can be told to use one of them, both or
    // neither.
    for (const char* part : {"Left", "Right"}) window.AddChild(part).Add<TutorialWindowBlockComponent>();

    const std::pair<const char*, std::size_t> cases[] = {{R"("activateBlockers": false)", 0},
                                                         {R"("activateBlockers": true)", 2},
                                                         {R"("activateBlockers": true, "blockerNames": ["Left"])", 1}};
    for (const auto& [settings, blocked] : cases) {
        // Doubled braces come out of Format as single ones, and {0} takes the settings of the
        // case. Launching drops the previous step, so the 1 of the last case also shows that the 2
        // blockers before it are gone.
        Launch("CraftingTutorialCommand", Format(R"({{"workTool": "TapTool", "productId": "bread", {0}}})", settings));
        RunSeconds(1);
        EXPECT_EQ(FindAll(*this, "CraftWithStorageWindow/Blocker").size(), blocked) << settings;
    }

    const auto& hand = *Named("TutorialCanvas").FindInChildren<ToolTutorialPresentationComponent>();
    // Copied before the window moves, as the path behind it changes. The step of the last case is
    // still running and its hand is on show.
    const Vec2 goal = hand.Path().back();
    window.SetWorldPosition(window.WorldPosition() + Vec2{40, 0});
    RunFrames(2);
    EXPECT_NEAR(hand.Path().back().X, goal.X + 40, 1);

    // No frame runs before the check, so the blockers have to go at once with the task.
    run = {};
    EXPECT_TRUE(FindAll(*this, "CraftWithStorageWindow/Blocker").empty());
}

TEST_F(Highlights, APlaceOnAnExtraLocationGetsTheTap) {
    // The location is shown below as "Coast" with "CoastCamera", while the templates carry the
    // prefix "ExtraLocation/".
    Get<ViewTemplates>().Define("ExtraLocation/CoastCamera", R"({"use": "Map/Camera"})");
    Get<ViewTemplates>().Define("ExtraLocation/Coast", R"({
        "Coast": {"_bounds": "."}, "BoundsHolderComponent": {"_bounds": [-20, -12, 40, 24]},
        "children": [{"name": "Harbour", "at": [2, 1], "sprite": "units/barn", "Harbour": {"_cityObject": "."}}]})");
    // Static, so that it outlives the test's body and the teardown of the game, which may still
    // refer to it.
    static IExtraLocationBehaviour owner;
    Task<IExtraLocationView*> showing =
        Get<ExtraLocationsManager>().ShowExtraLocationAsync(owner, "Coast", "CoastCamera");
    // The harbour can be found by name only once the location has been shown.
    RunUntil([&] { return showing.IsDone(); });
    Harbour& harbour = *Named("Harbour").Get<Harbour>();
    // The step looks for this id, "harbour", and not for the object's name, which has a capital.
    harbour.Initialize({.Id = "harbour"});

    Launch("HighlightExtraLocationTargetCommand", R"({"targetName": "harbour"})");
    RunSeconds(1);
    // The tap goes to the focus button that covers the harbour, and the step has to pass it on
    // exactly once and then end.
    Tap("TutorialFocus/Button");
    EXPECT_EQ(harbour.Clicks, 1);
    EXPECT_TRUE(run.IsDone());
}

}  // namespace
}  // namespace Ombrel::Tuppet
