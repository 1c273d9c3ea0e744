#include "kit/canvas/controls/button.h"

#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(Button, Click)

void Button::AddListener(std::function<void()> listener) { _listeners += Clicked.On(std::move(listener)); }

void Button::SetOnlyListener(std::function<void()> listener) {
    RemoveAllListeners();
    AddListener(std::move(listener));
}

void Button::Click() {
    _onClick.Invoke(Object());
    Clicked.Fire();
}

void Button::OnTap(const Gesture& gesture) {
    if (!OpacityGroup::AllowsUseOf(Object())) return;
    if (!IsInteractable()) return Refused.Fire();
    if (_isDeed && Pointers().PassesOver(gesture)) return;
    if (SoundsAtTap()) AskForSound();
    Click();
}

}  // namespace Ombrel::Kit
