/*
 * Times what it costs to give a label the text that it already shows. One measure sets a single
 * label and compares that with a plain string comparison. The other runs whole frames in which 500
 * labels are set, beside frames of an empty canvas. Both build a `LabelScreen`, whose constructor
 * steps one frame, so the first layout is over before timing starts.
 */
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/canvas/label.h"
#include "kit/canvas/layout/layout_group.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "measure.h"

namespace Ombrel::Kit {
namespace {

constexpr double FrameSeconds = 1.0 / 30;
// Also sets the bar for whole frames: 500 labels at 100 ns each allow 50 us more than the peer.
constexpr int ManyLabels = 500;
const std::string Amount = "1 234 567 <sprite name=\"coins\">";

/// A grid of labels that has been laid out and drawn.
struct LabelScreen {
    explicit LabelScreen(int count) {
        Services.BindFactory<Display>([] { return Display::Open({.IsHeadless = true}).value(); });
        Services.Bind<DeviceInfo>(DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
        Services.Bind<Files>();
        InstallStage(Services);
        InstallCanvas(Services);

        SceneObject& canvas = Services.Get<Stage>().Root().AddChild("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<LayoutGroup>().SetFlow(Flow::Grid);
        for (int index = 0; index < count; ++index) {
            Label& label = canvas.AddChild("Amount").Add<Label>();
            label.Object().Add<ContentFit>();
            label.SetText(Amount);
            Labels.push_back(&label);
        }
        Loop.Step(FrameSeconds);
    }

    // Stands before the container, so it is destroyed after it.
    FrameLoop Loop;
    Container Services;
    // Plain pointers that own nothing: the labels belong to the scene.
    std::vector<Label*> Labels;
};

void SetSameText(benchmark::State& state) {
    LabelScreen screen(1);
    for (auto _ : state) screen.Labels.front()->SetText(Amount);
}

void CompareTexts(benchmark::State& state) {
    std::string shown = Amount;
    for (auto _ : state) {
        // Makes the compiler treat the string as changed, so the comparison is done anew in each
        // iteration.
        benchmark::DoNotOptimize(shown);
        benchmark::DoNotOptimize(shown == Amount);
    }
}

template <int Count>
void RunFramesThatSetAllTexts(benchmark::State& state) {
    LabelScreen screen(Count);
    for (auto _ : state) {
        // With no labels this does nothing, and the peer times the bare frame.
        for (Label* label : screen.Labels) label->SetText(Amount);
        screen.Loop.Step(FrameSeconds);
    }
}

// A fixed allowance of 90 ns, since a factor would mean little beside so short a comparison.
const Measure sameText("canvas/unchanged-label", SetSameText, CompareTexts, Plus{90e-9});

// Whole frames, with layout and drawing, beside frames without any label.
const Measure sameFrame("canvas/frame-of-500-unchanged-labels", RunFramesThatSetAllTexts<ManyLabels>,
                        RunFramesThatSetAllTexts<0>, Plus{ManyLabels * 100e-9});

}  // namespace
}  // namespace Ombrel::Kit
