#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "map/engine/props/props_data_container.h"

namespace Ombrel::Engine {

class TilemapGridService;

/// Shows and hides the props of the location that is shown, zone by zone. A props editor hides them all with
/// `HidePropsSignal`, until a `ShowPropsSignal`.
class PropsController {
public:
    explicit PropsController(const PropsDataContainer& data);

    /// The props of all other zones are shown.
    void SetupPropsOnMap(const std::vector<Vec2Int>& zonesToHide);
    /// Hides those of the opened zones.
    void SetupPropsByTilemap();
    void SetActiveZoneProps(Vec2Int zone, bool isActive);
    void HideAllProps();

private:
    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;
    std::map<Vec2Int, std::vector<Ref<SceneObject>>> _propsByZone;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
