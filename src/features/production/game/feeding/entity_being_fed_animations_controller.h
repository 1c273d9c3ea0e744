#pragma once

#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/animation/skeleton.h"
#include "kit/base/random.h"

namespace Ombrel::Tuppet {

/// The animal of one feeding slot, on the object of its skeleton. A forced change, as when a window opens, comes with a
/// random delay or slowness, so that the animals are out of step. Each change ends what the one before still waits for.
class EntityBeingFedAnimationsController : public Component {
public:
    enum class State { None, Sleep, Idle, Eat };

    void PlaySleep(bool force) { Begin().Start(SleepAsync(force)); }
    void PlayIdle(bool force) { Begin().Start(IdleAsync(force)); }
    void PlayEat(bool force) { Begin().Start(EatAsync(force)); }

private:
    void OnDisable() override { _sound->StopSFXSound(_eatingSnd); }
    TaskScope& Begin();
    Task<> SleepAsync(bool force);
    Task<> IdleAsync(bool force);
    Task<> EatAsync(bool force);
    Task<> RepeatAsync(const std::vector<std::string>& clips, float firstSpeed);
    float Stagger() const { return _random->Range(_valueAsyncMin, _valueAsyncMax); }
    Skeleton& Figure() const { return Object().GetOrAdd<Skeleton>(); }

    std::vector<std::string> _sleepAnimations, _idleAnimations, _eatAnimations;
    std::string _eatStartAnimation, _eatFinishAnimation, _eatingSound;
    float _valueAsyncMin = 0;
    float _valueAsyncMax = 0.4f;

    State _state = State::Sleep;
    Ref<Voice> _eatingSnd;
    Inject<Random> _random;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(EntityBeingFedAnimationsController);
};
RECORD(EntityBeingFedAnimationsController, _sleepAnimations, _idleAnimations, _eatStartAnimation, _eatAnimations,
       _eatFinishAnimation, _eatingSound, _valueAsyncMin, _valueAsyncMax)

}  // namespace Ombrel::Tuppet
