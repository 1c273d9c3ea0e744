/*
 * Shows one phrase at a time in one of several bubbles placed around the screen. NextPhrase runs
 * after the opening and again for each request that reaches the opened window; it looks up the
 * phrase, picks the bubble and starts ShowPhrasesAsync unless that is already running. The task
 * compares the bubble and text on show with the wanted ones and repeats until they agree. A phrase
 * ends by a tap or, if it awaits none, by the countdown in OnUpdate, and both call OnClick from
 * the parameters.
 */
#include "tutorial_steps/game/highlights/tutorial_dialog_window_controller.h"

#include "balance/engine/messages/dialogs_model.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TutorialDialogWindowController)

void TutorialDialogWindowController::Initialize() {
    _clickTrigger->MakePlain();
    _clickTrigger->SetOnlyListener([this] {
        // The callback is copied first, so it may replace or empty the one in the parameters while
        // it runs.
        if (const auto onClick = CustomParams().OnClick; onClick && UsableTrigger()) onClick();
    });
    for (const TutorialBubblePlace& place : _bubbles) place.Bubble->SetActive(false);
}

// An impatient tap must not skip a phrase that has not been seen yet.
SceneObject* TutorialDialogWindowController::UsableTrigger() const {
    const bool isUsable = State() == WindowStatesEnum::Opened && _changing.IsEmpty() && _clickTrigger->IsRunning();
    return isUsable ? &_clickTrigger->Object() : nullptr;
}

void TutorialDialogWindowController::BeforeOpenHook() {
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
        // A request during the closing gets an opening of its own.
        if (request.WindowName != Object().Name() || !request.CustomParams || State() != WindowStatesEnum::Opened)
            return;
        HandleParams(request.CustomParams);
        Object().MoveToFront();
        NextPhrase();
    }));
}

void TutorialDialogWindowController::NextPhrase() {
    const TutorialDialogParams& params = CustomParams();
    const DialogScheme* dialog = _dialogs->Content().Find(params.DialogId);
    if (!dialog || params.PhraseIndex < 0 || params.PhraseIndex >= std::ssize(dialog->Phrases)) {
        Log::Error("No dialog or phrase found! DialogId: {0}. PhraseIndex: {1}.", params.DialogId, params.PhraseIndex);
        return FireClose();
    }

    _nextPhraseAwait = params.AwaitDelay;
    _dialogPhrase = dialog->Phrases[params.PhraseIndex];
    _wantedBubble = ChooseBubble();
    _clickTrigger->Object().SetActive(params.Await && params.OnClick);
    if (_changing.IsEmpty()) _changing.Start(ShowPhrasesAsync());
}

// A quarter of (0, 0) means that the bubble goes opposite the highlight: with the window at (0, 0)
// and the highlight at (300, -200), (-1, 1) is wanted. A bubble at (-1, 1) then scores 2 / 1.41 =
// 1.41 and beats one at (-1, 0) with 1. There must be at least one bubble, and no direction of
// zero length.
TutorialDialogBubble& TutorialDialogWindowController::ChooseBubble() {
    const Vec2 away = Object().WorldPosition() - CustomParams().HighlitePosition;
    const Vec2Int quarter = CustomParams().ScreenQuarter;
    const Vec2 wanted =
        ToVec2(quarter != Vec2Int() ? quarter : Vec2Int{away.X > 0.5f ? 1 : -1, away.Y > 0.5f ? 1 : -1});
    const auto closeness = [&](const TutorialBubblePlace& place) {
        const Vec2 direction = ToVec2(place.Direction);
        return (direction.X * wanted.X + direction.Y * wanted.Y) / direction.Length();
    };
    return *std::ranges::max_element(_bubbles, {}, closeness)->Bubble;
}

// One bubble moves at a time. Requests that come meanwhile only change where this ends.
Task<> TutorialDialogWindowController::ShowPhrasesAsync() {
    const auto setUp = [this] {
        _currentBubble->SetUp(_dialogPhrase, CustomParams().Await && !CustomParams().HideAwait);
    };
    while (_currentBubble != _wantedBubble || _currentText != _dialogPhrase.Text) {
        co_await TakeBubbleAwayAsync();
        co_await Delay(0.3);
        _currentBubble = _wantedBubble;
        _currentText = _dialogPhrase.Text;
        setUp();
        co_await _currentBubble->InAnimation();
    }
    // A request with the same bubble and text skips the loop, yet may change Await, which is
    // brought up to date here.
    setUp();
}

Task<> TutorialDialogWindowController::TakeBubbleAwayAsync() {
    if (_currentBubble) co_await _currentBubble->OutAnimation();
    // With no current bubble the loop sees a difference even for the same text, so a reopened
    // window shows its phrase again.
    _currentBubble = nullptr;
}

void TutorialDialogWindowController::OnUpdate() {
    TutorialDialogParams& params = CustomParams();
    // A step that is over takes its callback away, and its phrase must then be in nobody's way.
    if (!params.OnClick) _clickTrigger->Object().SetActive(false);
    if (State() != WindowStatesEnum::Opened || params.Await) return;

    _nextPhraseAwait -= FrameLoop::Current().RealDeltaTime();
    // Emptied before the call, so that the countdown cannot end the same phrase twice.
    if (_nextPhraseAwait <= 0 && params.OnClick) std::exchange(params.OnClick, nullptr)();
}

Task<> TutorialDialogWindowController::BeforeCloseHookAsync() {
    // Goes first, or the running task could bring in a new bubble during the close.
    _changing.Clear();
    _clickTrigger->Object().SetActive(false);
    return TakeBubbleAwayAsync();
}

void TutorialDialogWindowController::AfterCloseHook() {
    for (const TutorialBubblePlace& place : _bubbles) place.Bubble->Release();
}

}  // namespace Ombrel::Tuppet
