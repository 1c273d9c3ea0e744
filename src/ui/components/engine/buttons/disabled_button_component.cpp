/*
 * Switches the object's button off while the component is enabled and on again afterwards. A tap
 * counts only if its press was seen here too; it then shakes the object, unless a shake is still
 * playing, and calls the owner back.
 */
#include "ui/components/engine/buttons/disabled_button_component.h"

#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(DisabledButtonComponent)

void DisabledButtonComponent::OnEnable() {
    _hasSeenPress = false;
    if (Button()) Button()->SetInteractable(false);
}

void DisabledButtonComponent::OnDisable() {
    if (Button()) Button()->SetInteractable(true);
}

void DisabledButtonComponent::OnTap(const Gesture&) {
    // The very click that had the button greyed is no refusal.
    if (!std::exchange(_hasSeenPress, false)) return;
    if (!_showBlocked || !_onClick || !OpacityGroup::AllowsUseOf(Object())) return;

    if (!_shake.IsPlaying()) _shake = PunchRotation(Object(), 4, 0.35f, 14).Play();
    // Calls a copy, so the callback may set another action while it runs.
    std::invoke(auto(_onClick));
}

}  // namespace Ombrel::Engine
