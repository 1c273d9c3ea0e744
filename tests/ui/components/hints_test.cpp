/*
 * Checks the short-lived notices over the game: hint clouds, fly texts and hint panels. Requests
 * are mostly fired as signals, then time is passed and the test looks at which hints are open,
 * where they stand and what was logged. The helper that lists open hints first waits for closing
 * ones to go, so it moves time on. The panel tests work on the components directly.
 */
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/opacity_group.h"
#include "support/canvas_test.h"
#include "support/windows_test.h"
#include "ui/components/engine/components_installer.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"
#include "ui/components/engine/rect_transform_utils.h"
#include "ui/components/game/fly_texts/fly_text_components.h"
#include "ui/components/game/hints/hint_components.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;

/// A canvas unit is half a pixel here.
class Notices : public WindowsTest {
protected:
    Notices() {
        InstallComponents(container);
        Make(R"({"name": "Hud", "Canvas": {"_order": -10}, "HudController": {}})");
        Boot();
    }

    static HintCloudSignal Hint(int target, Vec2 at = {320, 100}, bool isTutorial = false) {
        return {"HorizontalTextHint", TextHintParam{{isTutorial}, at, "in_the_barn", "1234567"}, target};
    }

    // The default of 0.4 seconds also matters for repeated requests: after that long, a second one
    // for the same target counts as a new tap, while after 0.1 seconds it counts as part of a
    // double click.
    void Ask(HintCloudSignal request, double seconds = 0.4) {
        signals.Fire(request);
        Pass(seconds);
    }

    /// Which of the targets 1 to 3 have a hint, once all that hide are gone.
    std::string Targets() {
        Pass(0.4);
        std::string open;
        for (const int target : {1, 2, 3}) open += Hints().GetOpenedHint("", target) ? std::to_string(target) : "";
        return open;
    }

    HintCloudsManager& Hints() { return container.Get<HintCloudsManager>(); }
    Rect BoundsOf(std::string_view name) { return Named(name).Get<CanvasRect>()->WorldBounds(); }
};

TEST_F(Notices, AHintGivesWayToTheNextAndClosesAtASecondTapUnlessThatIsTheSecondOfAQuickDoubleClick) {
    Ask(Hint(1));
    // The amount "1234567" is shown in groups of three, joined by no-break spaces so that the
    // number cannot wrap.
    EXPECT_EQ(Named("Text").Get<Label>()->Text(), "In stock: 1\u00A0234\u00A0567");
    Ask(Hint(2));
    EXPECT_EQ(Targets(), "2");
    // The same target asked for again closes its hint instead of opening it anew.
    Ask(Hint(2));
    EXPECT_EQ(Targets(), "");

    Ask(Hint(3), 0.1);
    // After 0.1 seconds the hint is still on its way in, so it does not count as shown yet.
    EXPECT_FALSE(Hints().AllHintShow());
    // This request comes 0.1 seconds after the first for target 3, too soon for a second tap, so
    // the hint stays.
    Ask(Hint(3));
    EXPECT_EQ(Targets(), "3");
    signals.Fire<TouchFinishSignal>();
    EXPECT_EQ(Targets(), "");
    // Hints were opened for three targets in turn, yet two views exist, counting the hidden ones.
    EXPECT_EQ(root.FindAllInChildren<BaseHintView>(Search::InactiveToo).size(), 2u) << "views are used again";
}

TEST_F(Notices, AHintClosesAtTheTouchThatItWaitsForOrAtAWindow) {
    Ask(Hint(1));
    // By default the start of a touch leaves the hint open and its end closes it;
    // CloseOnStartTouch below turns that round.
    signals.Fire<UITouchStartSignal>();
    EXPECT_EQ(Targets(), "1");
    signals.Fire<UITouchFinishSignal>();
    EXPECT_EQ(Targets(), "");

    HintCloudSignal eager = Hint(1);
    eager.CloseOnStartTouch = true;
    Ask(eager);
    signals.Fire<TouchStartSignal>();
    EXPECT_EQ(Targets(), "");

    // A tutorial hint gives way neither to the next hint nor to a window that opens; it has to be
    // closed by name.
    Ask(Hint(2, {}, true));
    Ask(Hint(1));
    Open("ExitGameWindow");
    EXPECT_EQ(Targets(), "2") << "the tutorial's stays";
    // The hint was opened for target 2, and target 0 closes it all the same.
    Hints().CloseHint("HorizontalTextHint", 0);
    EXPECT_EQ(Targets(), "");
}

TEST_F(Notices, AHintGoesWithItsParentAndABadRequestLeavesNothingBehind) {
    // Hiding the parent and destroying it both close the hint. The last round follows a destroyed
    // parent, so it shows that hints can still be opened after one was lost that way.
    for (const bool isDestroyed : {false, true, false}) {
        SceneObject& parent = Make(R"({"Canvas": {}})");
        HintCloudSignal request = Hint(1);
        request.CustomParent = parent;
        Ask(request);
        EXPECT_EQ(Targets(), "1");
        isDestroyed ? parent.Destroy() : parent.SetActive(false);
        EXPECT_FALSE(Hints().HasOpenedHints());
    }
    EXPECT_EQ(log.Problems(), "");

    // The parameters are of the wrong type for this hint, and the next request names a hint that
    // does not exist. Neither may leave an open hint, and the log names the type that was wanted.
    Ask({"DescriptionUnitHint", TextHintParam{}});
    Ask({"NoSuchHint", TextHintParam{}});
    EXPECT_FALSE(Hints().HasOpenedHints());
    EXPECT_THAT(log.Problems(), HasSubstr("DescriptionUnitHintParam"));
}

