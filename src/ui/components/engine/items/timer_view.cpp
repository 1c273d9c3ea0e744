/*
 * Switches a timer between its normal and its boosted look, font and arrow together.
 */
#include "ui/components/engine/items/timer_view.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(TimerView, SetActiveBooster)

void TimerView::SetActiveBooster(bool isActive) {
    if (_toggleableComponent) _toggleableComponent->SetState(isActive, true);
    if (_boosterArrow) _boosterArrow->SetActive(isActive);
}

void TimerView::OnCreate() {
    if (!_toggleableComponent) return;
    _toggleableComponent->AddRange({_changeFontMaterial, _changeFontColor});
    // Applies the toggle's own state once the font changes are added, so that they and the arrow
    // agree with it from the start.
    SetActiveBooster(_toggleableComponent->GetState());
}

}  // namespace Ombrel::Engine
