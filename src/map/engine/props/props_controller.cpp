/*
 * Keeps the props grouped by zone and switches them on or off as zones open or signals arrive.
 * Construction changes no visibility: that waits for a setup call or a signal.
 */
#include "map/engine/props/props_controller.h"

#include "core/engine/signals/map_signals.h"
#include "core/engine/utility/lists.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Engine {

PropsController::PropsController(const PropsDataContainer& data) {
    // Several entries may name the same zone, as when lists were merged; their props are joined.
    for (const auto& [zone, props] : data.PropsData) std::ranges::copy(props, std::back_inserter(_propsByZone[zone]));
    _subscriptions += _signals->On<HidePropsSignal>([this] { HideAllProps(); });
    _subscriptions += _signals->On<ShowPropsSignal>([this] { SetupPropsByTilemap(); });
}

void PropsController::SetupPropsOnMap(const std::vector<Vec2Int>& zonesToHide) {
    // Sets every known zone, so it also undoes `HideAllProps`.
    for (const auto& [zone, props] : _propsByZone) SetActiveZoneProps(zone, !Contains(zonesToHide, zone));
}

void PropsController::SetupPropsByTilemap() { SetupPropsOnMap(_grid->OpenedGameZones()); }

void PropsController::SetActiveZoneProps(Vec2Int zone, bool isActive) {
    const auto props = _propsByZone.find(zone);
    if (props == _propsByZone.end()) return;
    for (const Ref<SceneObject>& prop : props->second)
        if (prop) prop->SetActive(isActive);
}

void PropsController::HideAllProps() {
    for (const auto& [zone, props] : _propsByZone) SetActiveZoneProps(zone, false);
}

}  // namespace Ombrel::Engine
