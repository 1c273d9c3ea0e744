/*
 * Moves the trucks between their bays and the town's roads. Depart hides a truck in its bay, and
 * when the hiding ends Drive asks the map for one that goes to an exit; DriveIn takes the opposite
 * way and ends by showing the bay's truck. The map hands its truck over through a callback, so
 * each line's `Journey` tells whether that truck still belongs to the current trip. Initialize
 * must run first, since it finds the bays.
 */
#include "buildings/game/depot/delivery_trucks.h"

#include "core/engine/signals/map_signals.h"
#include "kit/scene/templates/component_types.h"
#include "map/engine/ambient_random.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "units/engine/launchers/actors_launcher_behaviours.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

COMPONENT(DeliveryUnitTruck, ShowAnimationComplete, HideAnimationComplete)

void DeliveryUnitTruck::SetShown(bool isShown, bool isImmediate) {
    _isShown = isShown;
    animator->SetFlag("Show", isShown);
    if (isImmediate) animator->PlayState(isShown ? "Shown" : "Hidden");
}

// An animator forgets all while it is off, also the end of a hiding that somebody waits for.
void DeliveryUnitTruck::OnEnable() {
    SetShown(_isShown, true);
    if (!_isShown) HideAnimationComplete();
}

void DeliveryUnitTruck::ShowAnimationComplete() {
    if (const auto report = OnShowComplete) report();
}

void DeliveryUnitTruck::HideAnimationComplete() {
    // The callback is copied before it runs, because FinishPendingDeparture clears the field in
    // the middle of the call.
    if (const auto report = OnHideComplete) report();
}

void DeliveryTrucks::Initialize(Component& owner, UnitController& depot) {
    _owner = owner;
    _depot = &depot;
    for (auto* truck : depot.Object().FindAllInChildren<DeliveryUnitTruck>(Search::InactiveToo))
        _bays.push_back({truck});
}

void DeliveryTrucks::Release() {
    for (int line = 0; HasBay(line); ++line) {
        RemoveFromRoad(line);
        _bays[line].Truck->OnHideComplete = nullptr;
        _bays[line].Truck->Hide(true);
    }
}

Vec2Int DeliveryTrucks::LoadingPoint(Vec2Int depotCell, bool isFlipped, int line) {
    return depotCell + (isFlipped ? Vec2Int{2 - line, -1} : Vec2Int{-1, 2 - line});
}

void DeliveryTrucks::Actualize(int line, bool isAtHome) {
    if (!HasBay(line)) return;
    FinishPendingDeparture(line);
    if (!isAtHome) return _bays[line].Truck->Hide(true);
    RemoveFromRoad(line);
    _bays[line].Truck->Show(false);
}

void DeliveryTrucks::Depart(int line) {
    if (!HasBay(line)) return;
    FinishPendingDeparture(line);
    _bays[line].Truck->Hide(false);
    _bays[line].Truck->OnHideComplete = [this, line] { FinishPendingDeparture(line); };
}

void DeliveryTrucks::FinishPendingDeparture(int line) {
    // Taking the callback out lets one departure drive off once only, whether the end of the clip
    // or a later Actualize comes first.
    if (std::exchange(_bays[line].Truck->OnHideComplete, nullptr)) Drive(line, false);
}

void DeliveryTrucks::DriveIn(int line) {
    if (!HasBay(line)) return;
    _bays[line].Truck->OnHideComplete = nullptr;
    Drive(line, true);
}

void DeliveryTrucks::Drive(int line, bool isComingBack) {
    RemoveFromRoad(line);
    const auto remember = [this, line, owner = _owner, journey = _bays[line].Journey,
                           &traffic = *_traffic](ICityActor& truck) {
        // If the trip began as journey 4 and RemoveFromRoad has since made it 5, the newcomer is
        // removed at once. `traffic` is captured by itself because `this` may not be used once the
        // owner is gone.
        if (!owner || _bays[line].Journey != journey) return traffic.RemoveActor(truck);
        _bays[line].OnRoad = truck;
    };
    const auto finish = [this, line, owner = _owner, isComingBack] {
        if (!owner) return;
        _bays[line].OnRoad = nullptr;
        if (isComingBack) _bays[line].Truck->Show(false);
    };
    const std::optional<Vec2Int> exit = DrawRoutePoint(*_units, "out", *_random);
    if (!exit) return finish();

    const Vec2Int ramp = LoadingPoint(_depot->Data.Position, _depot->Data.Flipped, line);
    SpawnCityActorForPathSignal request(_depot->Index() + line, "delivery_truck", true, isComingBack ? *exit : ramp,
                                        isComingBack ? ramp : *exit, remember, [finish](ICityActor&) { finish(); });
    request.Direction = isComingBack ? Vec2Int{0, 1} : Vec2Int{-1, 0};
    _signals->Fire(request);
}

void DeliveryTrucks::RemoveFromRoad(int line) {
    ++_bays[line].Journey;
    if (const Ref<ICityActor> truck = std::exchange(_bays[line].OnRoad, nullptr)) _traffic->RemoveActor(*truck);
}

}  // namespace Ombrel::Tuppet
