#include "ui/windows/engine/behaviours/base_window_behaviour.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Engine {

namespace {

constexpr float FaderSeconds = 0.3f;
constexpr float FaderAlpha = 0.65f;

Tween Darken(Image& fader, float alpha) {
    return TweenOf(fader, &Image::GetColor, &Image::SetColor, Color{0, 0, 0, alpha}, FaderSeconds);
}

}  // namespace

void BaseWindowBehaviour::AddWindowToQueue(WindowManagerModel& model, const OpenWindowSignal& signal,
                                           bool tutorialActive) {
    _windowName = signal.WindowName;
    const BaseWindowParams& params = *signal.CustomParams;
    const auto firstLighter =
        std::ranges::find_if(model.WindowQueue, [&](const auto& item) { return item->Weight < params.Weight; });
    const bool goesToEnd = firstLighter == model.WindowQueue.end();

    const QueueItem item{.WindowName = _windowName,
                         .MissClickBehaviour = params.MissClickBehaviour,
                         .HudState = params.HudState,
                         .Weight = params.Weight,
                         .WindowBehaviour = shared_from_this(),
                         .CustomParams = signal.CustomParams,
                         .QueuedWhileTutorial = tutorialActive};
    model.WindowQueue.insert(firstLighter, std::make_shared<QueueItem>(item));

    if (!goesToEnd) return;
    for (const OpenedWindow& window : std::vector(model.OpenedWindows)) window.Behaviour->OtherWindowAddedToQueue();
}

Task<> BaseWindowBehaviour::OpenWindowAsync(WindowOpening opening) {
    _opening = std::move(opening);
    _hudState = _opening.HudState.value_or(WindowController->HudState());
    co_await MakeRoomAsync();

    ShowFader();
    if (!WindowController->DisableDefaultFader())
        for (const OpenedWindow& below : OpenedWindows()) below.Behaviour->WindowOpenedOver();
    _opening.SetHudState(_hudState);
    co_await WindowController->OpenAsync(_opening.CustomParams, _opening.MissClickBehaviour);
    // What the window shows may have asked for further counters.
    _hudState = _opening.HudState.value_or(WindowController->HudState());
}

Task<> BaseWindowBehaviour::UndoOpeningAsync() {
    _faderTween.Kill();
    if (const Ref<Image> fader = std::exchange(_opening.Fader, nullptr)) fader->Object().SetActive(false);
    if (!_opening.Model) co_return;

    UncoverBelow();
    co_await ShowHiddenWindowsAsync();
}

Task<> BaseWindowBehaviour::CloseWindowAsync(bool isPlayCloseAnimation, bool showHud) {
    if (HasBegunToClose()) co_return;
    HideFader(true);

    std::vector<OpenedWindow> stack = OpenedWindows();
    std::erase_if(stack, [](const auto& window) { return window.Controller().State() == WindowStatesEnum::Closing; });
    const bool isAlone = stack.size() < 2;
    const auto uncovered =
        !isAlone && stack.back().Behaviour.get() == this ? stack[stack.size() - 2].Behaviour : nullptr;
    UncoverBelow();
    if (uncovered && showHud) _opening.SetHudState(uncovered->_hudState);

    co_await WindowController->ProcessClose(isPlayCloseAnimation);

    // A window that opens meanwhile asks for its own.
    const bool isNextOpening = _opening.Model->HasWindowsInQueue();
    if (uncovered && showHud && !isNextOpening && IsNowOnTop(*uncovered)) _opening.SetHudState(uncovered->_hudState);
    if (isAlone && showHud && !isNextOpening) _opening.SetHudState({HudGroup::All});
    co_await ShowHiddenWindowsAsync();
}

bool BaseWindowBehaviour::HasBegunToClose() const {
    const WindowStatesEnum state = WindowController ? WindowController->State() : WindowStatesEnum::Closed;
    return state == WindowStatesEnum::Closing || state == WindowStatesEnum::Closed;
}

void BaseWindowBehaviour::RequestClose() const { _opening.Signals->Fire(CloseWindowSignal{_windowName}); }

Task<> BaseWindowBehaviour::HideAsync() {
    HideFader(false);
    return WindowController->HideAsync();
}

Task<> BaseWindowBehaviour::ShowAsync() {
    if (!WindowController || WindowController->State() != WindowStatesEnum::Hidden) return {};
    if (!_isCovered) ShowFader();
    return WindowController->ShowAsync();
}

Task<> BaseWindowBehaviour::HideUntilClosedAsync(std::shared_ptr<BaseWindowBehaviour> other) {
    _hiddenWindows.push_back(other);
    return other->HideAsync();
}

Task<> BaseWindowBehaviour::ShowHiddenWindowsAsync() {
    const auto hidden = std::exchange(_hiddenWindows, {});
    for (const auto& window : hidden | std::views::reverse) co_await window->ShowAsync();
}

void BaseWindowBehaviour::WindowOpenedOver() {
    _isCovered = true;
    HideFader(false);
}

void BaseWindowBehaviour::TopWindowClosed() {
    if (std::exchange(_isCovered, false)) ShowFader();
}

bool BaseWindowBehaviour::IsNowOnTop(const BaseWindowBehaviour& behaviour) const {
    const std::vector<OpenedWindow> stack = OpenedWindows();
    for (const OpenedWindow& window : stack | std::views::reverse)
        if (!window.Behaviour->HasBegunToClose()) return window.Behaviour.get() == &behaviour;
    return false;
}

// From the top of the windows that stay, down to the first that darkens the others.
void BaseWindowBehaviour::UncoverBelow() const {
    const std::vector<OpenedWindow> stack = OpenedWindows();
    for (const OpenedWindow& window : stack | std::views::reverse) {
        if (window.Behaviour.get() == this || window.Behaviour->HasBegunToClose()) continue;
        window.Behaviour->TopWindowClosed();
        if (!window.Controller().DisableDefaultFader()) return;
    }
}

void BaseWindowBehaviour::ShowFader() {
    if (!_opening.Fader) return;
    _faderTween.Kill();
    _faderTween = Darken(*_opening.Fader, FaderAlpha).Play();
}

void BaseWindowBehaviour::HideFader(bool releaseFader) {
    const Ref<Image> fader = _opening.Fader;
    if (!fader) return;
    _faderTween.Kill();
    _faderTween = Darken(*fader, 0);
    if (releaseFader) {
        // From here on it is the pool's, and may be another window's soon.
        _opening.Fader = nullptr;
        _faderTween.OnComplete([fader] { fader->Object().SetActive(false); });
    }
    _faderTween.Play();
}

}  // namespace Ombrel::Engine
