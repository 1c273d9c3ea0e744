/*
 * Checks a bar of three tabs: which one looks chosen, which changes reach the listener and which
 * counters can be seen. ShowBar builds the tabs first, then adds the controller type under test
 * and records each reported key in heard. Showing reads the looks back as the names of the tabs
 * whose given part is active.
 */
#include "kit/canvas/label.h"
#include "support/canvas_test.h"
#include "ui/components/engine/tabs/counter_display_component.h"
#include "ui/components/game/tabs/ui_manual_tab_controller.h"

namespace Ombrel::Tuppet {
namespace {

class Tabs : public CanvasTest {
protected:
    template <class Controller>
    Controller& ShowBar() {
        Show(
            R"({"name": "Bar", "size": [300, 50], "layout": "row", "TabsCounterAdapter": {"currentReferences": ["A", "C"]},
                 "children": [
                   {"name": "A", "use": "Common/Lists/PageTab", "size": [90, 50]},
                   {"name": "B", "use": "Common/Lists/PageTab", "size": [90, 50], "UiTabElement": {"_key": 1}},
                   {"name": "C", "use": "Common/Lists/PageTab", "size": [90, 50], "UiTabElement": {"_key": 2}}]})");
        auto& bar = Named("Bar").Add<Controller>();
        bar.Initialize([this](int key) { heard += std::to_string(key); });
        return bar;
    }

    std::string Showing(std::string_view part) {
        std::string tabs;
        for (const SceneObject* tab : Named("Bar").Children())
            tabs += tab->FindChild(part)->IsActive() ? tab->Name() : "";
        return tabs;
    }

    // Keys are joined without a separator, which stays readable because the tabs use single
    // digits: "02" means 0, then 2.
    std::string heard;
};

TEST_F(Tabs, ShowOneAsChosenAndReportEachChange) {
    auto& bar = ShowBar<UiTabController>();
    EXPECT_EQ(Showing("On"), "");
    bar.SelectTab(0, true);
    // A is already chosen, so tapping it reports nothing.
    Tap(Named("A").WorldPosition());
    Tap(Named("C").WorldPosition());
    bar.SelectTab(5);

    EXPECT_EQ(heard, "02");
    EXPECT_EQ(Showing("On"), "C");
    EXPECT_EQ(Showing("Off"), "AB");
    EXPECT_THAT(log.Problems(), testing::HasSubstr("Tab not found. Key 5"));
    log.Clear();
}

TEST_F(Tabs, SelectedByHandKeepTheirLooksUntilTheNextClick) {
    auto& bar = ShowBar<UiManualTabController>();
    bar.SelectTab(0, true);
    // The change is reported, but the looks stay on A until a real tap.
    bar.SelectTab(1, false, false);
    EXPECT_EQ(Showing("On"), "A");
    Tap(Named("C").WorldPosition());
    EXPECT_EQ(Showing("On"), "C");
    EXPECT_EQ(heard, "012");
}

TEST_F(Tabs, HideACounterAtZero) {
    auto& bar = ShowBar<UiTabController>();
    // The adapter refers to A and C only, so A gets 4, C gets 3 and the surplus 9 is dropped.
    The<TabsCounterAdapter>("Bar").SetValuesCounters({4, 3, 9});
    EXPECT_EQ(Showing("Badge"), "AC");
    bar.TryUpdateCounterOnTab(0, 0);
    // No tab has the key 7, so this must change nothing.
    bar.TryUpdateCounterOnTab(7, 1);
    EXPECT_EQ(Showing("Badge"), "C");
    EXPECT_EQ(Named("C").FindBelow("Number")->Get<Label>()->Text(), "3");
}

}  // namespace
}  // namespace Ombrel::Tuppet
