/*
 * Builds three animations from opacity and scale tweens. Opening first puts the object into its
 * starting looks and then plays towards the open ones; closing starts from whatever looks it has
 * at that moment. Closing tweens go through PlayClosingAsync, which decides about switching the
 * object off. The fading helpers run in real time, while the plain bubble follows the time scale.
 */
#include "ui/windows/engine/animations/fade_and_bubble_animations.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

namespace {

constexpr float FirstAlpha = 0.3f;
constexpr Vec2 ShrunkScale{0.7f, 0.7f};

/// Takes `seconds` in all, of which the first share passes without a change.
Tween FadeOutLate(OpacityGroup& group, float seconds, float idleShare) {
    // The idle part is taken out of the total: 0.25 seconds with a share of 0.5 waits 0.125 and
    // fades for 0.125.
    const float idle = seconds * idleShare;
    return FadeTo(group, 0, seconds - idle).After(idle).Eased(Ease::InCubic).InRealTime();
}

Tween FadeIn(OpacityGroup& group, float seconds) {
    // Set at once, so the fade begins at 0.3 and not from full transparency.
    group.SetAlpha(FirstAlpha);
    return FadeTo(group, 1, seconds).Eased(Ease::OutCubic).InRealTime();
}

}  // namespace

COMPONENT(FadeWindowAnimationComponent)
COMPONENT(BubbleWindowAnimationComponent)
COMPONENT(BubbleFadeWindowAnimationComponent)

void FadeWindowAnimationComponent::Reset() { CanvasGroup().SetAlpha(1); }

void FadeWindowAnimationComponent::ForcedClose() { CanvasGroup().SetAlpha(0); }

Task<> FadeWindowAnimationComponent::AnimateOpenAsync() {
    // The component may be destroyed during the delay, so this reference is checked before its
    // members are used again.
    const Ref<Component> self = this;
    Object().SetLocalScale({1, 1});
    // Keeps the object invisible during the wait; FadeIn then lifts it to its first opacity.
    CanvasGroup().SetAlpha(0);
    if (_waitTimeBeforeStart > 0) co_await Delay(_waitTimeBeforeStart);
    if (!self) co_return;

    const Tween fade = FadeIn(CanvasGroup(), OpenDuration());
    // Replaces the easing that FadeIn has set. Otherwise the default curves of the base class are
    // not used here.
    if (_isManualAnimationCurve) fade.Eased(OpenAnimationCurve());
    co_await fade.Play();
}

Task<> FadeWindowAnimationComponent::AnimateCloseAsync(bool disable) {
    const Tween fade = FadeOutLate(CanvasGroup(), CloseDuration(), 0.5f);
    if (_isManualAnimationCurve) fade.Eased(CloseAnimationCurve());
    return PlayClosingAsync(fade, disable);
}

Task<> BubbleWindowAnimationComponent::AnimateOpenAsync() {
    // The custom flag switches both scales together, and both default to 0, so an opened scale has
    // to be given along with it.
    const float scale = _isUseCustomScale ? _openedScale : DefaultOpenedScale();
    // Undoes an earlier fade, which would leave the growing object invisible.
    CanvasGroup().SetAlpha(1);
    Object().SetLocalScale({0, 0});
    co_await ScaleTo(Object(), {scale, scale}, OpenDuration())
        .Eased(OpenAnimationCurve())
        .After(_waitTimeBeforeStart)
        .Play();
}

Task<> BubbleWindowAnimationComponent::AnimateCloseAsync(bool disable) {
    const float scale = _isUseCustomScale ? _closedScale : DefaultClosedScale();
    return PlayClosingAsync(ScaleTo(Object(), {scale, scale}, CloseDuration()).Eased(CloseAnimationCurve()), disable);
}

void BubbleFadeWindowAnimationComponent::Reset() {
    CanvasGroup().SetAlpha(1);
    Object().SetLocalScale({1, 1});
}

// Matches the end of the closing animation: transparent, and at 0.7 of the full size.
void BubbleFadeWindowAnimationComponent::ForcedClose() {
    CanvasGroup().SetAlpha(0);
    Object().SetLocalScale(ShrunkScale);
}

Task<> BubbleFadeWindowAnimationComponent::AnimateOpenAsync() {
    // Not awaited, so it runs beside the growth. The wait before the start holds back the growth
    // but not this fade.
    FadeIn(CanvasGroup(), OpenDuration()).Play();
    Object().SetLocalScale(ShrunkScale);
    co_await ScaleTo(Object(), {1, 1}, OpenDuration())
        .Eased(Ease::OutQuad)
        .After(_waitTimeBeforeStart)
        .InRealTime()
        .Play();
}

Task<> BubbleFadeWindowAnimationComponent::AnimateCloseAsync(bool disable) {
    // Waits 0.198 of the default 0.45 seconds and fades for the other 0.252, so it is due to end
    // together with the shrinking.
    const Tween fade = FadeOutLate(CanvasGroup(), CloseDuration(), 0.44f).Play();
    co_await PlayClosingAsync(ScaleTo(Object(), ShrunkScale, CloseDuration()).Eased(Ease::InBack).InRealTime(),
                              disable);

    // Rounding may leave the fade a frame behind, and it would then undo a `Reset`.
    if (fade.IsPlaying()) fade.Complete();
}

}  // namespace Ombrel::Engine
