/*
 * Checks views that show amounts, time and progress: stock counters, items, timers, bars, stages
 * and popups. A test builds its view on a canvas of its own, changes the data or calls the
 * component, passes frames and reads back texts, sizes and active states. The stock is shared by
 * the fixture and the views, so adding to it is enough to move a counter.
 */
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/economy_signals.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/opacity_group.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_model.h"
#include "support/windows_test.h"
#include "ui/components/engine/items/resizable_progress_bar.h"
#include "ui/components/engine/items/simple_item_view_component.h"
#include "ui/components/engine/items/stages_bar.h"
#include "ui/components/engine/items/two_line_timer_component.h"
#include "ui/components/engine/subwindows/subwindow.h"
#include "ui/components/game/progress/dotted_progress_bar_component.h"
#include "ui/components/game/progress/progress_bar_dot_component.h"

namespace Ombrel::Tuppet {
namespace {

// Gives the stages bar a component to live in, so that a template can fill it and find the objects
// it names.
struct StagesOwner : Component {
    StagesBar Stages;
};
RECORD(StagesOwner, Stages)
COMPONENT(StagesOwner)

class ItemViews : public WindowsTest {
protected:
    ItemViews() {
        // The stock is bound before the boot, so views made later find this very instance and
        // follow the changes made to it.
        container.BindInstance(stock).As<IStockModel>();
        stock.Setup();
        Boot();
    }

    // An unexpected entry in the log fails the test, even where its own checks pass.
    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }

    template <class T>
    T& Show(const std::string& view) {
        return *Ref(Make(R"({"Canvas": {}, "children": [)" + view + "]}").FindInChildren<T>(Search::InactiveToo));
    }

    // Numbers are grouped with no-break spaces; plain ones make the expected texts readable.
    std::string TextOf(std::string_view name) { return ReplaceAll(Named(name).Get<Label>()->Text(), "\u00A0", " "); }

    StockModel stock;
};

TEST_F(ItemViews, CountAGainUpAndShowALossAtOnce) {
    stock.AddItem("egg", 10, "");
    Show<Label>(R"({"name": "Eggs", "Label": {},
                    "StockComponent": {"_itemId": "egg", "_countText": ".", "_showX": true, "_ending": "!"}})");
    EXPECT_EQ(TextOf("Eggs"), "X10!");

    // Gain, frames until the final text, and that text. Starting from 10, one more shows at once,
    // three more take about 15 frames to reach 14, and a large gain takes about 30. The loss back
    // to 0 shows without counting.
    const std::tuple<int, int, const char*> cases[] = {
        {1, 0, "X11!"}, {3, 15, "X14!"}, {1234553, 30, "X1 234 567!"}, {-1234567, 0, "X0!"}};
    for (const auto& [gain, frames, shown] : cases) {
        stock.AddItem("egg", gain, "");
        int waited = 0;
        // The limit of 99 ends the loop when the text never comes; the comparison below then
        // fails.
        for (; TextOf("Eggs") != shown && waited < 99; ++waited) Step();
        EXPECT_NEAR(waited, frames, frames > 0 ? 1 : 0) << gain;
    }

    // A change made while the counter is hidden is not counted up later: once shown again it reads
    // 50 at once.
    Named("Eggs").SetActive(false);
    stock.AddItem("egg", 50, "");
    Named("Eggs").SetActive(true);
    EXPECT_EQ(TextOf("Eggs"), "X50!");
}

TEST_F(ItemViews, AnItemActsOnlyWithAnActionAndIsFilledOnlyInFullColour) {
    auto& item = Show<SimpleItemViewComponent>(R"({"use": "Common/Items/ItemView"})");
    int taps = 0;
    // The same data is set twice to show that the action is replaced and not added; otherwise each
    // tap would count double.
    for (int fill = 0; fill < 2; ++fill) item.SetViewData({nullptr, {"", "", "7"}, [&] { ++taps; }});
    TapOn("Item");
    item.OnClick()();
    // This setup brings no action, so the tap after it does nothing and the count stays at 2: one
    // tap and one direct call.
    item.Setup(nullptr, "8");
    TapOn("Item");
    EXPECT_EQ(taps, 2);
    EXPECT_FALSE(item.Object().Get<Button>()->IsInteractable());

    EXPECT_EQ(item.Key(), "FilledItem");
    // At an alpha of 0.3 the item no longer counts as filled, and its key changes with that.
    item.SetColor({1, 1, 1, 0.3f});
    EXPECT_EQ(item.Key(), "Item");
}

