/*
 * Pops a panel in from nothing to the scale it had when created, and back out again. Input is
 * blocked from the start of either move and returns only when the pop-in completes. Both moves
 * share one tween.
 */
#include "ui/components/game/hints/base_hint_component.h"

#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float PopInSeconds = 0.4f;
constexpr float PopOutSeconds = 0.34f;

}  // namespace

Task<> BaseHintComponent::OpenAsync(const ParamsBase& params) {
    // The record is handled before the task is returned, not after a wait.
    HandleParams(params);
    return ShowAsync();
}

Task<> BaseHintComponent::ShowAsync() {
    SetInteractable(false);
    co_await BeforeShowHookAsync();
    Object().SetActive(true);
    BeforeShowHook();

    Object().SetLocalScale({0, 0});
    co_await Pop(_gameobjScale, PopInSeconds)
        .Eased(Ease::OutBack)
        .After(_waitTimeToStart)
        .OnComplete([this] { SetInteractable(true); })
        .Play();
}

Task<> BaseHintComponent::HideAsync() {
    // One that was never shown has yet to learn its scale.
    if (!Object().IsActive()) co_return;
    SetInteractable(false);
    co_await Pop({0, 0}, PopOutSeconds).Eased(Ease::InBack).OnComplete([this] { Object().SetActive(false); }).Play();
}

void BaseHintComponent::SetInteractable(bool isInteractable) {
    Object().GetOrAdd<OpacityGroup>().SetInteractable(isInteractable);
}

Tween BaseHintComponent::Pop(Vec2 scale, float seconds) {
    // Stops the opposite move, so that an interrupted hide can't switch off a panel that is being
    // shown again.
    _pop.Kill();
    return _pop = ScaleTo(Object(), scale, seconds).InRealTime();
}

}  // namespace Ombrel::Tuppet
