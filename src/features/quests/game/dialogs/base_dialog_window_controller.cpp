/*
 * Carries a dialog from the borrowing of its speakers, through its phrases, to the close and the
 * return of their views. `OnClick` is the one gate: the opening, a tap and the timer in `OnUpdate`
 * all pass through it, and it either starts the phrase at `_index` or begins the close.
 * `_animationInProgress` holds it back during a phrase and `_isClosing` once the end has begun.
 * Derived windows draw the phrases; the state that they read is kept here.
 */
#include "features/quests/game/dialogs/base_dialog_window_controller.h"

#include "balance/engine/messages/dialogs_model.h"
#include "flow/game/dialogs/dialog_manager.h"
#include "kit/base/tasks/waits.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

Task<> BaseDialogWindowController::BeforeOpenHookAsync() {
    // This runs before `_currentDialog` and `_index` are set for the new dialog, so an override
    // must not call `Phrase()` or its relatives.
    PrepareStage();
    _clickTrigger->SetOnlyListener([this] { OnClick(); });
    _currentDialog = &_dialogs->Content().At(CustomParams().DialogId);
    _index = 0;
    _animationInProgress = _isClosing = false;
    _nextPhraseAwait = CustomParams().NextPhraseDelay;
    try {
        co_await SetUpCharacters();
    } catch (...) {
        // Some speakers may have been borrowed before one failed, and they go back to the pool
        // before the error travels on.
        ReleaseCharacters();
        throw;
    }
}

void BaseDialogWindowController::AfterCloseHook() {
    _transition.Clear();
    ReleaseCharacters();
}

// ---- The speakers

Task<> BaseDialogWindowController::SetUpCharacters() {
    for (const DialogPhraseScheme& phrase : _currentDialog->Phrases) {
        // Only the first phrase of each speaker borrows a view and picks its anchor: the speakers
        // A, B, A take two views.
        if (_characters.contains(phrase.Characters)) continue;
        DialogCharacter* view = co_await _pool->GetFreeUnit(phrase.Characters);
        if (!view) throw std::runtime_error(Format("The speaker \"{0}\" has no view", phrase.Characters));

        Log::Message("Dialog window: Get character: {0} Characters: {1}", view->Index(), phrase.Characters);
        _characters[phrase.Characters] = view;
        view->Normalize(AnchorOf(phrase));
        view->Object().SetActive(false);
    }
}

void BaseDialogWindowController::ReleaseCharacters() {
    // The exchange empties the map first, so a second call finds nothing and no view is returned
    // twice.
    for (const auto& [speaker, view] : std::exchange(_characters, {}))
        if (view) _pool->ReleaseUnit(view->Index());
}

DialogCharacter& BaseDialogWindowController::ViewOf(const std::string& speaker) const {
    return *_characters.at(speaker);
}

Task<> BaseDialogWindowController::HideCharacters() {
    std::vector<Task<>> leaving;
    for (const auto& [speaker, view] : _characters)
        if (view && view->Object().IsActive()) leaving.push_back(view->OutAnimation());
    return WhenAll(std::move(leaving));
}

// ---- The phrases

const DialogPhraseScheme& BaseDialogWindowController::Phrase() const { return _currentDialog->Phrases.at(_index); }

bool BaseDialogWindowController::IsLastPhrase() const { return _index + 1 == _currentDialog->Phrases.size(); }

const DialogPhraseScheme* BaseDialogWindowController::PreviousPhrase() const {
    return _index > 0 ? &_currentDialog->Phrases[_index - 1] : nullptr;
}

bool BaseDialogWindowController::HasSpeakerChanged() const {
    return !PreviousPhrase() || PreviousPhrase()->Characters != Phrase().Characters;
}

bool BaseDialogWindowController::HasEmotionChanged() const {
    return !PreviousPhrase() || PreviousPhrase()->Emotion != Phrase().Emotion;
}

void BaseDialogWindowController::OnUpdate() {
    if (State() != WindowStatesEnum::Opened) return;
    _nextPhraseAwait -= FrameLoop::Current().RealDeltaTime();
    if (_nextPhraseAwait <= 0) OnClick();
}

void BaseDialogWindowController::OnClick() {
    // Set before the checks, so even an ignored tap starts the wait anew. A timer that runs out in
    // the middle of a phrase therefore only gives it another full delay.
    _nextPhraseAwait = CustomParams().NextPhraseDelay;
    if (_animationInProgress || _isClosing) return;
    if (_index < _currentDialog->Phrases.size()) return _transition.Start(ShowPhrase());
    BeginClosing();
}

Task<> BaseDialogWindowController::ShowPhrase() {
    _animationInProgress = true;
    try {
        co_await NextPhrase();
        // He speaks up by himself, so the next tap may have been meant for what lay there.
        if (!PreviousPhrase()) _clickTrigger->Offer();
    } catch (...) {
        // A phrase that fails is logged and still counted below, so the dialog moves on instead of
        // stopping at it.
        Log::Exception("A phrase of " + Object().Name(), std::current_exception());
    }
    _animationInProgress = false;
    ++_index;
}

// ---- The end

void BaseDialogWindowController::BeginClosing() {
    if (std::exchange(_isClosing, true)) return;
    _transition.Clear();
    OpeningTasks().Start(Close());
}

Task<> BaseDialogWindowController::Close() {
    try {
        co_await CloseDialog();
    } catch (...) {
        Log::Exception("The end of " + Object().Name(), std::current_exception());
    }

    // A window that another has hidden meanwhile could not be closed.
    const auto isOpen = [this] { return State() == WindowStatesEnum::Opened; };
    if (!isOpen()) co_await Until(isOpen);

    // Copied while the window is still open, so that the last call doesn't depend on the
    // parameters after `FireClose`.
    const std::function<void()> onComplete = CustomParams().OnComplete;
    FireClose();
    _dialogManager->CompleteDialog();
    if (onComplete) onComplete();
}

}  // namespace Ombrel::Tuppet
