// The panels that no window of the game carries, each on the least view that it can fill.
#include "features/production/game/feeding/animal_feeding_window_controller.h"
#include "features/production/game/mine/mine_views.h"
#include "kit/scene/templates/view_templates.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

class InfoPanels : public GameTest {
protected:
    void SetUp() override { StartPrepared(3); }

    // Builds a panel from the given components and a fixed set of children, whose names the
    // components' fields refer to. The text is spliced in right after the opening brace and before
    // a comma, so it must be neither empty nor end in a comma of its own.
    SceneObject& Show(const std::string& components) {
        Get<ViewTemplates>().Define("Panel", "{" + components + R"(, "name": "Panel", "children": [
            { "name": "Name", "use": "Common/Heading" }, { "name": "Level", "use": "Common/Heading" },
            { "name": "Held", "use": "Common/Heading" }, { "name": "Time", "Label": {} },
            { "name": "Icon", "Image": {} }, { "name": "Rows" }, { "name": "Open" }, { "name": "Locked" } ] })");
        return *Get<ViewTemplates>().Instantiate("Panel", Named("Hud"));
    }
};

TEST_F(InfoPanels, AFarmsPanelShowsItsProductOrTheLevelThatOpensIt) {
    // Both title fields share one label, as the test needs only one of them to be readable.
    SceneObject& view = Show(R"("AnimalFeedingInfoController": { "_title": "Name", "_title2": "Name",
        "_availableAtLevel": "Level", "_inTheBarn": "Held", "_productsContainer": "Rows", "_timerText": "Time",
        "availableBack": "Open", "notAvailableBack": "Locked" })");
    auto& panel = *view.Get<AnimalFeedingInfoController>();
    panel.SetupView("egg");
    // Setting up the same product again must replace its row. If rows were only added, the count
    // below would be 2.
    panel.SetupView("egg");
    EXPECT_EQ(TextOf("Panel/Name"), "Egg");
    EXPECT_NE(TextOf("Panel/Time"), "");
    EXPECT_EQ(view.FindChild("Rows")->Children().size(), 1u);
    EXPECT_FALSE(view.FindChild("Locked")->IsActive());

    // The same panel now turns to a product that is still locked, so the row left by the egg has
    // to go and the two backs have to change places.
    panel.SetupView("honey");
    EXPECT_TRUE(view.FindChild("Rows")->Children().empty());
    EXPECT_TRUE(view.FindChild("Locked")->IsActive());
    EXPECT_FALSE(view.FindChild("Open")->IsActive());
    EXPECT_GT(std::stoi(TextOf("Panel/Level")), 3);
}

TEST_F(InfoPanels, AnOreShowsItsRangeOrItsLevel) {
    SceneObject& view =
        Show(R"("MineInfoItem": { "_image": "Icon", "_count": "Time", "_level": "Level", "_levelLock": "Locked" })");
    auto& ore = *view.Get<MineInfoItem>();
    // A level hides the count, and a count hides the lock. The same item is switched from one to
    // the other, so each call must also undo what the other one showed.
    ore.SetLevel(20);
    EXPECT_EQ(TextOf("Panel/Level"), "20");
    EXPECT_FALSE(view.FindChild("Time")->IsActive());
    ore.SetCount(2, 4);
    EXPECT_EQ(TextOf("Panel/Time"), "2-4");
    EXPECT_FALSE(view.FindChild("Locked")->IsActive());
    // Equal bounds are written as one number, "3" and not "3-3".
    ore.SetCount(3, 3);
    EXPECT_EQ(TextOf("Panel/Time"), "3");
}

}  // namespace
}  // namespace Ombrel::Tuppet
