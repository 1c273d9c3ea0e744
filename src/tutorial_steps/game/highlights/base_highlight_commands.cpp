/*
 * Runs the steps that point at a target and wait for the player. BaseHighlightCommand::RunAsync
 * has the subclass show its target through CallHighlite, opens the phrase, lifts the starting lock
 * and waits for a tap, a failure or the loss of the target. A tap in the hole and a phrase that
 * goes on both lead to OnTargetClick, which sets the flags that the waiting run reads. The run
 * then lets the tools close before the click is passed on. CleanUp takes away pointer, phrase and
 * shade, depending on whether Succeed was reached.
 */
#include "tutorial_steps/game/highlights/base_highlight_commands.h"

#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/value_reading.h"
#include "flow/engine/tutorial/lost_window.h"
#include "kit/base/tasks/waits.h"
#include "ui/components/engine/buttons/ombrel_bump_button.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

namespace {

constexpr auto ParamsError = "HighlightUiElementCommand: Params error! ";

template <class Enumeration>
Enumeration Parse(const Value& name, std::string_view advice) {
    Reading reading;
    Enumeration parsed{};
    ReadValue(name, parsed, reading);
    // Only text is accepted: a number is refused even if ReadValue can turn it into the
    // enumeration.
    if (name.IsText() && reading.Problems.empty()) return parsed;
    throw std::runtime_error(Format("{0}Wrong pointer param value: {1}{2}", ParamsError,
                                    name.IsText() ? name.AsText() : ToJson(name), advice));
}

}  // namespace

// ---- Pointer and phrase

void BasePointingCommand::Configure() {
    // Without "pointer" the direction is not even read, so a wrong "pointerDirection" goes
    // unreported.
    const Value* kind = Setting("pointer");
    if (!kind) return;
    pointerType = Parse<PointerTypes>(*kind, ", should be 'Finger' or 'Arrow'");
    if (const Value* turn = Setting("pointerDirection")) pointerDirection = Parse<PointerRotations>(*turn, "");
}

std::vector<std::string> BasePointingCommand::ElementNames() const {
    auto names = SmartTryGetValue<std::vector<std::string>>(RequiredConfig(), "names");
    if (!names || names->empty())
        throw std::runtime_error(Format("{0}Element name not specified! {1}", ParamsError, ToText()));
    return std::move(*names);
}

// Gives, for example, [pointer => Finger,highliteDelay => 200]: text as it is, other values as
// JSON.
std::string BasePointingCommand::ToText() const {
    std::vector<std::string> entries;
    for (const auto& [key, value] : RequiredConfig())
        entries.push_back(Format("{0} => {1}", key, value.IsText() ? value.AsText() : ToJson(value)));
    return "[" + Join(entries, ",") + "]";
}

void BasePointingCommand::SetupPointer(const IUITutorialTarget& target) {
    if (!pointerType) return;
    const auto params = std::make_shared<TutorialPointerToolParams>();
    params->PointAt(target);
    params->Parent = uiService->Container();
    params->OffsetMultiplier = PositionSetting("pointerOffset").value_or(Vec2());
    params->Direction = pointerDirection;
    // Runs beside the step, so a delay does not hold up the focus or the phrase.
    _delayedPointer.Start(OpenTutorialPointerWindow(params));
}

Task<> BasePointingCommand::OpenTutorialPointerWindow(std::shared_ptr<TutorialPointerToolParams> params) {
    // The setting is in milliseconds: 1500 waits 1.5 seconds. Dividing by 1000.0 keeps the
    // fraction.
    if (Setting("highliteDelay")) co_await Delay(Required<int>("highliteDelay") / 1000.0);
    // Set only after the delay, so ClosePointer sends no close signal for a pointer that was never
    // asked for.
    pointerOpened = true;
    _signals->Fire(OpenWindowSignal{PointerWindow(), params});
    OnPointerRequested();
}

const char* BasePointingCommand::PointerWindow() const {
    return pointerType == PointerTypes::Finger ? TutorialPointerToolParams::FingerWindow
                                               : TutorialPointerToolParams::ArrowWindow;
}

bool BasePointingCommand::IsPointerOpen() const {
    return pointerType && windowManager->GetOpenedWindow(PointerWindow());
}

void BasePointingCommand::CallDialog(Vec2 highlightPosition, std::function<void()> onContinue) {
    if (!Setting("dialogId") || !Setting("phraseIndex")) return;

    // A phrase with neither a tap nor a delay would go on inside the lock, or after a slow frame just outside it.
    if (!Optional("await", false) && Optional("delay", 0) <= 0) onContinue = nullptr;
    _dialog = std::make_shared<TutorialDialogParams>(*config, highlightPosition, std::move(onContinue));
    _dialog->Parent = uiService->Container();
    _dialog->OnClose = [this] { OnDialogGone(); };
    _signals->Fire(OpenWindowSignal{TutorialDialogParams::WindowName, _dialog});
}

void BasePointingCommand::ClosePointer() {
    // Comes first, or a pointer still in its delay would open after the close. The exchange below
    // makes a second call, from CleanUp after CloseTools, send nothing.
    _delayedPointer.Clear();
    if (std::exchange(pointerOpened, false)) _signals->Fire(CloseWindowSignal{PointerWindow()});
}

void BasePointingCommand::CloseTools() {
    ClosePointer();
    if (ClosesDialog()) _signals->Fire(CloseWindowSignal{TutorialDialogParams::WindowName});
}