TEST_F(Notices, AHintKeepsToTheScreenAndNamesAGoodWithoutATitleByItsId) {
    Ask({"DescriptionMaterialHint", DescriptionMaterialHintParam{{}, "egg", {620, 350}, "", "item:from:c_bakery"}});
    EXPECT_EQ(Named("Title").Get<Label>()->Text(), "egg");
    // Asked for at x = 620, the body is kept from running out on the right: its edge stops at 636.
    // It also lies below its point.
    EXPECT_NEAR(BoundsOf("Body").Max.X, 636, 0.1);
    EXPECT_LT(BoundsOf("Body").Max.Y, 350);
}

TEST_F(Notices, AFlyTextRisesFromItsPointWithinTheSafeAreaAndEndsItself) {
    display.SetUnsafeMargins(30, 0, 0, 0);
    signals.Fire(ShotFlyTextSignal{"free", {35, 100}});
    signals.Fire(ShotFlyTextSignal{"12", {320, 180}, AvailableAtLevelComponent::Key});
    Pass(0.6);
    // Centred on x = 35 the text would reach into the margin on the left, so it is moved until its
    // left edge stands at 40.
    EXPECT_NEAR(BoundsOf("DefaultFlyText").Min.X, 40, 0.1);
    // It started at a height of 100 and has risen by 7.5 after 0.6 seconds.
    EXPECT_NEAR(BoundsOf("DefaultFlyText").Centre().Y, 107.5, 0.5);
    EXPECT_EQ(Named("Level").Get<Label>()->Text(), "12");

    Pass(1.6);
    // 2.2 seconds after the shots one of the two texts has ended; half a second later the other
    // has gone too.
    EXPECT_EQ(Named("ParentToEffects").Children().size(), 1u);
    Pass(0.5);
    // This template holds no fly text, so the object made from it has to be removed again and the
    // fault logged.
    signals.Fire(ShotFlyTextSignal{"free", {}, "Common/Panel"});
    Step(5);
    EXPECT_TRUE(Named("ParentToEffects").Children().empty());
    EXPECT_THAT(log.Problems(), HasSubstr("no fly text"));
}

using HintPanels = CanvasTest;

TEST_F(HintPanels, PopInAndOutWhileTheGameStandsStillAndTheLastRequestWins) {
    Show(R"({"use": "Common/Hints/TextPanel", "scale": 2})");
    // With game time stopped, the panel can finish opening only if its animation runs on real
    // time.
    loop.SetTimeScale(0);
    auto& panel = The<TextHintComponent>("TextPanel");
    TextHintComponent::Params params;
    params.HintText = "why";
    Task<> opening = panel.OpenAsync(params);
    // While it pops in, the panel must not take any input yet.
    EXPECT_FALSE(OpacityGroup::AllowsUseOf(panel.Object()));
    Await(std::move(opening));
    EXPECT_EQ(The<Label>("Text").Text(), "why");

    const Task<> hiding = panel.HideAsync();
    // Three frames leave the hiding unfinished. The request to open comes later and wins, so the
    // old task may not switch the panel off afterwards.
    Step(3);
    Await(panel.OpenAsync(ImageTextHintParams()));
    EXPECT_TRUE(panel.Object().IsActive() && OpacityGroup::AllowsUseOf(panel.Object()));
    // The panel returns to the scale of its template, which is 2, and not to 1.
    EXPECT_EQ(panel.Object().LocalScale(), (Vec2{2, 2}));
    Await(panel.HideAsync());
    EXPECT_FALSE(panel.Object().IsActive());
}

TEST_F(HintPanels, ShowWhatTheirRecordsHold) {
    Show(R"({"use": "Common/Hints/CitizensPanel"}, {"use": "Common/Hints/LinePanel"})");
    ImageTextHintParams citizens;
    citizens.CountText = "+40";
    Await(The<ImageTextHintComponent>("CitizensPanel").OpenAsync(citizens));
    EXPECT_EQ(The<Label>("Value").Text(), "+40");
    EXPECT_EQ(The<Image>("Icon").GetSprite()->Key, "items/citizens");

    TextHintParams line;
    line.HintText = "why";
    Await(The<HorizontalTextHintComponent>("LinePanel").OpenAsync(line));
    EXPECT_EQ(The<Label>("Text").Text(), "why");
}

TEST_F(HintPanels, ArePlacedByACornerAndMeasuredFromTheTopOfTheScreen) {
    Show(R"({"name": "Box", "size": [40, 20], "pivot": [0.25, 1]})");
    CanvasRect& box = The<CanvasRect>("Box");
    RectTransformUtils::SetRightBottomPosition(box, {0, 10});
    // The right edge lies at 160 and the bottom at 80, counted downwards; a box of 40 by 20 then
    // begins at (120, 60). The pivot of (0.25, 1) must not shift it.
    EXPECT_EQ(RectTransformUtils::GetScreenRect(box), (Rect{{120, 60}, {160, 80}}));
    // The right edge has to come to 310 - 20 = 290, and 290 - 500 = -210. The rectangle is too
    // wide to fit, and here the right side decides.
    EXPECT_EQ(RectTransformUtils::ShiftIntoSafeArea({{0, 0}, {500, 1}}, {{10, 0}, {310, 1}}, 20), -210);
}

}  // namespace

}  // namespace Ombrel::Tuppet
