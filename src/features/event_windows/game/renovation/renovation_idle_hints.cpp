/*
 * Keeps one idle clock for the finger and one for the hand, and shows a help once its clock has
 * run for the waiting time. In each frame that does not suit a help, hiding it also restarts its
 * clock, so the wait counts from the last such frame. Window signals switch `_canBeShown`, which
 * both helps depend on. Nothing is shown before `Begin` or after `End`.
 */
#include "features/event_windows/game/renovation/renovation_idle_hints.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/highlights/tool_tutorial_presentation_component.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double WaitingSeconds = 7;
constexpr auto FingerWindow = TutorialPointerToolParams::FingerWindow;

double Now() { return FrameLoop::Current().Time(); }

}  // namespace

void RenovationIdleHints::Begin(SceneObject& parent) {
    _parent = parent;
    _canBeShown = true;
    IsDragStarted = false;
    _fingerSince = _dragSince = Now();
    _subscriptions += _signals->On<OpenWindowSignal>([this](const OpenWindowSignal& signal) {
        // The finger's own opening comes through here too and must not end the help.
        if (signal.WindowName != FingerWindow) _canBeShown = false;
    });
    _subscriptions += _signals->On<WindowClosedSignal>([this](const WindowClosedSignal& signal) {
        // The back key may have put the finger away.
        if (signal.WindowName == FingerWindow && std::exchange(_isFingerShown, false)) _fingerSince = Now();
        if (IsAlone()) _canBeShown = true;
    });
}

void RenovationIdleHints::End() {
    // Dropped first, since the finger's closing could otherwise reach the handler and allow the
    // help again.
    _subscriptions.Clear();
    _canBeShown = false;
    HideFinger();
    HideDrag();
}

bool RenovationIdleHints::IsAlone() const { return _windows->GetOpenedWindows().size() == 1; }

// An active step hides the finger and a missing one hides the hand, so only one of the two can be
// waiting at a time.
void RenovationIdleHints::Update(StepActionItem* first, StepActionItem* active) {
    // The finger is a window, and would take away what the player is reading.
    if (!_canBeShown || !first || active || _tips->HasOpenedHints())
        HideFinger();
    else if (!_isFingerShown && Now() - _fingerSince >= WaitingSeconds)
        ShowFinger(*first);

    if (!_canBeShown || !active || IsDragStarted)
        HideDrag();
    else if (!_isDragShown && Now() - _dragSince >= WaitingSeconds)
        _loading.Start(ShowDragAsync(active));
}

void RenovationIdleHints::ShowFinger(const StepActionItem& step) {
    // `Begin` allows the help without looking at the windows, so they are counted here. A refusal
    // lasts until a closing leaves one window open.
    _canBeShown = IsAlone();
    const auto* target = step.Object().FindInChildren<UITutorialTarget>();
    // Without a target the clock keeps its old start, and the next `Update` tries again.
    if (!_canBeShown || !target) return;
    _isFingerShown = true;
    auto params = std::make_shared<TutorialPointerToolParams>();
    params->PointAt(*target);
    _signals->Fire(OpenWindowSignal{FingerWindow, std::move(params)});
}

void RenovationIdleHints::HideFinger() {
    _fingerSince = Now();
    // `Update` comes here in many frames, but only a finger that was shown sends the signal.
    if (std::exchange(_isFingerShown, false))
        _signals->Fire(CloseWindowSignal{.WindowName = FingerWindow, .ShowHud = false});
}

Task<> RenovationIdleHints::ShowDragAsync(Ref<StepActionItem> step) {
    // Set before the loading, or `Update` would start another in the next frame. It stays set
    // after an early exit too, until `HideDrag` resets it.
    _isDragShown = true;
    _canBeShown = IsAlone();
    if (!_canBeShown) co_return;

    using Hand = ToolTutorialPresentationComponent;
    const auto view = co_await _assets->GetAssetAsync<ViewTemplate>(Hand::TemplateKey, TypeOf<RenovationIdleHints>());
    // The step and the parent may have gone while the template was loading.
    if (!view || !step || !_parent) co_return;
    _hand = view->Instantiate(*_parent).Get<Hand>();
    const std::vector path{step->ToolPosition(), step->TargetPosition()};
    co_await _hand->Init(path, step->IconKey(), "UniversalDragTool", path.front());
    if (_hand) _hand->Show();
}

void RenovationIdleHints::HideDrag() {
    _dragSince = Now();
    if (!std::exchange(_isDragShown, false)) return;
    // The loading is stopped before the hand is removed, so that it cannot bring a new one
    // afterwards.
    _loading.Clear();
    if (_hand) std::exchange(_hand, nullptr)->Object().Destroy();
}

}  // namespace Ombrel::Tuppet
