#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class CamerasManager;
class LocationFriendChooseController;
class LocationManager;
class TownEditing;
class UnitsManager;

struct CameraFocusSettings : BaseSettingsScheme {
    /// From the unit's middle to the point on which the town opens, in world units. It frames what lies around the
    /// unit.
    Vec2 OpeningOffset;
};
RECORD_DERIVED(CameraFocusSettings, BaseSettingsScheme, OpeningOffset)

/// Brings the camera to its unit, once: with the opening zoom when the town appears, or with a flight when the unit
/// comes into a town that is there already. Whoever asks for the camera during the start-up wins over it. A visit for
/// the sake of another building opens on that one.
class CameraFocusOnUnitBehaviour : public TypedUnitBehaviour<CameraFocusSettings> {
private:
    void Init() override;
    void Begin() override;
    Task<> FlyToUnit();
    void PlaceCamera();
    void QueueGameStartMove();
    Vec2 OpeningPoint() const;

    Inject<LocationManager> _locations;
    Inject<LocationFriendChooseController> _visit;
    Inject<UnitsManager> _units;
    Inject<CamerasManager> _cameras;
    Inject<TownEditing> _editing;
    bool _comesLater = false;
    Subscriptions _waiting;
};

}  // namespace Ombrel::Engine
