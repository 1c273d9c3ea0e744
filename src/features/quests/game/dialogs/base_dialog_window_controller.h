#pragma once

#include "flow/game/dialogs/dialog_window_params.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class DialogsModel;
struct DialogPhraseScheme;
struct DialogScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CharactersTemplatePool;
class DialogCharacter;
class DialogManager;

/// Walks through the phrases of a dialog, at a tap or by a timer, and ends it once: the window closes, the
/// `DialogManager` hears of it, and then the opener. The back key does nothing.
///
/// It borrows a view of its own for each speaker, so the person in a window beneath it stays where he is. The opening
/// fails for an unknown dialog, and for a speaker that can't be had.
class BaseDialogWindowController : public TypedWindowController<BaseDialogParams> {
public:
    void OnBackKey() final {}

protected:
    /// Clears away what the last dialog left. One that can't be shown throws.
    virtual void PrepareStage() = 0;
    /// Where the speaker of this phrase, his first, is to stand.
    virtual SceneObject& AnchorOf(const DialogPhraseScheme& phrase) = 0;
    /// Shows `Phrase()`. Taps are ignored meanwhile.
    virtual Task<> NextPhrase() = 0;
    /// Takes all off the screen. It may come in the middle of a phrase, whose task has been ended.
    virtual Task<> CloseDialog() = 0;

    void OnClick();
    void BeginClosing();

    const DialogPhraseScheme& Phrase() const;
    bool IsLastPhrase() const;
    /// Null before the first.
    const DialogPhraseScheme* PreviousPhrase() const;
    bool HasSpeakerChanged() const;
    bool HasEmotionChanged() const;

    /// Of a speaker of this dialog.
    DialogCharacter& ViewOf(const std::string& speaker) const;
    Task<> HideCharacters();

    Ref<Button> _clickTrigger;
    const DialogScheme* _currentDialog = nullptr;
    std::size_t _index = 0;

private:
    Task<> BeforeOpenHookAsync() final;
    void AfterOpenHook() final { OnClick(); }
    void AfterCloseHook() final;
    void OnUpdate() override;
    Task<> SetUpCharacters();
    void ReleaseCharacters();
    Task<> ShowPhrase();
    Task<> Close();

    std::map<std::string, Ref<DialogCharacter>> _characters;
    bool _animationInProgress = false;
    bool _isClosing = false;
    float _nextPhraseAwait = 0;
    TaskScope _transition;

    Inject<DialogsModel> _dialogs;
    Inject<DialogManager> _dialogManager;
    Inject<CharactersTemplatePool> _pool;

    RECORD_FRIEND(BaseDialogWindowController);
};
RECORD_DERIVED(BaseDialogWindowController, BaseWindowController, (_clickTrigger, "clickTrigger"))

}  // namespace Ombrel::Tuppet
