#include "ui/components/engine/dragging/tips_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(TipsComponent, HideTip)

void TipsComponent::ShowTip(SceneObject& target) {
    _target = &target;
    SetVisible(true);
}

void TipsComponent::SetVisible(bool isVisible) {
    _isShown = isVisible;
    if (isVisible) Follow();
    if (arrow) arrow->SetActive(false);
    Object().SetActive(isVisible);
}

void TipsComponent::Follow() {
    if (_target) Object().SetWorldPosition(_target->WorldPosition());
}

}  // namespace Ombrel::Engine
