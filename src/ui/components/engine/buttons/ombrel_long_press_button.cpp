/*
 * Times a hold with one routine that a press starts and a release or leave cancels; once it has
 * run out, the tap that follows is swallowed.
 */
#include "ui/components/engine/buttons/ombrel_long_press_button.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(OmbrelLongPressButton)

void OmbrelLongPressButton::OnPress(const Gesture& gesture) {
    Button::OnPress(gesture);
    _handled = false;
    Routines().Clear();
    Routines().Start(WaitForLongPress());
}

void OmbrelLongPressButton::OnRelease(const Gesture& gesture) {
    Button::OnRelease(gesture);
    Routines().Clear();
}

void OmbrelLongPressButton::OnLeave(const Gesture& gesture) {
    Button::OnLeave(gesture);
    Routines().Clear();
}

void OmbrelLongPressButton::OnTap(const Gesture& gesture) {
    if (!_handled) Button::OnTap(gesture);
}

Task<> OmbrelLongPressButton::WaitForLongPress() {
    co_await RealDelay(_longPressDuration);
    if (!IsUsable()) co_return;
    // Set before the listeners run, so the tap on release is barred whatever they do.
    _handled = true;
    OnLongPress.Fire();
}

}  // namespace Ombrel::Engine
