#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class LocationManager;

/// Brings the camera to its unit, once: with the opening zoom when the town appears, or with a flight when the unit
/// comes into a town that is there already. Whoever asks for the camera during the start-up wins over it.
class CameraFocusOnUnitBehaviour : public BaseUnitBehaviour {
private:
    void Init() override;
    Task<> FlyToUnit();
    void QueueGameStartMove();

    Inject<LocationManager> _locations;
    Subscriptions _waiting;
};

}  // namespace Ombrel::Engine
