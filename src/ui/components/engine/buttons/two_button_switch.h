#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// An on/off control of two buttons, of which one shows at a time. A press only asks: the owner sets the value once
/// its operation has succeeded.
class TwoButtonSwitch : public Component {
public:
    /// Every press of either button, before the owner is asked.
    Event<> OnSocialButtonPressed;

    /// `onValueChanged` is given the value that the player asks for.
    void Initialize(bool startValue, std::function<void(bool)> onValueChanged);

    bool GetValue() const { return _value; }
    void SetValue(bool value);

    /// False hides both buttons.
    void SetActive(bool isActive);

    /// Whether the button that switches on can be used.
    void EnableConnectedButtons(bool enable) { _enable->SetInteractable(enable); }
    bool CallsSocialServices() const { return _callsSocialServices; }

private:
    void OnCreate() override;
    void OnButtonClick();

    Ref<Button> _enable;   // shown while off
    Ref<Button> _disable;  // shown while on
    bool _callsSocialServices = false;

    std::function<void(bool)> _onValueChanged;
    bool _value = false;

    RECORD_FRIEND(TwoButtonSwitch);
};
RECORD(TwoButtonSwitch, _enable, _disable, (_callsSocialServices, "callsSocialServices"))

}  // namespace Ombrel::Engine
