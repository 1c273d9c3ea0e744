/*
 * Gives scripts a key for each way of opening, and carries out those ways that differ from the
 * base. The classes differ mainly in `MakeRoomAsync`, which decides what becomes of the windows
 * already open: they are hidden, closed, or a mix of both. The list of open windows lies in the
 * model that `_opening` points to, and a step that waits in between works on a copy where it
 * changes that list itself.
 */
#include "ui/windows/engine/behaviours/window_behaviours.h"

#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/value_reading.h"
#include "kit/base/records/type_register.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

// `WindowBehavioursRegister` finds only what is registered here, by key and by type alike, so a
// new behaviour needs its own line.
REGISTER_TYPE(BaseWindowBehaviour, NormalWindowBehaviour, NormalWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, PopUpWindowBehaviour, PopUpWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, GuestWindowBehaviour, GuestWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, CowardlyWindowBehaviour, CowardlyWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, AutoCloseWindowBehaviour, AutoCloseWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, HideOtherWindowBehaviour, HideOtherWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, CloseOtherWindowBehaviour, CloseOtherWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, ForcedWindowBehaviour, ForcedWindowBehaviour::Key)
REGISTER_TYPE(BaseWindowBehaviour, LeaveLowestWindowBehaviour, LeaveLowestWindowBehaviour::Key)

Task<> AutoCloseWindowBehaviour::OpenWindowAsync(WindowOpening opening) {
    co_await BaseWindowBehaviour::OpenWindowAsync(std::move(opening));
    // Started only once the base has finished opening, so the delay does not include the opening.
    // It is not awaited: this task ends while the countdown runs.
    _countdown.Start(DelayClose());
}

Task<> AutoCloseWindowBehaviour::DelayClose() {
    // Only a missing option becomes 1. An option of 5 waits five seconds, and one of 0 stays 0.
    co_await Delay(TryGetValue<int>(_opening.CustomParams->SpecialOptions, DelayOption).value_or(1));
    RequestClose();
}

Task<> HideOtherWindowBehaviour::MakeRoomAsync() {
    KeepHiddenWhatClosingWindowsHid();
    for (const OpenedWindow& window : OpenedWindows()) co_await HideUntilClosedAsync(window.Behaviour);
}

Task<> HideOtherWindowBehaviour::CloseWindowAsync(bool /*isPlayCloseAnimation*/, bool /*showHud*/) {
    // Both arguments are dropped: a call with (false, false) still runs as (true, true).
    return BaseWindowBehaviour::CloseWindowAsync(true, true);
}

Task<> CloseOtherWindowBehaviour::MakeRoomAsync() {
    // A copy, so the loop can wait for each close while the model's list changes.
    const std::vector<OpenedWindow> others = OpenedWindows();
    // Used for the closing and for the erasing, so both follow one rule.
    const auto mayGo = [this](const OpenedWindow& window) { return !_opening.Model->MustBeAnswered(window.Name); };
    ForgetAllHidden();
    // The last in the list goes first, and each close is awaited before the next begins. With A, B
    // and C open and B to be answered, C closes, then A, and B stays in the list.
    for (const OpenedWindow& window : others | std::views::reverse)
        if (mayGo(window)) co_await window.Behaviour->CloseWindowAsync(true, true);
    std::erase_if(_opening.Model->OpenedWindows, mayGo);
}

void ForcedWindowBehaviour::AddWindowToQueue(WindowManagerModel& model, const OpenWindowSignal& signal,
                                             bool tutorialActive) {
    // The signal is const but its parameters are shared, so every holder of them sees the new
    // weight. It has to be set before the base queues the request.
    signal.CustomParams->Weight = std::numeric_limits<int>::max();
    BaseWindowBehaviour::AddWindowToQueue(model, signal, tutorialActive);
}

Task<> LeaveLowestWindowBehaviour::MakeRoomAsync() {
    const std::vector<OpenedWindow> others = OpenedWindows();
    if (others.empty()) co_return Log::Error("Так лучше не делать");
    // A single window is closed, not hidden: nothing comes back after this one.
    if (others.size() == 1) co_return others.front().Controller().FireClose();

    // With A, B and C open, C and then B are told to close, and A is hidden below. Those already
    // closing or hidden are passed over. The closes are fired, not awaited.
    for (const OpenedWindow& window : others | std::views::drop(1) | std::views::reverse)
        if (!window.Behaviour->HasBegunToClose() && !window.Behaviour->IsHidden()) window.Controller().FireClose();
    KeepHiddenWhatClosingWindowsHid();
    co_await HideUntilClosedAsync(others.front().Behaviour);
}

Task<> LeaveLowestWindowBehaviour::CloseWindowAsync(bool /*isPlayCloseAnimation*/, bool showHud) {
    // Only the animation is forced here; `showHud` is passed on, so (false, false) runs as (true,
    // false).
    return BaseWindowBehaviour::CloseWindowAsync(true, showHud);
}

}  // namespace Ombrel::Engine
