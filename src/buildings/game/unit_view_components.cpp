/*
 * Passes a unit's working state on to its animators, on each change and again after an enabling
 * while it works; the other component strips a car of its tap shape.
 */
#include "buildings/game/unit_view_components.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/tap_shape.h"

namespace Ombrel::Tuppet {

COMPONENT(AnimatorAnimateUnitComponent)
COMPONENT(CarTapComponent)

void AnimatorAnimateUnitComponent::OnEnable() {
    if (isWorking) Routines().Start(RemindAnimators());
}

// Animators forget their flags while they are off, and those below wake after this component.
Task<> AnimatorAnimateUnitComponent::RemindAnimators() {
    // The flag is read after this wait, so a change made meanwhile still counts.
    co_await NextFrame();
    TellAnimators();
}

void AnimatorAnimateUnitComponent::SetWorking(bool works) {
    // Repeating the present state reaches no animator.
    if (std::exchange(isWorking, works) != works) TellAnimators();
}

void AnimatorAnimateUnitComponent::TellAnimators() {
    for (const auto& [animator, parameter] : animators)
        if (animator) animator->SetFlag(parameter, isWorking);
}

void CarTapComponent::OnCreate() {
    if (TapShape* shape = Object().Get<TapShape>()) shape->Destroy();
    Destroy();
}

}  // namespace Ombrel::Tuppet
