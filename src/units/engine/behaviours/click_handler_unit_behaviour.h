#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/behaviour_roles.h"

namespace Ombrel::Engine {

class ISoundAdapter;

/// Passes the taps on a unit to its behaviours, unless it stands on locked land. Every unit has one.
class ClickHandlerUnitBehaviour : public BaseUnitBehaviour, public IClickHandlerBehaviour {
public:
    void OnClickHandler() override;
    void OnTouchDownHandler() override;

private:
    Inject<ISoundAdapter> _sound;
};

}  // namespace Ombrel::Engine
