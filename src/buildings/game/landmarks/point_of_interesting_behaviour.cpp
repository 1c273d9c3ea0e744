/*
 * Takes a broken landmark from closed land to its mending. Begin removes a unit whose mended form
 * the town already owns; any other one waits for its zone to open, and until then a tap brings up
 * only a tip. Once it is open, a tap opens the window that carries this behaviour along, and Mend
 * trades the price for the reward and the decoration. The decoration is what Begin recognises
 * later, so the two must agree on MendedId.
 */
#include "buildings/game/landmarks/point_of_interesting_behaviour.h"

#include "balance/game/town/points_of_interesting_public_model.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/raw_data_converter.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/units_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto MechanickTag = "POI";

/// The camera looks past the point, which then stands beside its window.
constexpr Vec2 Offset{-3, 2};
constexpr float Zoom = 0.08f;

}  // namespace

UNIT_BEHAVIOUR(PointOfInterestingBehaviour, "PointOfInteresting", Home)

// A newer base brings back what has gone from land that was still closed.
void PointOfInterestingBehaviour::Begin() {
    if (_town->CountOwned(MendedId()) > 0) {
        // Deleting the unit takes this behaviour and its members along, so the bus is fetched
        // first and the signal leaves through the local reference.
        SignalBus& signals = *_signals;
        _units->DeleteUnit(GetUnitIndex(), true);
        return signals.Fire<CompletePointOfInterestingSignal>();
    }
    const auto openWithLand = [this] {
        if (Unit().IsOnOpenedZone()) SetInteractable(true);
    };
    On<GameZoneOpenedSignal>(openWithLand);
    // The zone may have been open before this unit began, and then no signal would come for it.
    openWithLand();
}

void PointOfInterestingBehaviour::SetInteractable(bool isInteractable) {
    // Every zone that opens leads here again once this one is open, so only the step from closed
    // to open starts the cloud.
    const bool wasOpen = std::exchange(_isOpen, isInteractable);
    if (isInteractable && !wasOpen) Tasks().Start(ShowCloudAsync("PointOfInterestingCloudOpen"));
}

Task<> PointOfInterestingBehaviour::ShowCloudAsync(std::string key) {
    if (const Ref cloud = co_await GetCloudAsync(std::move(key), [this] { OnClick(); })) cloud->Enable();
}

void PointOfInterestingBehaviour::OnClick() {
    if (_isOpen) {
        const auto params = std::make_shared<PointOfInterestingWindowParams>();
        params->Point = this;
        params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{PointOfInterestingWindowParams::WindowName, params});
    } else {
        _signals->Fire(OpenWindowSignal{"PointOfInterestingTipWindow"});
    }

    // Only an open point is moved aside, since its window needs the room. Seen from a point at
    // (10, 5), the camera aims at (7, 7) when it is open and at (10, 7) when it is closed, before
    // the way through the grid snaps that to a cell.
    const Vec2Int cell = _grid->WorldToCell(Unit().Object().WorldPosition() + Vec2{_isOpen ? Offset.X : 0, Offset.Y});
    _signals->Fire(ChangeCameraStateSignal().SetMoveToAndZoomToState(_grid->CellToWorld(cell), Zoom));
}

// ---- Mending

ItemPairs PointOfInterestingBehaviour::Price() const {
    const PointsOfInterestingItem* row = _balance->Find(UnitId());
    return RawDataConverter::ToStringIntPairs(row ? row->Receipt : "");
}

ItemPairs PointOfInterestingBehaviour::Reward() const {
    const PointsOfInterestingItem* row = _balance->Find(UnitId());
    return RawDataConverter::ToStringIntPairs(row ? row->Reward : "");
}

bool PointOfInterestingBehaviour::Mend(const Deed& mendLater) {
    const ItemPairs price = Price();
    // The empty price is ruled out before the till is asked, or a point without a price would be
    // mended for nothing.
    if (price.empty() || !_till->Take(price, MechanickTag, mendLater, {})) return false;

    // This behaviour goes with its unit.
    ItemPairs reward = Reward();
    // The mended thing travels as one more item of the reward: a unit "well" adds one
    // "well_decor". Its id is built from the unit's, so this has to happen before the unit is
    // deleted.
    reward.emplace_back(MendedId(), 1);
    SignalBus& signals = *_signals;
    _units->DeleteUnit(GetUnitIndex(), true);
    signals.Fire(
        RewardSignal(reward, MechanickTag).SetChest({}).SetOverrideWindowType(TypeOf<HideOtherWindowBehaviour>()));
    signals.FireGuarded(PutOnStockUnitSignal{});
    signals.Fire<CompletePointOfInterestingSignal>();
    return true;
}

}  // namespace Ombrel::Tuppet
