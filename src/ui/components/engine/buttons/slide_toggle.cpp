/*
 * Keeps a slider at 0 or 1 and reads it as a bool, which a press flips.
 */
#include "ui/components/engine/buttons/slide_toggle.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SlideToggle)

void SlideToggle::Initialize(bool startValue, std::function<void(bool)> onChanged) {
    // Set before listening, so this listener does not hear the start value.
    SetOn(startValue);
    Keep(Changed.On([this, onChanged = std::move(onChanged)] { onChanged(IsOn()); }));
}

void SlideToggle::OnCreate() {
    Slider::OnCreate();
    SetRange(0, 1);
    SetWholeNumbers(true);
}

void SlideToggle::OnPress(const Gesture& gesture) {
    Slider::OnPress(gesture);
    if (!IsUsable()) return;
    AskForSound();
    SetOn(!IsOn());
}

}  // namespace Ombrel::Engine
