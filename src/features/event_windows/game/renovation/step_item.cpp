/*
 * Switches a step between its found state and its looks, either at once or through a renovation
 * played by a coroutine. `Select` is the entry for a real choice: it resets the preview's scale,
 * sets the other looks back, and returns how long the caller should wait while `RenovateAsync`
 * runs on its own. The items linked to this step are switched only after the last look has had its
 * turn. `ShowPreview` and `HidePreview` change the clips and sounds of this step alone and leave
 * the linked items as they are.
 */
#include "features/event_windows/game/renovation/step_item.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float PauseSeconds = 0.2f;

/// The looks whose renovation follows on that of `first`, without it.
std::vector<StepSkin*> FollowersOf(const StepSkin& first) {
    std::vector<StepSkin*> followers;
    // The chain has to end in a look without a successor, or this loop would not finish.
    for (StepSkin* next = first.LinkedNextSkin(); next; next = next->LinkedNextSkin()) followers.push_back(next);
    return followers;
}

void SetWithFollowers(StepSkin& skin, StepSkin::AnimationType type) {
    skin.SetAnimation(type);
    for (StepSkin* follower : FollowersOf(skin)) follower->SetAnimation(type);
}

}  // namespace

COMPONENT(StepPreviewAnimation)
COMPONENT(StepPreviewBumpAnimation)
COMPONENT(StepItem)

void StepPreviewBumpAnimation::ShowPreview() {
    _bump.Kill();
    Object().SetLocalScale(startScale);
    _bump = ScaleTo(Object(), {1, 1}, 0.6f).Eased(Ease::OutElastic).Play();
}

void StepPreviewBumpAnimation::ResetPreview() {
    _bump.Kill();
    Object().SetLocalScale({1, 1});
}

float StepItem::Select(int index, bool animated, bool firstTime) {
    previewAnimation->ResetPreview();
    if (!animated) {
        SelectAtOnce(index);
        return PauseSeconds;
    }
    // Looks that are not chosen go back to `Old` together with their followers. With `NotDone`
    // that is all of them, and the check below then leaves before `_skins` is indexed.
    for (int i = 0; i < std::ssize(_skins); ++i)
        if (i != index) SetWithFollowers(*_skins[i], Type::Old);
    if (index < 0 || index >= std::ssize(_skins)) return PauseSeconds;

    const float seconds = SecondsToRenovate(index, firstTime);
    Routines().Start(RenovateAsync(index, firstTime && _oldSkin, firstTime));
    return seconds + PauseSeconds;
}

void StepItem::SelectAtOnce(int index) {
    // Any index but `NotDone` counts as done here, and `ShowLook` simply finds no match for one
    // that is out of range.
    const bool isDone = index != NotDone;
    SwitchOthers(isDone, false);
    if (_oldSkin) {
        _oldSkin->SetAnimation(isDone ? Type::New : Type::Old);
        isDone ? _oldSkin->PlaySfx() : _oldSkin->PlayOldSfx();
    }
    if (!isDone && character && character->ShownBeforeStepComplete()) character->Show();
    ShowLook(index);
}

void StepItem::ShowLook(int index) {
    for (int i = 0; i < std::ssize(_skins); ++i) SetWithFollowers(*_skins[i], i == index ? Type::New : Type::Old);
}

// Must add up the same waits that `RenovateAsync` makes, or the caller goes on too early or too
// late. If the old look takes 1.0 s to go and the chosen one 1.3 s, with no followers and no
// intro, this gives 2.3 s and `Select` returns 2.5 s.
float StepItem::SecondsToRenovate(int index, bool firstTime) const {
    const StepSkin& chosen = *_skins[index];
    float seconds = chosen.TransitionSeconds();
    if (firstTime && _oldSkin) seconds += _oldSkin->TransitionSeconds();
    for (const StepSkin* follower : FollowersOf(chosen)) seconds += follower->TransitionSeconds();
    // The intro of the item switched on starts when the renovation is over, so its length comes on
    // top. `HasIntro` has already made sure that its `_oldSkin` is there.
    if (firstTime && itemToSwitchOn && itemToSwitchOn->HasIntro())
        seconds += itemToSwitchOn->_oldSkin->GetAnimationDuration(Type::Intro);
    return seconds;
}

Task<> StepItem::RenovateAsync(int index, bool showOldOut, bool firstTime) {
    StepSkin& chosen = *_skins[index];
    std::vector<StepSkin*> looks = FollowersOf(chosen);
    // Followers wait in their old state until their turn comes in the loop below.
    for (StepSkin* follower : looks) follower->SetAnimation(Type::Old);
    if (showOldOut) {
        chosen.SetAnimation(Type::Old);
        _oldSkin->SetAnimation(Type::Transition);
        _oldSkin->AddAnimation(Type::New);
        // This wait is shorter than the clip by the look's `transitionTimeDelta`, so with a
        // positive delta the next part starts while the old one is still finishing; `New` is
        // already queued behind it.
        co_await Delay(_oldSkin->TransitionSeconds());
    }
    looks.insert(looks.begin(), &chosen);
    for (StepSkin* look : looks) {
        look->SetAnimation(Type::Transition);
        look->AddAnimation(Type::New);
        look->PlaySfx();
        co_await Delay(look->TransitionSeconds());
    }
    SwitchOthers(true, firstTime);
}

void StepItem::SwitchOthers(bool isDone, bool firstTime) {
    if (itemToSwitchOn) isDone ? itemToSwitchOn->Show(firstTime) : itemToSwitchOn->Hide(false);
    if (!itemToSwitchOff) return;
    // When the new item comes in with an intro, the one that goes is hidden only at the end of the
    // frame, after the intro has been started.
    const bool waitsForIntro = firstTime && itemToSwitchOn && itemToSwitchOn->HasIntro();
    isDone ? itemToSwitchOff->Hide(waitsForIntro) : itemToSwitchOff->Show(false);
}

bool StepItem::HasIntro() const { return _oldSkin && _oldSkin->GetAnimationDuration(Type::Intro) > 0; }

void StepItem::Show(bool firstTime) {
    if (_oldSkin && firstTime && HasIntro()) {
        _oldSkin->SetAnimation(Type::Intro);
        _oldSkin->AddAnimation(Type::Old);
    }
    if (_oldSkin) _oldSkin->Show(firstTime);
    for (const auto& skin : _skins) skin->Show(firstTime);
}

void StepItem::Hide(bool showIntroAnimation) { Routines().Start(HideAsync(showIntroAnimation)); }

Task<> StepItem::HideAsync(bool showIntroAnimation) {
    if (showIntroAnimation) co_await EndOfFrame();
    if (_oldSkin) _oldSkin->Hide();
    for (const auto& skin : _skins) skin->Hide();
}

void StepItem::ShowPreview(int index) {
    if (_oldSkin) _oldSkin->SetAnimation(Type::New);
    if (_oldSkin) _oldSkin->PlaySfx();
    ShowLook(index);
    previewAnimation->ShowPreview();
}

void StepItem::HidePreview() {
    previewAnimation->ResetPreview();
    if (_oldSkin) _oldSkin->SetAnimation(Type::Old);
    if (_oldSkin) _oldSkin->PlayOldSfx();
    // No look has the index -1, so this puts every one of them back to `Old`.
    ShowLook(NotDone);
}

}  // namespace Ombrel::Tuppet
