// Components that give a window its own sounds: the work of a feeding building's machinery, and a box that rattles.
#pragma once

#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/animation/skeleton.h"
#include "kit/base/random.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"

namespace Ombrel::Tuppet {

/// The noise of what its window shows at work, as the window's `CraftWindowChangeStateSignal` tells. Each sound may be
/// missing. Switched off, it is silent, and so it is while a machine that stands still is reported again.
class CraftWindowAudioController : public Component {
private:
    void OnEnable() override;
    void OnDisable() override;
    Task<> PlayCraftSoundHandlerAsync(bool isCrafting);
    void StopLoopSounds() { _soundAdapter->StopSFXSound(std::exchange(_loopAudioSource, nullptr)); }

    std::string _startSound, _loopSound, _stopSound;
    bool _isWorking = false;
    Ref<Voice> _loopAudioSource;
    Inject<ISoundAdapter> _soundAdapter;
    Inject<SignalBus> _signalBus;

    RECORD_FRIEND(CraftWindowAudioController);
};
RECORD(CraftWindowAudioController, _startSound, _loopSound, _stopSound)

/// Rattles once in each round of the box's clip, for as long as it is switched on and can be seen. Without that clip it
/// is silent.
class PlayCatInBoxSound : public Component {
public:
    void Meow();

private:
    void OnEnable() override { Routines().Start(RattleAsync()); }
    Task<> RattleAsync();
    bool IsSeen() const;

    Ref<Skeleton> _skeletonGraphic;
    std::string _animName = "idle_old";
    std::vector<std::string> _sounds{"box_shake1", "box_shake2", "box_shake3", "box_shake4"};
    Inject<ISoundAdapter> _soundAdapter;
    Inject<Random> _random;

    RECORD_FRIEND(PlayCatInBoxSound);
};
RECORD(PlayCatInBoxSound, _skeletonGraphic, _animName, _sounds)

}  // namespace Ombrel::Tuppet
