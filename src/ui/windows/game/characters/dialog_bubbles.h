// The speech bubbles of dialogs. A bubble's own object stays switched on; what shows and hides is the object of its
// `windowAnimation` below it.
#pragma once

#include "balance/engine/messages/dialogs_model.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Tuppet {

class CharactersPublicModel;
class CharactersTemplatePool;
class DialogCharacter;

class BaseDialogBubble : public Component {
public:
    /// A speaker whom the balance lacks is logged, and the name stays as it was.
    virtual void SetUp(const DialogPhraseScheme& phrase);
    /// The phrase shown last; none before the first.
    const std::optional<DialogPhraseScheme>& PfraseScheme() const { return _phrase; }

    void SetActive(bool isActive) { _windowAnimation->Object().SetActive(isActive); }
    bool IsShown() const { return _windowAnimation->Object().IsActive(); }
    virtual Task<> InAnimation();
    virtual Task<> OutAnimation();

private:
    Ref<BindLocale> _characterName;  // may be missing
    Ref<BindLocale> _messageText;
    Ref<BaseWindowAnimationComponent> _windowAnimation;

    std::optional<DialogPhraseScheme> _phrase;
    Inject<CharactersPublicModel> _characters;

    RECORD_FRIEND(BaseDialogBubble);
};
RECORD_KEYS(BaseDialogBubble, (_characterName, "characterName"), (_messageText, "messageText"),
            (_windowAnimation, "windowAnimation"))

class DialogBubble : public BaseDialogBubble {
public:
    using BaseDialogBubble::SetUp;
    void SetUp(const DialogPhraseScheme& phrase, bool moreFollow);

    Task<> InAnimation() override;
    Task<> OutAnimation() override;

private:
    Ref<SceneObject> _nextImg;
    Ref<TintedWidget> _tapObj;  // may be missing

    RECORD_FRIEND(DialogBubble);
};
RECORD_DERIVED(DialogBubble, BaseDialogBubble, _nextImg, _tapObj)

/// It brings its own speaker, as a bust from the pool of characters, and grows with its text.
class TutorialDialogBubble : public BaseDialogBubble {
public:
    using BaseDialogBubble::SetUp;
    void SetUp(const DialogPhraseScheme& phrase, bool showsTapToContinue);

    /// Needs a phrase. A speaker that can't be had is logged, and the bubble shows alone.
    Task<> InAnimation() override;
    Task<> OutAnimation() override;

    /// Hides it at once, and gives the speaker back.
    void Release();

private:
    Task<> Align();
    void ReleaseCharacter();

    Ref<SceneObject> _characterAnchor;
    Ref<CanvasRect> _textRect;
    Ref<CanvasRect> _bubbleRect;
    float _leastHeight = 0;  // of that rectangle's layout; with 0, rim and arrow stay as they are
    Ref<SceneObject> _tapToContinue;
    Ref<Image> _bubbleBackground;
    Ref<CanvasRect> _arrow;
    float _standartArrowDistance = -6;
    Ref<OpacityGroup> _canvasGroup;

    Ref<DialogCharacter> _character;
    Inject<CharactersTemplatePool> _pool;

    RECORD_FRIEND(TutorialDialogBubble);
};
RECORD_DERIVED(TutorialDialogBubble, BaseDialogBubble, _characterAnchor, _textRect, _bubbleRect, _leastHeight,
               _tapToContinue, _bubbleBackground, _arrow, _standartArrowDistance, _canvasGroup)

}  // namespace Ombrel::Tuppet
