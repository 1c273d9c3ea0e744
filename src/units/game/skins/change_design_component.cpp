/*
 * Opens a unit's designs on a click. The unit is looked up at each use, with one from `OfferFor`
 * going before the first that has `_unitId`, so the button can exist before its unit does.
 */
#include "units/game/skins/change_design_component.h"

#include "kit/scene/templates/component_types.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/skins/change_design_behaviour.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

COMPONENT(ChangeDesignComponent, ActivateState)

void ChangeDesignComponent::OnCreate() {
    Keep(_button->Clicked.On([this] {
        if (ChangeDesignBehaviour* designs = Designs()) designs->ChangeDesign(_isMainView, _customId);
    }));
}

void ChangeDesignComponent::OfferFor(UnitController& unit) {
    _unit = unit;
    Object().SetActive(Designs() != nullptr);
}

void ChangeDesignComponent::ActivateState() {
    // Without this setting the images are left as they are; with it they are drawn only in the
    // `Home` mode.
    if (!_isActivateOnlyHome) return;
    for (const Ref<Image>& image : _imagesView) image->SetEnabled(_locations->Mode() == LocationMode::Home);
}

ChangeDesignBehaviour* ChangeDesignComponent::Designs() const {
    const UnitController* unit = _unit ? _unit.Get() : _units->GetFirstUnitById(_unitId);
    return unit ? unit->GetBehaviourByInterface<ChangeDesignBehaviour>() : nullptr;
}

}  // namespace Ombrel::Tuppet
