/*
 * Passes opacity and pointer behaviour down to a branch and answers whether an object may be used.
 * The setters go through Switch, which offers the buttons below again when the group opens.
 */
#include "kit/canvas/opacity_group.h"

#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(OpacityGroup, SetAlpha)

bool OpacityGroup::AllowsUseOf(const SceneObject& object) {
    const OpacityGroup* group = object.Get<OpacityGroup>();
    if (group && group->IsEnabled() && !group->_isInteractable) return false;
    return !object.Parent() || AllowsUseOf(*object.Parent());
}

void OpacityGroup::SetAlpha(float alpha) { Switch(_alpha, AsShare(alpha)); }
void OpacityGroup::SetInteractable(bool isInteractable) { Switch(_isInteractable, isInteractable); }
void OpacityGroup::SetTakesPointers(bool takesPointers) { Switch(_takesPointers, takesPointers); }

bool OpacityGroup::IsOpen() const {
    // A group at exactly 0.5 is not open yet.
    constexpr float Visible = 0.5f;
    return _isInteractable && _takesPointers && _alpha > Visible;
}

template <class T>
void OpacityGroup::Switch(T& field, T value) {
    // Has to be read before the change, since only the step from closed to open counts.
    const bool wasOpen = IsOpen();
    if (Change(field, value) && !wasOpen && IsOpen()) Button::OfferAll(Object());
}

void OpacityGroup::Pass(Branch& branch) const {
    // Nested groups multiply: 0.5 within 0.5 gives 0.25.
    branch.Alpha *= AsShare(_alpha);
    branch.TakesPointers &= _takesPointers;
}

}  // namespace Ombrel::Kit
