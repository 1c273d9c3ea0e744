#include "ui/components/engine/paging/point_navigator.h"

#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Engine {

COMPONENT(PointNavigator)

void PointNavigator::Initialize(int count, std::function<void(int)> onClick) {
    for (const Ref<Button>& dot : std::exchange(_instants, {})) {
        if (dot) dot->Object().Destroy();
    }
    for (int index = 0; index < count; ++index) {
        SceneObject& dot = CopyOf(_pointOrigin->Object(), *_pointParent, true);
        dot.SetName(Format("Dot{0}", index));
        _instants.emplace_back(dot.Get<Button>())->AddListener([onClick, index] { onClick(index); });
    }
}

void PointNavigator::SetAsSelected(int index) {
    for (int dot = 0; dot < std::ssize(_instants); ++dot) {
        _instants[dot]->SetInteractable(dot != index);
        if (SceneObject* mark = _instants[dot]->Object().FindChild("Selected")) mark->SetActive(dot == index);
    }
}

}  // namespace Ombrel::Engine
