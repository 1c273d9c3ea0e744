#include "support/windows_test.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Tuppet {

namespace {

class TutorialTargets : public WindowsTest {
protected:
    TutorialTargets() {
        templates.Define("Windows/W", R"({"BaseWindowController": {}, "children": [
            {"name": "Go", "active": false, "UITutorialTarget": {}},
            {"name": "Go", "use": "Common/GreenButton", "at": [0, 200], "UITutorialTarget": {"button": ".", "rect": "Area"}},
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
    Target("ClickObject").OnClick()();
    Settle();
    EXPECT_EQ(Stack(), "");
}

TEST_F(TutorialTargets, ABlockerKeepsTapsFromWhatLiesBehind) {
    for (const bool blocks : {true, false}) {
        Named("Area").Get<TutorialWindowBlockComponent>()->Toggle(blocks);
        TapOn("Area");
        Settle();
        EXPECT_EQ(Stack(), blocks ? "W" : "");
    }
}

}  // namespace

}  // namespace Ombrel::Tuppet
