// The parts of a unit's view that play the clips of a skeleton. One without a skin serves too: its clips then move the
// sprites and switch the effects below it, as in the template "UnitParts/Workshop".
#pragma once

#include "kit/animation/skeleton.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/views/animate_unit_component.h"

namespace Ombrel::Engine {

/// Names of clips. All but the work may be empty.
struct AnimationSetting {
    std::string IdleAnimationName;
    std::string InWorkAnimationName;
    std::string WorkAnimationName;
    std::string OutWorkAnimationName;
};
RECORD(AnimationSetting, IdleAnimationName, InWorkAnimationName, WorkAnimationName, OutWorkAnimationName)

/// Loops an idle clip or a work clip. Asking for the one that plays changes nothing.
class SkeletonAnimateUnitComponent : public Component, public virtual IAnimateUnitComponent {
public:
    void PlayWork(bool withTransition) override;
    void PlayIdle(bool withTransition) override;

protected:
    void OnCreate() override;

    AnimationSetting _names;

private:
    Ref<Skeleton> _skeletonAnimation;
    bool _isWorking = false;

    RECORD_FRIEND(SkeletonAnimateUnitComponent);
};
RECORD(SkeletonAnimateUnitComponent, _names, _skeletonAnimation)

/// Has clips of their own for each state. They are played from the next change between work and idle on.
class SkeletonAnimateByStateUnitComponent : public SkeletonAnimateUnitComponent, public IAnimateByStateUnitComponent {
public:
    void SetState(int state) override;

private:
    std::vector<AnimationSetting> _animation;

    RECORD_FRIEND(SkeletonAnimateByStateUnitComponent);
};
RECORD_DERIVED(SkeletonAnimateByStateUnitComponent, SkeletonAnimateUnitComponent, _animation)

/// Shows that a building has nothing to do, except while it is being moved. Make it a direct child of the view: it
/// undoes its parent's mirroring.
class SkeletonUnitSleepComponent : public Component,
                                   public IAnimateUnitComponent,
                                   public IFlipAnimateUnitComponent,
                                   public IRelocationObserver {
public:
    void PlayWork(bool withTransition) override;
    void PlayIdle(bool withTransition) override;
    void SetFlipRotation() override;

    void OnRelocationStarted() override;
    void OnRelocationEnded() override;

private:
    void Refresh();

    Ref<Skeleton> _skeletonAnimation;
    std::string _sleepAnimationName;
    bool _isAsleep = false;
    bool _isBeingMoved = false;

    RECORD_FRIEND(SkeletonUnitSleepComponent);
};
RECORD(SkeletonUnitSleepComponent, _skeletonAnimation, _sleepAnimationName)

/// A building site of any footprint. For 3 by 2 cells the skin has "3_2_" in its name, and the clips are "3_2_in",
/// "3_2_work", "3_2_out", "3_2_out_final" and "3_2_out_final_static". The skeleton's object starts switched off, and
/// nothing plays until it is on.
class SkeletonBuildAnimateComponent : public Component {
public:
    void SetSize(Vec2Int cells);
    void SetActiveVisualContainer(bool isActive) { _skeletonAnimation->Object().SetActive(isActive); }

    void PlayWorkAnimation(bool showsFirst) { PlayLoop(showsFirst ? "in" : "", "work"); }
    void PlayOutFinalStaticAnimation(bool playsOutFirst) { PlayLoop(playsOutFirst ? "out" : "", "out_final_static"); }
    void PlayOutAnimation();

private:
    void OnCreate() override { SetActiveVisualContainer(false); }
    void PlayLoop(const std::string& entry, const std::string& loop);

    Ref<Skeleton> _skeletonAnimation;
    std::vector<SpriteRef> _skeletonDataAssets;
    std::string _sizePrefix;

    RECORD_FRIEND(SkeletonBuildAnimateComponent);
};
RECORD(SkeletonBuildAnimateComponent, _skeletonAnimation, _skeletonDataAssets)

}  // namespace Ombrel::Engine
