/*
 * Shows the button that leads away from the current value; a press passes the opposite value to
 * the owner and leaves `_value` alone until `SetValue` is called.
 */
#include "ui/components/engine/buttons/two_button_switch.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(TwoButtonSwitch)

void TwoButtonSwitch::Initialize(bool startValue, std::function<void(bool)> onValueChanged) {
    _onValueChanged = std::move(onValueChanged);
    SetValue(startValue);
}

void TwoButtonSwitch::SetValue(bool value) {
    _value = value;
    SetActive(true);
}

void TwoButtonSwitch::SetActive(bool isActive) {
    _enable->Object().SetActive(isActive && !_value);
    _disable->Object().SetActive(isActive && _value);
}

void TwoButtonSwitch::OnCreate() {
    for (const Ref<Button>& button : {_enable, _disable}) {
        button->RemoveAllListeners();
        Keep(button->Clicked.On([this] { OnButtonClick(); }));
    }
}

void TwoButtonSwitch::OnButtonClick() {
    OnSocialButtonPressed.Fire();
    // Called through a copy, since the callback may call `Initialize` and so replace the function
    // that is running.
    if (_onValueChanged) std::invoke(auto(_onValueChanged), !_value);
}

}  // namespace Ombrel::Engine
