/*
 * Turns a mission into a command or a click that shows the player where to go. LeadTo picks the
 * way from the event and the first target, and the special cases come before the general search by
 * collection. The helpers for land and citizens choose one place, move the camera there and click
 * it, or explain with a text that there is none. The commands go out through the signal bus, and
 * nothing is remembered between calls.
 */
#include "features/quests/game/quests/mission_help.h"

#include "balance/engine/missions/mission_public_scheme.h"
#include "buildings/game/finding/search_commands.h"
#include "buildings/game/houses/house_behaviours.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "events/engine/event_manager.h"
#include "events/engine/i_event_observer.h"
#include "events/game/event_observer_roles.h"
#include "map/engine/camera/camera_commands.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/grid_model.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/units_manager.h"
#include "units/game/zones/game_zones_worker.h"

namespace Ombrel::Tuppet {

namespace {

constexpr float FlightSeconds = 0.4f;

/// Any other mission about a unit asks for what is done there.
bool AsksForUnit(const MissionPublicScheme& mission) {
    constexpr std::string_view Events[] = {BaseGameEvents::UnitBought, HalvynGameEvents::UnitBuildTimeComplete,
                                           BaseGameEvents::UnitBuilt};
    // For these three events the unit itself is wanted, so LeadTo looks in the storage; for others
    // it looks for work to do.
    return std::ranges::count(Events, mission.EventName) > 0;
}

}  // namespace

bool MissionHelp::IsAboutNewLand(const MissionPublicScheme& mission) {
    return !mission.Target.empty() && mission.Target.front().Item == "zone_open";
}

void MissionHelp::LeadTo(const MissionPublicScheme& mission) const {
    if (mission.Target.empty()) return;
    // Tested before the collection, because "zone_open" would otherwise be searched for like an
    // ordinary target. The citizen order below is told by its event, whatever its target names.
    if (IsAboutNewLand(mission)) return LeadToNewLand();
    if (mission.EventName == BaseGameEvents::CitizenOrderSell) return LeadToCitizen();

    const auto& [collection, item] = mission.Target.front();
    if (collection == "units") {
        auto way =
            AsksForUnit(mission) ? _findUnit->GetUnitFromStorageByIdCommand(item) : _findUnit->FindWorkFor(mission);
        // Either search may come back with nothing; the unit that the target names is then shown
        // for use.
        if (!way) way = _findUnit->GetUnitToUseCommand(item);
        return _signals->Fire(RegisterCommandSignal{std::move(way)});
    }
    if (collection != "items") throw std::out_of_range(Format("No help leads to the collection \"{0}\"", collection));
    // The points are listed under "items" too, so they must be caught before the search for a
    // building that crafts them.
    if (item == CurrencyName::RenovationPoints) return LeadToRenovation();
    _signals->Fire(RegisterCommandSignal{_findUnit->GetFindUnitForCraft(item)});
}

// A zone in progress comes first: the player is led to its unit and not to another piece of land.
void MissionHelp::LeadToNewLand() const {
    // Land counts once it is cleared.
    if (!_zones->ZoneInProgress().empty())
        return _signals->Fire(
            RegisterCommandSignal{_findUnit->GetUnitToUseCommand(GameZonesWorker::ZONE_OPEN_UNIT_ID)});

    std::vector<FenceCellVO> fences = _fences->Fences();
    // Fences around cells that are already open are no longer for sale. The list left over may be
    // empty, which has to be ruled out before front() is read below.
    std::erase_if(fences, [this](const FenceCellVO& fence) { return _grid->Grid().IsOpened(fence.CellIndex); });
    if (fences.empty()) return Explain("smpl_msg:no_land_left");
    // A fence whose object state is set is preferred; if none has one, the first fence left will
    // do.
    const auto withSign = std::ranges::find_if(fences, [](auto& fence) { return fence.Cell->FenceObjectState(); });
    const auto [zone, cell] = withSign == fences.end() ? fences.front() : *withSign;

    const Vec2 sign = cell->SaleBannerRenderer().WorldBounds().Centre();
    _signals->Fire(RegisterCommandSignal{std::make_shared<MoveCameraToPositionCommand>(sign, FlightSeconds, true)});
    // The zone gets the same point the camera flies to, as if the player had clicked the banner.
    _zones->OnZoneClick(zone, sign);
}

void MissionHelp::LeadToCitizen() const {
    auto houses = _units->GetBehaviourInstancesByInterface<CitizenOrderUnitBehaviour>();
    std::erase_if(houses, [](const auto* house) { return !house->AsksForGoods(); });
    if (houses.empty()) return Explain("citizenorderwindow:nobody_asks");

    // False sorts below true, so a house that can be served wins, and the first one among equals.
    // For false, true, true it is the second house. The list must not be empty here, as the result
    // is dereferenced.
    auto* house = *std::ranges::max_element(houses, {}, &CitizenOrderUnitBehaviour::CanBeServed);
    const Vec2 place = house->Unit().CalculateUnitVisualCenter();
    _signals->Fire(RegisterCommandSignal{std::make_shared<MoveCameraToPositionCommand>(place, FlightSeconds, true)});
    house->OnClick();
}

void MissionHelp::LeadToRenovation() const {
    IEventObserver* observer = _events->GetWorkerByType("renovationevents");
    if (!observer) return;
    // The window with the mission would cover what is shown.
    _signals->Fire<CloseAllWindowsSignal>();
    // Only a single running event can be opened directly; with none or several the list is shown.
    // The windows are closed before this, or the new one would go with them. The cast throws
    // std::bad_cast if the observer has another type.
    if (observer->GetRunnedEvents().size() != 1)
        return dynamic_cast<IRenovationEventObserver&>(*observer).OpenListWindow();
    observer->OpenWindow(observer->GetRunnedEvents().front());
}

void MissionHelp::Explain(std::string key) const {
    _signals->Fire(RegisterCommandSignal{std::make_shared<ShowUnitTipsCommand>(std::move(key))});
}

}  // namespace Ombrel::Tuppet
