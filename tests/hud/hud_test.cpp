/*
 * Drives parts of the HUD by signals and direct calls, then reads the result from opacity, size,
 * parents, sprites and pixels. HudStates builds one canvas whose groups carry different flags; Ask
 * sends a state and lets a second pass, so that fades are over before Shown collects the names in
 * sight. No group appears until the signal that the loading screen has closed, so the tests fire
 * it before they expect anything. The HudParts tests set up what they need by themselves and share
 * no scene.
 */
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "hud/game/buttons/base_rating_button_controller.h"
#include "hud/game/small_components.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/opacity_group.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

class HudStates : public StageTest {
protected:
    // The scene in hud is a default member initializer, so it is already built when this first
    // tenth of a second passes.
    HudStates() { Pass(0.1); }

    void Ask(HudState state) {
        signals.Fire(SetHudStateSignal{std::move(state)});
        Pass(1);
    }

    /// The children that are in sight.
    std::string Shown() const {
        std::string names;
        // Counts full opacity alone, so a child still fading is left out. The fade works on the
        // children of a group: C appears in the result, while its parent Both does not.
        for (const OpacityGroup* child : hud.FindAllInChildren<OpacityGroup>())
            if (child->Alpha() == 1) names += child->Object().Name();
        return names;
    }

    // A and B have one flag and C two, of which one is enough to show it. D belongs to no group
    // and stays in sight whatever state is asked for once loading is over.
    SceneObject& hud = Make(R"({"Canvas": {}, "HudController": {}, "children": [
        {"FadeHudGroup": {"group": "Soft"}, "children": [{"name": "A"}, {"name": "B"}]},
        {"FadeHudGroup": {"group": "Soft, Hard", "_disableWhenHidden": true}, "name": "Both", "children": [{"name": "C"}]},
        {"FadeHudGroup": {"group": "None"}, "children": [{"name": "D"}]},
        {"name": "Row", "layout": "row", "fit": "Width", "HudSidebarController": {"group": "Left"},
         "children": [{"ScaleHudGroup": {"group": "Top"}, "size": [80, 40]}]}]})");
};

TEST_F(HudStates, ShowTheGroupsWhoseFlagsTheyHaveOnceTheLoadingScreenIsGone) {
    Ask({HudGroup::All});
    EXPECT_EQ(Shown(), "");
    signals.Fire<OnLoadingScreenClosedSignal>();

    // Names in the second field turn the answer of their group round: C is hidden although Soft is
    // asked for, and B is shown although its group is not. With the third field true, asking for
    // Top leaves the earlier groups in sight.
    const std::pair<HudState, std::string> steps[] = {
        {{HudGroup::All}, "ABCD"},
        {{HudGroup::Top, {}, true}, "ABCD"},
        {{HudGroup::Soft, {"C"}}, "ABD"},
        {{HudGroup::None, {"B"}}, "BD"},
    };
    for (const auto& [state, shown] : steps) {
        Ask(state);
        EXPECT_EQ(Shown(), shown);
    }
    // B is in sight by its name alone and takes no pointers. Both is switched off altogether
    // because of _disableWhenHidden.
    EXPECT_FALSE(hud.FindBelow("B")->Get<OpacityGroup>()->TakesPointers());
    EXPECT_FALSE(hud.FindBelow("Both")->IsActive());
}

TEST_F(HudStates, LeaveAnIgnoredGroupUntilAnyIsReleased) {
    signals.Fire<OnLoadingScreenClosedSignal>();
    Ask({HudGroup::All});
    // Soft is now kept when None is asked for, which holds A and B. C goes all the same, as it
    // also has the flag Hard.
    signals.Fire(IgnoreHideHudGroupSignal{true, HudGroup::Soft});
    Ask({HudGroup::None});
    EXPECT_EQ(Shown(), "ABD");
    // Top was not the ignored group, yet its release ends the ignoring of Soft too.
    signals.Fire(IgnoreHideHudGroupSignal{false, HudGroup::Top});
    Ask({HudGroup::None});
    EXPECT_EQ(Shown(), "D");
}

TEST_F(HudStates, ARowClosesTheGapOfAShrunkenGroupAndTakesTheButtonsOfItsSide) {
    const CanvasRect& row = *hud.FindBelow("Row")->Get<CanvasRect>();
    // The row fits its width to its child, which is shrunk to nothing until its group is shown;
    // then the row takes the child's 80.
    EXPECT_EQ(row.Size().X, 0);
    signals.Fire<OnLoadingScreenClosedSignal>();
    Ask({HudGroup::Top});
    EXPECT_EQ(row.Size().X, 80);

    SceneObject& button = root.AddChild("Button");
    // The row serves the left side, so a button for the right stays where it is, and one for the
    // left is moved under the row.
    signals.Fire(AddButtonToHudSidebarSignal{button, HudGroup::Right});
    EXPECT_EQ(button.Parent(), &root);
    signals.Fire(AddButtonToHudSidebarSignal{button, HudGroup::Left});
    EXPECT_EQ(button.Parent(), &row.Object());
}

using HudParts = StageTest;

TEST_F(HudParts, ASwitcherFlipsAtEverySignalWhateverItSays) {
    const Image& image = *Make(R"({"Image": {}, "SpriteSwitcherComponent": {"targetImage": ".",
        "defaultSprite": "ui/plus", "switchedSprite": "ui/minus"}})")
                              .Get<Image>();
    // Both signals are the same and carry default values, so the flip depends on the number of
    // signals and not on their content.
    signals.Fire<HideUnitsSignal>();
    EXPECT_EQ(image.GetSprite()->Name, "minus");
    signals.Fire<HideUnitsSignal>();
    EXPECT_EQ(image.GetSprite()->Name, "plus");
}

TEST_F(HudParts, ARatingButtonOpensTheWindowOfAnActiveLeaderboardOnly) {
    container.Bind<TopsModel>();
    std::vector<std::string> opened;
    const Subscription asked = signals.On<OpenWindowSignal>([&](auto& signal) { opened.push_back(signal.WindowName); });
    BaseRatingButtonController button;
    button.Initialize("fair", std::make_shared<TopRatingWindowParams>());

    // No leaderboard is active under this name yet, so nothing is asked for. The single entry
    // expected at the end proves it.
    button.OpenWindow();
    container.Get<TopsModel>().ActiveTops.Set("fair", {.Prefab = "FairTop"});
    button.OpenWindow();
    EXPECT_THAT(opened, testing::ElementsAre("FairTop"));
}

TEST_F(HudParts, AViewShowsItsCameraInATextureThatLastsWhileItIsShown) {
    SceneObject& canvas = Make(R"({"Canvas": {}, "children": [{"name": "View", "size": [200, 100],
        "View3D": {"_targetCamera": "Eye", "_rawImage": "Picture"}, "children": [
          {"name": "Eye", "Camera": {"enabled": false, "_background": "#ff0000ff"}},
          {"name": "Picture", "margins": 0, "Image": {}}]}]})");
    const Camera& camera = *canvas.FindInChildren<Camera>();
    // The camera is disabled in its template, so its red background reaches the picture only
    // because the view makes it draw.
    EXPECT_EQ(PixelAt({160, 90}).R, 255);
    EXPECT_EQ(PixelAt({160, 90}).G, 0);
    EXPECT_EQ(camera.PixelSize(), Vec2(200, 100));

    canvas.FindBelow("View")->SetActive(false);
    // Hiding the view takes the texture away from the camera, so Target must not be relied on
    // while the view is switched off.
    EXPECT_EQ(camera.Target(), nullptr);
}

}  // namespace
}  // namespace Ombrel::Tuppet
