/*
 * Turns a window's change signals into a start sound, a loop and a stop sound, and makes a box
 * rattle in time with its clip. A signal that carries this object's name updates the working flag,
 * and the routine it starts plays the single sound and then begins or ends the loop. The handle of
 * the loop ties a later stop to the earlier start.
 */
#include "features/production/game/feeding/craft_window_audio_controllers.h"

#include "assets/game/sfx.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftWindowAudioController)
COMPONENT(PlayCatInBoxSound, Meow)

void CraftWindowAudioController::OnEnable() {
    KeepWhileRunning(_signalBus->On<CraftWindowChangeStateSignal>([this](const CraftWindowChangeStateSignal& change) {
        if (change.CraftWindowTemplateName != Object().Name()) return;
        const bool wasWorking = std::exchange(_isWorking, change.IsCraftinf);
        // A stop counts only after a start. A repeated start goes on and plays the start sound
        // again.
        if (!wasWorking && !_isWorking) return;
        // Drops a start that is still in its half-second wait, or its loop would begin after the
        // stop sound.
        if (!_isWorking) Routines().Clear();
        Routines().Start(PlayCraftSoundHandlerAsync(change.IsCraftinf));
    }));
}

void CraftWindowAudioController::OnDisable() {
    _isWorking = false;
    StopLoopSounds();
}

Task<> CraftWindowAudioController::PlayCraftSoundHandlerAsync(bool isCrafting) {
    if (const std::string& sound = isCrafting ? _startSound : _stopSound; !sound.empty())
        _soundAdapter->PlaySound(sound);
    if (!isCrafting) {
        StopLoopSounds();
        co_return;
    }
    co_await Delay(0.5);
    // Work reported again must not lay a second loop over the first, as only one handle is kept
    // for stopping.
    if (!_loopSound.empty() && (!_loopAudioSource || !_loopAudioSource->IsPlaying()))
        _loopAudioSource = _soundAdapter->PlaySound(_loopSound, {.IsLoop = true});
}

/// Not while a group fades it out.
bool PlayCatInBoxSound::IsSeen() const {
    const auto isFaded = [](const SceneObject& object) {
        const OpacityGroup* group = object.Get<OpacityGroup>();
        return group && group->Alpha() == 0;
    };
    const SceneObject* object = &Object();
    while (object && !isFaded(*object)) object = object->Parent();
    // Null means that the climb went past the root without meeting a group whose alpha is 0.
    return !object;
}

void PlayCatInBoxSound::Meow() { _soundAdapter->PlaySound(SFX::UI().Renovation.BoxCat); }

Task<> PlayCatInBoxSound::RattleAsync() {
    // Before the clips are there, the length would come out as 0 and the box would stay silent.
    co_await Until([this] { return !_skeletonGraphic->ClipNames().empty(); });
    const float duration = _skeletonGraphic->SecondsOf(_animName).value_or(0);
    while (duration > 0 && !_sounds.empty()) {
        if (IsSeen()) _soundAdapter->PlaySound(_sounds[_random->Range(0, static_cast<int>(_sounds.size()))]);
        co_await Delay(duration);
    }
}

}  // namespace Ombrel::Tuppet
