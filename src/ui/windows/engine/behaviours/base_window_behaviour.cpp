/*
 * Fits one opening of a window in among the others. AddWindowToQueue files the request together
 * with this behaviour; OpenWindowAsync later takes over the WindowOpening and drives
 * WindowController, which must be set by then. CloseWindowAsync hands HUD and darkness back to the
 * window below and then shows what this one had hidden. Behaviours meet through the list of open
 * windows in the model, and through `_hiddenWindows`, which owns the hidden ones, and its weak
 * counterpart `_hiddenBy`.
 */
#include "ui/windows/engine/behaviours/base_window_behaviour.h"

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/object_tweens.h"
#include "ui/windows/engine/fader_pool.h"

namespace Ombrel::Engine {

namespace {

constexpr float FaderSeconds = 0.3f;
constexpr float FaderAlpha = 0.65f;
constexpr int HandOverFrames = 3;

Tween Darken(Image& fader, float alpha) {
    return TweenOf(fader, &Image::GetColor, &Image::SetColor, Color{0, 0, 0, alpha}, FaderSeconds);
}

}  // namespace

void BaseWindowBehaviour::AddWindowToQueue(WindowManagerModel& model, const OpenWindowSignal& signal,
                                           bool tutorialActive) {
    _windowName = signal.WindowName;
    const BaseWindowParams& params = *signal.CustomParams;
    _frameOfRequest = FrameLoop::Current().Frame();
    // Remembered only if both sides agree: the top window takes dialogs along and this one goes
    // with its opener.
    if (const auto top = model.TopWindow(); top && top->TakesDialogsAlong() && GoesWithOpener()) _opener = top;

    // The queue runs from heavy to light, and equal weights keep the order of their requests. With
    // 5, 3, 1 waiting, a new 3 goes in before the 1.
    const auto firstLighter =
        std::ranges::find_if(model.WindowQueue, [&](const auto& item) { return item->Weight < params.Weight; });
    // Worked out before the insertion, which may invalidate both iterators.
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
    // Goes over a copy, since a window that hears this may change the list.
    for (const OpenedWindow& window : std::vector(model.OpenedWindows)) window.Behaviour->OtherWindowAddedToQueue();
}

Task<> BaseWindowBehaviour::OpenWindowAsync(WindowOpening opening) {
    _opening = std::move(opening);
    // A HUD state given with the request wins over the window's own.
    _hudState = _opening.HudState.value_or(WindowController->HudState());
    co_await MakeRoomAsync();

    ShowFader();
    // A window that does without the default fader leaves the darkness below as it is.
    if (!WindowController->DisableDefaultFader())
        for (const OpenedWindow& below : OpenedWindows()) below.Behaviour->WindowOpenedOver();
    _opening.SetHudState(_hudState);
    co_await WindowController->OpenAsync(_opening.CustomParams, _opening.MissClickBehaviour);
    // What the window shows may have asked for further counters.
    _hudState = _opening.HudState.value_or(WindowController->HudState());
}

// A window that closes as soon as it has asked for another hands over to it, as the tray of seeds does to its help.
bool BaseWindowBehaviour::GoesWith(const BaseWindowBehaviour& opener) {
    if (_opener.lock().get() != &opener) return false;
    // With a request in frame 100, an opener that closes in frame 103 has handed over, as 103 >
    // 103 is false; from frame 104 on the window closes with it.
    if (FrameLoop::Current().Frame() > _frameOfRequest + HandOverFrames) return true;
    // The opener's own opener takes its place, so the window can still close with that one.
    _opener = opener._opener;
    return false;
}

Task<> BaseWindowBehaviour::UndoOpeningAsync() {
    _faderTween.Kill();
    // Freed at once, without fading. The exchange leaves null behind, so a second call does not
    // free it again.
    if (const Ref<Image> fader = std::exchange(_opening.Fader, nullptr)) FaderPool::Free(*fader);
    // Without a model OpenWindowAsync has not taken over the opening, so nothing below was covered
    // or hidden.
    if (!_opening.Model) co_return;

    UncoverBelow();
    co_await ShowHiddenWindowsAsync();
}

Task<> BaseWindowBehaviour::CloseWindowAsync(bool isPlayCloseAnimation, bool showHud) {
    // Makes a second request to close harmless while the first is still running.
    if (HasBegunToClose()) co_return;
    if (IsHidden()) co_return co_await CloseUnseenAsync();
    HideFader(true);

    std::vector<OpenedWindow> stack = OpenedWindows();
    // Closing windows no longer count. With A, a closing B and this window on top, A and this one
    // remain, so A is the one uncovered.
    std::erase_if(stack, [](const auto& window) { return window.Behaviour->HasBegunToClose(); });
    const bool isAlone = stack.size() < 2;
    const auto uncovered =
        !isAlone && stack.back().Behaviour.get() == this ? stack[stack.size() - 2].Behaviour : nullptr;
    UncoverBelow();
    // The HUD changes along with the closing animation. It is set again after the wait, unless
    // another window is coming or the uncovered one is no longer on top.
    if (uncovered && showHud) _opening.SetHudState(uncovered->_hudState);

    co_await WindowController->ProcessClose(isPlayCloseAnimation);

    // A window that opens meanwhile asks for its own.
    const bool isNextOpening = _opening.Model->HasWindowsInQueue() || (isAlone && _opening.Model->TopWindow());
    const bool isUncovered = uncovered && _opening.Model->TopWindow() == uncovered;
    if (isUncovered && showHud && !isNextOpening) _opening.SetHudState(uncovered->_hudState);
    if (isAlone && showHud && !isNextOpening) _opening.SetHudState({HudGroup::All});
    co_await ShowHiddenWindowsAsync();
}

// HUD and faders are those of the window that hides it.
Task<> BaseWindowBehaviour::CloseUnseenAsync() {
    HideFader(true);
    // The hider takes over the windows that this one had hidden, and brings them back when it
    // closes itself.
    if (const auto hider = _hiddenBy.lock()) hider->Inherit(*this);
    return WindowController->ProcessClose(false);
}

bool BaseWindowBehaviour::HasBegunToClose() const {
    return State() == WindowStatesEnum::Closing || State() == WindowStatesEnum::Closed;
}

bool BaseWindowBehaviour::IsHidden() const {
    return State() == WindowStatesEnum::Hiding || State() == WindowStatesEnum::Hidden;
}

WindowStatesEnum BaseWindowBehaviour::State() const {
    // A behaviour without a view counts as closed, so HasBegunToClose is true for it and the walks
    // over the stack pass it by.
    return WindowController ? WindowController->State() : WindowStatesEnum::Closed;
}

void BaseWindowBehaviour::RequestClose() const { _opening.Signals->Fire(CloseWindowSignal{_windowName}); }

Task<> BaseWindowBehaviour::HideAsync() {
    HideFader(false);
    return WindowController->HideAsync();
}

Task<> BaseWindowBehaviour::ShowAsync() {
    if (State() != WindowStatesEnum::Hidden) return {};
    // Under a window with a fader of its own this one stays undarkened; TopWindowClosed makes up
    // for it later.
    if (!_isCovered) ShowFader();
    return WindowController->ShowAsync();
}

Task<> BaseWindowBehaviour::HideUntilClosedAsync(std::shared_ptr<BaseWindowBehaviour> other) {
    if (other->State() == WindowStatesEnum::Showing)
        co_await Until([&] { return other->State() != WindowStatesEnum::Showing; });
    // Checked after the wait, during which the other window may have begun to close.
    if (other->State() != WindowStatesEnum::Opened || other->WindowController->MustBeAnswered()) co_return;
    // Linked before the hiding animation, so that a closing of either window during it already
    // finds the other.
    _hiddenWindows.push_back(other);
    other->_hiddenBy = weak_from_this();
    co_await other->HideAsync();
}

void BaseWindowBehaviour::KeepHiddenWhatClosingWindowsHid() {
    for (const OpenedWindow& window : OpenedWindows())
        if (window.Behaviour->HasBegunToClose()) Inherit(*window.Behaviour);
}

void BaseWindowBehaviour::ForgetAllHidden() {
    for (const OpenedWindow& window : OpenedWindows()) window.Behaviour->_hiddenWindows.clear();
}

// Takes the hidden windows over in their order, behind its own. With A here and B, C there the
// list becomes A, B, C, and as showing starts from the back, C returns first.
void BaseWindowBehaviour::Inherit(BaseWindowBehaviour& other) {
    for (const auto& window : std::exchange(other._hiddenWindows, {})) {
        window->_hiddenBy = weak_from_this();
        _hiddenWindows.push_back(window);
    }
}

// One after the other, as a window that opens meanwhile may keep the rest hidden.
Task<> BaseWindowBehaviour::ShowHiddenWindowsAsync() {
    while (!_hiddenWindows.empty()) {
        const auto window = _hiddenWindows.back();
        // Taken off before the wait, since the list may change during it; the loop looks at it
        // afresh on each round.
        _hiddenWindows.pop_back();
        co_await window->ShowAsync();
    }
}

void BaseWindowBehaviour::WindowOpenedOver() {
    _isCovered = true;
    HideFader(false);
}

void BaseWindowBehaviour::TopWindowClosed() {
    if (std::exchange(_isCovered, false)) ShowFader();
}

// From the top of the windows that stay, down to the first that darkens the others.
void BaseWindowBehaviour::UncoverBelow() const {
    const std::vector<OpenedWindow> stack = OpenedWindows();
    for (const OpenedWindow& window : stack | std::views::reverse) {
        if (window.Behaviour.get() == this || window.Behaviour->HasBegunToClose()) continue;
        window.Behaviour->TopWindowClosed();
        // If the next window down has the default fader, the walk ends there and those beneath
        // stay covered. If it has none, the one below it is uncovered as well.
        if (!window.Controller().DisableDefaultFader()) return;
    }
}

void BaseWindowBehaviour::ShowFader() {
    if (!_opening.Fader) return;
    // Ends a fade that is still running, so that two tweens do not pull at the same colour.
    _faderTween.Kill();
    _faderTween = Darken(*_opening.Fader, FaderAlpha).Play();
}

void BaseWindowBehaviour::HideFader(bool releaseFader) {
    // A Ref of its own, because the member is cleared below while the callback still needs the
    // image.
    const Ref<Image> fader = _opening.Fader;
    if (!fader) return;
    _faderTween.Kill();
    _faderTween = Darken(*fader, 0);
    if (releaseFader) {
        // From here on it is the pool's, and may be another window's soon.
        _opening.Fader = nullptr;
        _faderTween.OnComplete([fader] { FaderPool::Free(*fader); });
    }
    _faderTween.Play();
}

}  // namespace Ombrel::Engine
