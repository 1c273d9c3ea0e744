#include "kit/canvas/opacity_group.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(OpacityGroup, SetAlpha)

bool OpacityGroup::AllowsUseOf(const SceneObject& object) {
    const OpacityGroup* group = object.Get<OpacityGroup>();
    if (group && group->IsEnabled() && !group->_isInteractable) return false;
    return !object.Parent() || AllowsUseOf(*object.Parent());
}

void OpacityGroup::Pass(Branch& branch) const {
    branch.Alpha *= AsShare(_alpha);
    branch.TakesPointers &= _takesPointers;
}

}  // namespace Ombrel::Kit
