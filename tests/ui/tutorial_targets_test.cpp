/*
 * Checks how objects in an open window serve a tutorial: a target is found by its key and gives a
 * click to replay, a rectangle to point at and a highlight. The fixture opens window W and lets it
 * settle before each test, so the lookups meet a finished window.
 */
#include "support/windows_test.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Tuppet {

namespace {

class TutorialTargets : public WindowsTest {
protected:
    TutorialTargets() {
        // Two children are named Go and the first is switched off, so a lookup that ignored the
        // active state would give the wrong one.
        templates.Define("Windows/W", R"({"BaseWindowController": {}, "children": [
            {"name": "Go", "active": false, "UITutorialTarget": {}},
            {"name": "Go", "use": "Common/GreenButton", "at": [0, 200], "UITutorialTarget": {"button": ".", "rect": "Area"}},
            {"name": "Glow", "at": [0, -200], "Image": {"_color": "#ffffff00"},
             "UITransparentTutorialTarget": {"_transparentImage": "."}},
            {"name": "Area", "size": [300, 100], "TutorialWindowBlockComponent": {}}]})");
        Boot();
        Open("W");
        Settle();
    }

    IUITutorialTarget& Target(std::string key) { return *FindTutorialTarget(Named("W"), {&key, 1}); }
};

TEST_F(TutorialTargets, TheFirstActiveOneOfAKeyReplaysItsClick) {
    int clicks = 0;
    Named("Go").Get<Button>()->AddListener([&] { ++clicks; });
    Target("Go").OnClick()();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(Target("Go").TargetRect().Object().Name(), "Area");

    Named("Go").SetActive(false);
    EXPECT_FALSE(Target("Go").OnClick());
    // No child has this key, yet a target is found, and its click closes the window.
    Target("ClickObject").OnClick()();
    Settle();
    EXPECT_EQ(Stack(), "");
}

TEST_F(TutorialTargets, ABlockerKeepsTapsFromWhatLiesBehind) {
    // Blocking goes first because the pass without it lets the tap through and closes W.
    for (const bool blocks : {true, false}) {
        Named("Area").Get<TutorialWindowBlockComponent>()->Toggle(blocks);
        TapOn("Area");
        Settle();
        EXPECT_EQ(Stack(), blocks ? "W" : "");
    }
}

TEST_F(TutorialTargets, ATransparentOneEndsAsItWasLastTold) {
    Target("Glow").Highlight(true);
    Pass(0.3);
    EXPECT_GT(Named("Glow").Get<Image>()->GetColor().A, 0.3);
    Target("Glow").Highlight(false);
    Settle();
    EXPECT_EQ(Named("Glow").Get<Image>()->GetColor().A, 0);
}

TEST_F(TutorialTargets, AFacadeGivesAnyObjectAKeyAndAClick) {
    int clicks = 0;
    TutorialTargetFacade facade(Named("Area"), {.Key = "Middle", .OnClick = [&] { ++clicks; }});
    facade.OnClick()();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(facade.Key(), "Middle");
    EXPECT_EQ(&facade.TargetRect(), Named("Area").Get<CanvasRect>());
}

}  // namespace

}  // namespace Ombrel::Tuppet
