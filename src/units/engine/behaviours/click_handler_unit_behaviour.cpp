/*
 * Passes taps and touches on to the unit's behaviours through the state machine, but only while
 * the unit is interactable; otherwise they are dropped without a sound.
 */
#include "units/engine/behaviours/click_handler_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(ClickHandlerUnitBehaviour, "ClickHandler", Both)

void ClickHandlerUnitBehaviour::OnClickHandler() {
    if (!Unit().IsInteractable()) return;
    // The behaviours hear of the tap before the button sound is requested.
    StateMachine().BroadcastOnClick();
    // A field has sounds of its own.
    if (UnitId() != "field") _sound->PlaySound(Unit().PressButtonSfx());
}

void ClickHandlerUnitBehaviour::OnTouchDownHandler() {
    if (Unit().IsInteractable()) StateMachine().BroadcastOnTouchDown();
}

}  // namespace Ombrel::Engine
