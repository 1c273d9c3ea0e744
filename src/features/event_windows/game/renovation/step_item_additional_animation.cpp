/*
 * Runs a short show in stages, driven by two outside calls: `OnShowComplete` from the animator and
 * `OnClose` from the taps. The flags `_isStartMessageShown` and `_isAnimationComplete` tell which
 * tap is awaited, and a tap that comes between them does nothing. `Reset` returns to the start
 * from any stage.
 */
#include "features/event_windows/game/renovation/step_item_additional_animation.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StepItemAdditionalAnimation, OnShowComplete, OnClose)

void StepItemAdditionalAnimation::Reset() {
    _playing.Clear();
    _animator->SetFlag("Show", false);
    _animator->SetFlag("Reset", true);
    // Speed 0 holds the clip still until `Play` starts it at normal speed.
    if (_skeleton) _skeleton->Play(_clip, {.Loops = false, .Speed = 0});
    for (const auto& message : {_startMessage, _continueMessage}) {
        if (!message) continue;
        message->ForcedClose();
        message->Object().SetActive(false);
    }
    _isShown = _isStartMessageShown = _isAnimationComplete = false;
}

void StepItemAdditionalAnimation::Show() {
    _isShown = true;
    _animator->SetFlag("Reset", false);
    _animator->SetFlag("Show", true);
    PlaySound(_showSFX);
}

void StepItemAdditionalAnimation::OnShowComplete() {
    // Ignores a call from the animator that arrives when the show has been reset or closed.
    if (!_isShown) return;
    // Without a figure or a message to ask for the tap, the show goes straight on to `Play`.
    if (_skeleton && _startMessage) {
        _isStartMessageShown = true;
        _playing.Start(_startMessage->OpenAsync());
    } else {
        Play();
    }
    PlaySound(_showCompleteSFX);
}

void StepItemAdditionalAnimation::Play() {
    if (!_skeleton) return _playing.Start(FinishAfterAsync(0));
    PlaySound(_clipSFX);
    _skeleton->Play(_clip, {.Loops = false, .Blend = 0});
    _playing.Start(FinishAfterAsync(_skeleton->SecondsOf(_clip).value_or(0)));
}

Task<> StepItemAdditionalAnimation::FinishAfterAsync(float seconds) {
    co_await Delay(seconds);
    // Set before the message opens, so a tap during its opening already counts.
    _isAnimationComplete = true;
    co_await _continueMessage->OpenAsync();
}

void StepItemAdditionalAnimation::OnClose() {
    if (!_isShown) return;
    // Clearing the flag in the same step keeps a second tap from starting the clip again.
    if (std::exchange(_isStartMessageShown, false)) {
        _playing.Start(_startMessage->CloseAsync(true));
        Play();
    } else if (_isAnimationComplete) {
        _isShown = false;
        _animator->SetFlag("Show", false);
        _playing.Start(_continueMessage->CloseAsync(true));
    }
}

void StepItemAdditionalAnimation::PlaySound(const std::string& key) {
    if (!key.empty()) _sound->PlaySound(key);
}

}  // namespace Ombrel::Tuppet