TEST_F(ItemViews, ATimerOnTwoLinesRoundsMinutesUpIntoTheHour) {
    auto& timer = Show<TwoLineTimerComponent>(R"({"use": "Common/Items/TwoLineTimer"})");
    // Below an hour it shows minutes and seconds, from 3600 on hours and minutes. There a started
    // minute counts as full: 3661 seconds give 01:02, and 7190 seconds, 1 hour 59 minutes 50
    // seconds, carry over to 02:00. Negative time shows as zero, and hours may take three digits.
    const std::pair<int, const char*> cases[] = {{-5, "00:00 min s"},   {3599, "59:59 min s"},
                                                 {3600, "01:00 h min"}, {3661, "01:02 h min"},
                                                 {7190, "02:00 h min"}, {360000, "100:00 h min"}};
    for (const auto& [seconds, shown] : cases) {
        timer.SetTime(seconds);
        EXPECT_EQ(Format("{0} {1} {2}", TextOf("Time"), TextOf("LeftUnit"), TextOf("RightUnit")), shown);
    }
}

TEST_F(ItemViews, ABarGrowsFromTheWidthOfItsPicture) {
    auto& bar =
        Show<ResizableProgressBar>(R"({"size": [232, 26], "children": [{"name": "Fill", "image": "ui/bar_green"}],
        "ResizableProgressBar": {"_fill": "Fill", "_fillImage": "Fill", "_fillTweenDuration": 0.5}})");
    EXPECT_EQ(bar.FillAmountViewPercentage(), 50);
    // The width runs from 32 for an empty bar to the full 232: 32 + 0.5 * 200 = 132.
    for (const auto& [amount, width] : {std::pair(0.f, 32), {0.5f, 132}, {1.f, 232}}) {
        bar.SetFillAmount(amount);
        // Slightly longer than the 0.5 seconds of the tween, so the width measured is the final
        // one.
        Pass(0.6);
        EXPECT_NEAR(Named("Fill").Get<CanvasRect>()->Size().X, width, 0.01);
    }
}

TEST_F(ItemViews, StagesLightUpToTheirProgress) {
    auto& owner = Show<StagesOwner>(R"({"StagesOwner": {"Stages": {"_allStages": ["A", "B", "C"]}},
                                       "children": [{"name": "A"}, {"name": "B"}, {"name": "C"}]})");
    // Progress n lights n + 1 stages: -1 lights none and 0 the first. 9 goes past the end and
    // lights the three there are.
    for (const auto& [progress, lit] : {std::pair(-1, 0), {0, 1}, {1, 2}, {9, 3}}) {
        owner.Stages.SetProgress(progress);
        EXPECT_EQ(std::ranges::count_if(owner.Object().Children(), &SceneObject::IsActive), lit);
    }
}

TEST_F(ItemViews, ADotFillsAndItsBarCanBeAskedForItsRewardWhileItLives) {
    auto& bar = Show<DottedProgressBarComponent>(R"({"use": "Common/Items/DottedBar"})");
    auto& dot = *Named("EndDot").Get<ProgressBarDotComponent>();
    dot.Setup({});
    bar.Setup([&] { dot.DoFull(); }, 1);
    // The call names no bar; it reaches the one that is alive and runs the callback given to it,
    // which fills the dot.
    DottedProgressBarComponent::ShowReward();
    Pass(0.4);
    EXPECT_TRUE(Named("Full").IsActive() && !Named("Empty").IsActive());
    // The check mark has not begun to grow yet; it stands at full size only after the next step,
    // when the full picture has faded out.
    EXPECT_EQ(Named("Check").LocalScale().X, 0);
    dot.DoValue(-1);
    Pass(1);
    EXPECT_EQ(Named("Check").LocalScale().X, 1);
    EXPECT_EQ(Named("Full").Get<Image>()->Alpha(), 0);

    bar.Object().Destroy();
    Step();
    // Nothing may run now: the bar is destroyed, and its callback would still reach for the dot.
    DottedProgressBarComponent::ShowReward();
}

TEST_F(ItemViews, ASubwindowThatIsShownWhileItHidesStays) {
    auto& panel = Show<Subwindow>(R"({"use": "Common/WarningPopup"})");
    Await(panel.SetActiveAsync(true));
    const Task<> hiding = panel.SetActiveAsync(false);
    // After two frames the panel is still hiding. If that task ran on to its end, it would switch
    // off the panel that was just shown.
    Step(2);
    panel.SetActive(true);
    Settle();
    EXPECT_TRUE(panel.Object().IsActive());
    // Scale and opacity were already on their way down, so they have to be brought back as well.
    EXPECT_NEAR(panel.Object().LocalScale().X, 1, 0.01);
    EXPECT_NEAR(panel.Object().Get<OpacityGroup>()->Alpha(), 1, 0.01);

    TapOn("Warning");
    Settle();
    EXPECT_FALSE(panel.Object().IsActive());
}

}  // namespace

}  // namespace Ombrel::Tuppet
