#pragma once

#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {

/// A button with a second meaning when it is held. The release that ends a long press does not click.
class OmbrelLongPressButton : public Button {
public:
    Event<> OnLongPress;

private:
    void OnPress(const Gesture& gesture) override;
    void OnRelease(const Gesture& gesture) override;
    void OnLeave(const Gesture& gesture) override;
    void OnTap(const Gesture& gesture) override;
    Task<> WaitForLongPress();

    float _longPressDuration = 0.9f;  // seconds of real time
    bool _handled = false;

    RECORD_FRIEND(OmbrelLongPressButton);
};
RECORD_DERIVED(OmbrelLongPressButton, Button, (_longPressDuration, "longPressDuration"))

}  // namespace Ombrel::Engine
