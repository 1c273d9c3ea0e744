/*
 * Plays the clips and sounds of one look and passes animation changes, showing and hiding on to
 * `linkedSkin`, which in turn passes them to its own. Sounds share one slot for a loop,
 * `_loopAudio`, so a look has at most one loop running. The sounds for the new state are not
 * started by `SetAnimation`; the caller asks for them with `PlaySfx`.
 */
#include "features/event_windows/game/renovation/step_skin.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StepSkin)

void StepSkin::OnEnable() {
    if (linkedSkin) linkedSkin->Object().SetActive(true);
}

void StepSkin::OnDisable() {
    StopLoop();
    if (linkedSkin) linkedSkin->Object().SetActive(false);
}

void StepSkin::SetAnimation(AnimationType type) {
    if (linkedSkin) linkedSkin->SetAnimation(type);
    OnSetAnimation.Fire(type);
    _animation->Play(GetAnimationName(type), OptionsOf(type));
    if (type == AnimationType::Intro) PlayLookSound(introSfxKey, introSfxLoop);
}

void StepSkin::AddAnimation(AnimationType type) {
    if (linkedSkin) linkedSkin->AddAnimation(type);
    _animation->Queue(GetAnimationName(type), OptionsOf(type));
    if (type == AnimationType::Old) PlayOldSfx();
}

float StepSkin::GetAnimationDuration(AnimationType type) const {
    return _animation->SecondsOf(GetAnimationName(type)).value_or(0);
}

const std::string& StepSkin::GetAnimationName(AnimationType type) const {
    switch (type) {
        case AnimationType::Intro: return introAnimationName;
        case AnimationType::Old: return idleOldAnimationName;
        case AnimationType::Transition: return transitionAnimationName;
        default: return idleNewAnimationName;
    }
}

TakeOptions StepSkin::OptionsOf(AnimationType type) const {
    // Only the two idle states may loop. Intro and transition play once, so that the idle clip
    // queued behind them gets its turn.
    const bool isIdle = type == AnimationType::Old || type == AnimationType::New;
    return {.Loops = isIdle && animationLoop, .Blend = 0};
}

void StepSkin::Show(bool firstTime) {
    Object().GetOrAdd<OpacityGroup>().SetAlpha(1);
    OnShow.Fire(firstTime);
    if (linkedSkin) linkedSkin->Show(firstTime);
}

// Makes the look transparent but leaves its object active, so `OnDisable` does not run and the
// loop has to be stopped here.
void StepSkin::Hide() {
    Object().GetOrAdd<OpacityGroup>().SetAlpha(0);
    StopLoop();
    if (linkedSkin) linkedSkin->Hide();
}

void StepSkin::PlayLookSound(std::string_view key, bool isLoop) {
    // Comes before the check for an empty key, so that changing to a state without a sound also
    // silences the loop of the last one.
    StopLoop();
    if (key.empty()) return;
    const Ref<Voice> voice = _sound->PlaySound(key, {.IsLoop = isLoop});
    // Only a loop is kept, since it has to be stopped by hand; a single sound runs out by itself.
    if (isLoop) _loopAudio = voice;
}

void StepSkin::StopLoop() {
    if (_loopAudio) _sound->StopSFXSound(std::exchange(_loopAudio, nullptr));
}

}  // namespace Ombrel::Tuppet
