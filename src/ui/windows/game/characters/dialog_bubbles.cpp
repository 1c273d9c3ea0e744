/*
 * Fills speech bubbles from a phrase and plays their opening and closing. `SetUp` comes first,
 * then `InAnimation` and later `OutAnimation`; the derived bubbles add their own steps around the
 * base ones. The tutorial bubble also borrows a character from the shared pool, fits its rim to
 * the laid-out text, and gives the character back when it closes or is released.
 */
#include "ui/windows/game/characters/dialog_bubbles.h"

#include "balance/game/messages/characters_public_model.h"
#include "core/engine/views/animation_routine.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

COMPONENT(BaseDialogBubble)
COMPONENT(DialogBubble)
COMPONENT(TutorialDialogBubble)

void BaseDialogBubble::SetUp(const DialogPhraseScheme& phrase) {
    // Stored before the early returns below, since the tutorial bubble reads its speaker from here
    // even when no name is shown.
    _phrase = phrase;
    _messageText->Localize(phrase.Text);
    if (!_characterName) return;

    const CharacterPublicScheme* speaker = _characters->Content().Find(phrase.Characters);
    if (!speaker) return Log::Error("The speaker \"{0}\" is not among the characters", phrase.Characters);
    _characterName->Localize(speaker->Name);
    _characterName->TextMesh().SetColor(speaker->ColorName);
}

Task<> BaseDialogBubble::InAnimation() {
    // Switched on before the opening starts; `OutAnimation` does the reverse and switches off only
    // after the closing has ended.
    SetActive(true);
    return _windowAnimation->OpenAsync();
}

Task<> BaseDialogBubble::OutAnimation() {
    co_await _windowAnimation->CloseAsync(false);
    SetActive(false);
}

// ---- DialogBubble

void DialogBubble::SetUp(const DialogPhraseScheme& phrase, bool moreFollow) {
    SetUp(phrase);
    _nextImg->SetActive(moreFollow);
}

Task<> DialogBubble::InAnimation() {
    // Without this, a second opening would add another fade loop on the same widget.
    Routines().Clear();
    if (_tapObj) Routines().Start(AnimationRoutine::SinusFadeLoop(*_tapObj, 0.15f, 0.8f, 2.15f));
    return BaseDialogBubble::InAnimation();
}

Task<> DialogBubble::OutAnimation() {
    Routines().Clear();
    return BaseDialogBubble::OutAnimation();
}

// ---- TutorialDialogBubble

void TutorialDialogBubble::SetUp(const DialogPhraseScheme& phrase, bool showsTapToContinue) {
    SetUp(phrase);
    _tapToContinue->SetActive(showsTapToContinue);
}

Task<> TutorialDialogBubble::InAnimation() {
    // Keeps the bubble unseen while the speaker loads and `Align` waits, though its object must be
    // on for that.
    _canvasGroup->SetAlpha(0);
    ReleaseCharacter();
    // `value()` throws if `SetUp` has not been called.
    _character = co_await _pool->GetFreeUnit(PfraseScheme().value().Characters);
    SetActive(true);
    if (_character) {
        _character->Normalize(*_characterAnchor, CharacterView::Bust);
        _character->PlayAnimation("Tutorial");
    }
    co_await Align();
    co_await BaseDialogBubble::InAnimation();
    _canvasGroup->SetAlpha(1);
}

// The rim grows with the bubble, so that its ends stay round, and the arrow follows the rim.
Task<> TutorialDialogBubble::Align() {
    constexpr float ArrowShift = 6.8f;
    co_await Frames(2);
    const float height = _bubbleRect->Size().Y;
    // Leaves before a division by zero, or a rim scaled to nothing.
    if (_leastHeight == 0 || height == 0) co_return;

    _bubbleBackground->SetBorderScale(height / _leastHeight);
    const float side = _characterAnchor->WorldPosition().X < _textRect->Object().WorldPosition().X ? 1 : -1;
    // Counted from the standard distance and not from the present offset, so repeated calls don't
    // add up. With a least height of 100, a height of 150 and the speaker left of the text, the
    // rim scales by 1.5 and X is -6 + 0.5 * 6.8 = -2.6; on the right it is -9.4.
    _arrow->SetOffset({_standartArrowDistance + (height / _leastHeight - 1) * ArrowShift * side, _arrow->Offset().Y});
}

Task<> TutorialDialogBubble::OutAnimation() {
    co_await BaseDialogBubble::OutAnimation();
    Release();
}

void TutorialDialogBubble::Release() {
    SetActive(false);
    ReleaseCharacter();
}

void TutorialDialogBubble::ReleaseCharacter() {
    // `Normalize` put the speaker below this bubble. One that has since been moved elsewhere is
    // not this bubble's to give back.
    if (_character && _character->Object().IsAtOrBelow(Object())) _pool->ReleaseUnit(_character->Index());
}

}  // namespace Ombrel::Tuppet