Task<> BasePointingCommand::ToolsClosedAsync() {
    const auto areClosed = [this] {
        return !IsPointerOpen() &&
               !(ClosesDialog() && windowManager->GetOpenedWindow(TutorialDialogParams::WindowName));
    };
    // Somebody else may keep one open; that must not hold the tutorial up.
    constexpr double Patience = 3;
    if (!areClosed()) co_await Until(areClosed, Patience);
}

int BasePointingCommand::Succeed() {
    // CleanUp and LeavesFocus read this. A step that returned SuccessExit() directly would have
    // its phrase closed.
    _hasSucceeded = true;
    return SuccessExit();
}

void BasePointingCommand::CleanUp() {
    ClosePointer();
    if (!_dialog) return;
    // Both callbacks may hold this step, which the window can outlive. They are cut before the
    // close signal, so that closing does not call OnDialogGone.
    _dialog->OnClick = _dialog->OnClose = nullptr;
    if (!_hasSucceeded) _signals->Fire(CloseWindowSignal{TutorialDialogParams::WindowName});
}

// ---- The focus

Task<int> BaseHighlightCommand::RunAsync() {
    const Vec2 position = co_await CallHighlite();
    // With a pointer, the phrase completes the step only if one of the two tap settings is
    // present; without one, it may always do so.
    const bool phraseGoesOn = !pointerType || Setting("hiddenTapToContinue") || Setting("tapToContinue");
    CallDialog(position, phraseGoesOn ? std::function<void()>([this] { OnTargetClick(); }) : nullptr);
    co_await Delay(0.15);
    clickLocker = false;

    co_await Until([this] { return isCompleted || isFailed || !IsTargetShown(); });
    // Asked before anything else, so a target that vanishes just after the tap still counts as a
    // success.
    if (!isCompleted) {
        if (IsWindowLost()) throw LostWindow("The window closed before the player touched its target");
        co_return FailExit();
    }
    if (_isClicked) {
        co_await ToolsClosedAsync();
        BeforeCommandFinish();
    }
    co_return Succeed();
}

void BaseHighlightCommand::OnTargetClick() {
    if (clickLocker || isCompleted || !IsTargetShown()) return;
    // Set before the tools close, so that a callback set off by the closing finds the step
    // completed and returns at once.
    isCompleted = _isClicked = true;
    focus->Disable();
    CloseTools();
    OnAccepted();
}

TutorialFocusActions BaseHighlightCommand::FocusActions(bool isByPress) {
    TutorialFocusActions actions{.OnMissClick = [this] { RecallFocus(); },
                                 .IsLocked = [this] { return clickLocker || isCompleted; }};
    (isByPress ? actions.OnSelect : actions.OnClick) = [this] { OnTargetClick(); };
    return actions;
}

void BaseHighlightCommand::SetupFocus(std::shared_ptr<ITutorialFocusParams> hole, bool follows) {
    _hole = std::move(hole);
    // The focus is still set up, only at zero intensity; the first tap beside the hole raises it
    // to 1 through RecallFocus.
    if (!Optional("showFocus", true)) _hole->Intencity = 0;
    focus->Focus(_hole, follows);
}

void BaseHighlightCommand::RecallFocus() {
    if (std::exchange(focusRecalled, true)) return;
    focus->SetIntensity(1);
    focus->PlayAnim();
}

void BaseHighlightCommand::CleanUp() {
    BasePointingCommand::CleanUp();
    if (!_hole) return;
    // Done even when the shade stays, since the focus actions point to this step.
    _hole->ButtonParams.reset();
    if (!LeavesFocus()) focus->Disable();
}

// ---- On the interface

Task<Vec2> BaseHighliteCanvasCommand::CallHighlite() {
    const auto isFound = [this] {
        if (!HasRequiredContext()) return false;
        focusedElement = GetFocusedElement();
        if (!focusedElement) throw std::runtime_error("Required tutorial target not found. Command fail");
        return focusedElement->TargetObject().IsActiveInScene();
    };
    if (!isFound() && !co_await Until(isFound, 5)) {
        constexpr auto Complaint = "Awaiting context for highlight too long. Command fail";
        // The context is asked once more to tell the two cases apart: a missing window or hint, or
        // a target that is there but stayed hidden.
        if (!HasRequiredContext()) throw LostWindow(Complaint);
        throw std::runtime_error(Complaint);
    }

    _targetObject = focusedElement->TargetObject();
    if (PassesClickOn()) realClick = focusedElement->OnClick();
    // With "button" false and no "await" the step is complete from the start: it ends after the
    // 0.15 second lock, and taps do nothing.
    isCompleted = !NeedsAction();
    SetupPointer(*focusedElement);
    ShowFocusOn(*focusedElement);
    focusedElement->Highlight(true);
    co_return focusedElement->TargetRect().WorldBounds().Centre();
}

void BaseHighliteCanvasCommand::ShowFocusOn(IUITutorialTarget& target) {
    SetupFocus(std::make_shared<TutorialUITargetFocusParams>(target, FocusActions()), target.UpdatePosition());
}

bool BaseHighliteCanvasCommand::IsTargetShown() const { return _targetObject && _targetObject->IsActiveInScene(); }

void BaseHighliteCanvasCommand::OnAccepted() {
    if (auto* button = _targetObject->Get<OmbrelBumpButton>()) button->FakeClickAnim();
}

void BaseHighliteCanvasCommand::BeforeCommandFinish() {
    // The target is checked again because it may have gone while the tools were closing.
    if (realClick && _targetObject) realClick();
}

void BaseHighliteCanvasCommand::CleanUp() {
    BaseHighlightCommand::CleanUp();
    // The object is tested first, as focusedElement must not be used once it is gone.
    if (_targetObject && !LeavesFocus()) focusedElement->Highlight(false);
}

}  // namespace Ombrel::Tuppet
