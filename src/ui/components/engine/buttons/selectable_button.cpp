#include "ui/components/engine/buttons/selectable_button.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SelectableButton)

void SelectableButton::OnPress(const Gesture& /*gesture*/) { OnSelected.Fire(); }

// A mouse that only passes by means nothing, and a finger that is just going down is told by its press.
void SelectableButton::OnEnter(const Gesture& gesture) {
    if (gesture.IsPressed && gesture.Position != gesture.PressPosition) OnSelected.Fire();
}

}  // namespace Ombrel::Engine
