// The animals and feeders of a farm on the map, one of each for every slot.
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/ambient_random.h"
#include "units/engine/schemes/production_schemes.h"
#include "units/engine/views/animate_unit_component.h"
#include "units/engine/views/state_position_mover.h"

namespace Ombrel::Tuppet {

class FeederComponent : public Component {
public:
    void HideAll() { Show(false, false); }
    void HideFeed() { Show(true, false); }
    void ShowFeed() { Show(true, true); }

private:
    void Show(bool hasFeeder, bool hasFeed);

    Ref<SceneObject> _feeder, _feed;

    RECORD_FRIEND(FeederComponent);
};
RECORD(FeederComponent, _feeder, _feed)

/// Each of the three ways to play shows a hidden animal first.
class AnimalOnFeedFarmComponent : public Component {
public:
    virtual void PlayIdle(float delay) { Play("IdleEntry", "IdleOnce", delay); }
    virtual void PlayWork(float delay) { Play("WorkEntry", "WorkOnce", delay); }
    virtual void PlaySleepEntry(float delay) { Play("SleepEntry", "", delay); }
    void Show();
    void Hide(bool isForcibly);

protected:
    /// `once` is triggered again and again after the entry, unless it is empty.
    void Play(std::string entry, std::string once, float delay);

private:
    Task<> PlayAsync(std::string entry, std::string once, float delay);
    void SetAlpha(float alpha);
    Tween Fade(float alpha);

    float _fadeTime = 0.3f;
    Ref<StateAnimator> _animator;
    Ref<SceneObject> _figure;
    std::vector<Ref<SpriteView>> _renderers;

    float _alpha = 1;
    bool _isHidden = false;
    Tween _fade;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(AnimalOnFeedFarmComponent);
};
RECORD(AnimalOnFeedFarmComponent, _fadeTime, _animator, _figure, _renderers)

/// Is in its hive while it has nothing to do, down at the flowers while it works, and up in the air when it is done.
class BeeOnFeedFarmComponent : public AnimalOnFeedFarmComponent {
public:
    void PlayIdle(float) override { Fly("IdleEntry", stateUp); }
    void PlayWork(float) override { Fly("WorkEntry", stateDownDefault); }
    void PlaySleepEntry(float) override;

private:
    void OnCreate() override;
    void Fly(std::string entry, int state);

    Ref<StatePositionMover> _mover;
    Ref<StatePositionsMoversSetterByOffset> _offsets;
    int stateDownDefault = 0;
    int stateUp = 1;

    RECORD_FRIEND(BeeOnFeedFarmComponent);
};
RECORD_DERIVED(BeeOnFeedFarmComponent, AnimalOnFeedFarmComponent, _mover, _offsets, stateDownDefault, stateUp)

/// A view is hidden at times and serves another unit after its pool, so it starts afresh whenever it is switched on.
class FeedingStateDisplayComponent : public Component, public IAnimateUnitComponent {
public:
    void PlayWork(bool) override { ShowSlots(SlotState::Crafting); }
    void PlayIdle(bool) override;

private:
    static constexpr std::size_t FirstSlots = 3;

    void OnEnable() override { Routines().Start(BeginAsync()); }
    Task<> BeginAsync();
    void ShowFirstSlots(bool isShown);
    void ShowSlots(SlotState state);

    std::vector<Ref<FeederComponent>> _feeders;
    std::vector<Ref<AnimalOnFeedFarmComponent>> _animals;
    Inject<SignalBus> _signals;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(FeedingStateDisplayComponent);
};
RECORD(FeedingStateDisplayComponent, _feeders, _animals)

}  // namespace Ombrel::Tuppet
