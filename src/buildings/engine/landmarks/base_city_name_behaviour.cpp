/*
 * Opens the name window when the sign is tapped, except in a friend's town, and hands it the
 * behaviours through which it can make changes.
 */
#include "buildings/engine/landmarks/base_city_name_behaviour.h"

#include "core/engine/signals/window_signals.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/skins/change_design_behaviour.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Engine {

void BaseCityNameBehaviour::OnClick() {
    if (StateMachine().Mode() == LocationMode::Friend) return;

    const auto params = std::make_shared<CityNameWindowParams>();
    params->CityNameBehaviour = this;
    // Looked up on the same unit; it is empty when the sign has no such behaviour.
    params->ChangeDesignBehaviour = StateMachine().GetBehaviourByInterface<ChangeDesignBehaviour>();
    params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{CityNameWindowParams::WindowName, params});
}

}  // namespace Ombrel::Engine
