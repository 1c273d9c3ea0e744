/*
 * Registers changers with bool states as choices for an ISetState<bool> field, such as the
 * listeners of a toggle. It also holds the one override that adds buttons to a composite changer.
 */
#include "ui/components/engine/switches/state_changers.h"

#include "kit/scene/templates/interface_fields.h"

namespace Ombrel::Engine {

REGISTER_CHOICE(ISetState<bool>, ImageChangeColors, <bool>)
REGISTER_CHOICE(ISetState<bool>, ImageChangeMaterials, <bool>)
REGISTER_CHOICE(ISetState<bool>, ImageChangeSprites, <bool>)
REGISTER_CHOICE(ISetState<bool>, ChangeFontAssetPresset, <bool>)
REGISTER_CHOICE(ISetState<bool>, ChangeFontMaterialPresset, <bool>)
REGISTER_CHOICE(ISetState<bool>, ChangeFontTextColor, <bool>)
REGISTER_CHOICE(ISetState<bool>, TextBindLocalToggleableState, <bool>)
REGISTER_CHOICE(ISetState<bool>, ButtonChangeInteraction, <bool>)
REGISTER_CHOICE(ISetState<bool>, ButtonToggleState)
REGISTER_CHOICE(ISetState<bool>, CanvasGroupAlpaChangeState, <bool>)
REGISTER_CHOICE(ISetState<bool>, ViewObjectChangeActive, <bool>)
REGISTER_CHOICE(ISetState<bool>, ViewObjectsTurningSingle, <bool>)

void GroupsHideStates::SetState(bool setState, bool isForcibly) {
    // A state without a value throws here, before any button changes. When the base ignores a
    // repeated state or is inactive, the buttons below are still set.
    BaseCompositeChange::SetState(setState, isForcibly);
    for (const Ref<Button>& button : ButtonsToHideModeView) button->Object().SetActive(setState);
}

}  // namespace Ombrel::Engine
