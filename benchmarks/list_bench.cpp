/*
 * Times a frame of a scrolling card list with 10 000 cards against one with 20. A template made
 * here puts a `NumberedCard` on the cards of the common row, the row gets a range of numbers as
 * its data, and each iteration moves the row and steps one frame.
 */
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/canvas/label.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "measure.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Engine {
namespace {

struct NumberedCard : Item {
    // Shows only the last digit, so a label holds one character in the long list as in the short
    // one.
    void UpdateComponents() override { Object().Get<Label>()->SetText(std::to_string(UserData<int>() % 10)); }
};
COMPONENT(NumberedCard)

// Nothing is drawn: that is the same for both lists, and would hide what the list itself costs.
template <int Count>
void ScrollToAndFro(benchmark::State& state) {
    FrameLoop loop;
    Container services;
    services.BindFactory<Display>([] { return Display::Open({.IsHeadless = true}).value(); });
    services.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
    services.Bind<Files>();
    InstallStage(services);
    InstallCanvas(services);
    services.Get<Stage>().SetDrawing(false);

    ViewTemplates& templates = services.Get<ViewTemplates>();
    templates.Define("Measured", R"({"Canvas": {}, "children": [
        {"use": "Common/Lists/CardRow", "change": {"Card": {"Image": {}, "Label": {}, "NumberedCard": {}}}}]})");
    auto& row = *templates.Instantiate("Measured", services.Get<Stage>().Root())->FindInChildren<CustomizableScroll>();
    row.SetData(std::views::iota(0, Count));

    // Over ten cards in the middle of the list, 60 units a frame.
    const float start = row.WidthBefore(Count / 2 - 7);
    int frame = 0;
    for (auto _ : state) {
        // Goes to and fro in 80 frames: the factor is 39 in frame 1, 0 in frame 40 and 40 in frame
        // 80. So both lists sweep the same 2400 units.
        row.SetTo(-start - 60 * static_cast<float>(std::abs(++frame % 80 - 40)));
        loop.Step(1.0 / 30);
    }
}

const Measure longList("lists/scroll-10000-cards", ScrollToAndFro<10'000>, ScrollToAndFro<20>, Times{1.2});

}  // namespace
}  // namespace Ombrel::Engine
