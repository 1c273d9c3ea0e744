#pragma once

#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/dialog_bubbles.h"

namespace Ombrel::Engine {
class DialogsModel;
}

namespace Ombrel::Tuppet {

struct TutorialBubblePlace {
    /// From the middle of the screen.
    Vec2Int Direction;
    Ref<TutorialDialogBubble> Bubble;
};
RECORD(TutorialBubblePlace, Direction, Bubble)

/// Somebody says one phrase, at the edge of the screen. The window stays open, and a further request replaces it.
class TutorialDialogWindowController : public TypedWindowController<TutorialDialogParams> {
public:
    /// The catcher of taps, while one would go on. Else null.
    SceneObject* UsableTrigger() const;

private:
    void Initialize() override;
    void OnUpdate() override;
    void BeforeOpenHook() override;
    void AfterOpenHook() override { NextPhrase(); }
    Task<> BeforeCloseHookAsync() override;
    void AfterCloseHook() override;

    void NextPhrase();
    Task<> ShowPhrasesAsync();
    Task<> TakeBubbleAwayAsync();
    TutorialDialogBubble& ChooseBubble();

    std::vector<TutorialBubblePlace> _bubbles;
    Ref<Button> _clickTrigger;
    Inject<DialogsModel> _dialogs;

    DialogPhraseScheme _dialogPhrase;
    Ref<TutorialDialogBubble> _wantedBubble;
    Ref<TutorialDialogBubble> _currentBubble;
    std::string _currentText;
    TaskScope _changing;
    float _nextPhraseAwait = std::numeric_limits<float>::infinity();

    RECORD_FRIEND(TutorialDialogWindowController);
};
RECORD_DERIVED(TutorialDialogWindowController, BaseWindowController, _bubbles, _clickTrigger)

}  // namespace Ombrel::Tuppet
