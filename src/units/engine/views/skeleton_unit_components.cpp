/*
 * Turns requests for work, idle, sleep or building into clips on a skeleton's tracks. Work and
 * idle pass a check of `_isWorking`, and the variant with states only swaps the names that the
 * next change will read. The sleep part works out its whole look anew from two flags whenever one
 * of them is set. The building part puts the footprint before its clip names, so `SetSize` has to
 * come before the calls that play.
 */
#include "units/engine/views/skeleton_unit_components.h"

#include "kit/device/pictures/sprite.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

constexpr float SecondsToRest = 0.2f;

/// The entry plays once, if there is one.
void EnterAndLoop(Skeleton& skeleton, const std::string& entry, const std::string& loop) {
    skeleton.ClearTracks();
    if (!entry.empty()) skeleton.Play(entry, {.Loops = false});
    // With an entry the loop waits in the queue behind it; without one it starts at once.
    entry.empty() ? skeleton.Play(loop, {.Loops = true}) : skeleton.Queue(loop, {.Loops = true});
}

}  // namespace

COMPONENT(SkeletonAnimateUnitComponent, PlayWork, PlayIdle)
COMPONENT(SkeletonAnimateByStateUnitComponent, SetState)
COMPONENT(SkeletonUnitSleepComponent)
COMPONENT(SkeletonBuildAnimateComponent, SetActiveVisualContainer, PlayWorkAnimation, PlayOutFinalStaticAnimation,
          PlayOutAnimation)

void SkeletonAnimateUnitComponent::PlayWork(bool withTransition) {
    // The exchange sets the flag and yields its old value, so a second call leaves before it could
    // restart the running loop.
    if (std::exchange(_isWorking, true)) return;
    EnterAndLoop(*_skeletonAnimation, withTransition ? _names.InWorkAnimationName : "", _names.WorkAnimationName);
}

void SkeletonAnimateUnitComponent::PlayIdle(bool withTransition) {
    // The flag starts as false, so this does nothing before the first `PlayWork`; the first idle
    // clip comes from `OnCreate`.
    if (!std::exchange(_isWorking, false)) return;
    if (_names.IdleAnimationName.empty()) {
        _skeletonAnimation->Play("", {.Blend = SecondsToRest});
    } else {
        EnterAndLoop(*_skeletonAnimation, withTransition ? _names.OutWorkAnimationName : "", _names.IdleAnimationName);
    }
}

// A view that was switched off until now may have been set to work already.
void SkeletonAnimateUnitComponent::OnCreate() {
    if (!_isWorking) _skeletonAnimation->Play(_names.IdleAnimationName, {.Loops = true, .Blend = 0});
}

void SkeletonAnimateByStateUnitComponent::SetState(int state) {
    // With three settings, -1 and 3 both keep the present names.
    if (state >= 0 && state < std::ssize(_animation)) _names = _animation[state];
}

void SkeletonUnitSleepComponent::PlayWork(bool) {
    _isAsleep = false;
    Refresh();
}

void SkeletonUnitSleepComponent::PlayIdle(bool) {
    _isAsleep = true;
    Refresh();
}

void SkeletonUnitSleepComponent::OnRelocationStarted() {
    _isBeingMoved = true;
    Refresh();
}

void SkeletonUnitSleepComponent::OnRelocationEnded() {
    _isBeingMoved = false;
    Refresh();
}

void SkeletonUnitSleepComponent::Refresh() {
    Object().SetActive(_isAsleep && !_isBeingMoved);
    _skeletonAnimation->ClearTracks();
    if (Object().IsActive() && !_sleepAnimationName.empty())
        _skeletonAnimation->Play(_sleepAnimationName, {.Loops = true});
}

void SkeletonUnitSleepComponent::SetFlipRotation() {
    const float parentX = Object().Parent()->LocalScale().X;
    const Vec2 scale = Object().LocalScale();
    // The own sign copies the parent's, so the two cancel out: under a parent of -1, a scale of
    // 0.5 becomes -0.5. Taking the absolute value first keeps a repeated call from turning it
    // back.
    Object().SetLocalScale({parentX < 0 ? -std::abs(scale.X) : std::abs(scale.X), scale.Y});
    Log::Message("parent x: {0}", parentX);
}

void SkeletonBuildAnimateComponent::SetSize(Vec2Int cells) {
    _sizePrefix = Format("{0}_{1}_", cells.X, cells.Y);
    const auto skin = std::ranges::find_if(
        _skeletonDataAssets, [this](const SpriteRef& each) { return each && each->Name.contains(_sizePrefix); });
    // The skin and the running clips stay as they are when no name matches.
    if (skin == _skeletonDataAssets.end()) return;
    _skeletonAnimation->ClearTracks();
    _skeletonAnimation->SetSkin(*skin);
}

void SkeletonBuildAnimateComponent::PlayOutAnimation() {
    _skeletonAnimation->ClearTracks();
    if (_skeletonAnimation->Object().IsActive()) _skeletonAnimation->Play(_sizePrefix + "out_final", {.Loops = false});
}

void SkeletonBuildAnimateComponent::PlayLoop(const std::string& entry, const std::string& loop) {
    // Switching the object on later does not make up for a call that came while it was off, so
    // `SetActiveVisualContainer(true)` goes first.
    if (!_skeletonAnimation->Object().IsActive()) return _skeletonAnimation->ClearTracks();
    // An empty entry must stay empty: with the prefix it would be "3_2_", which `EnterAndLoop`
    // would take for a clip to play.
    EnterAndLoop(*_skeletonAnimation, entry.empty() ? "" : _sizePrefix + entry, _sizePrefix + loop);
}

}  // namespace Ombrel::Engine
