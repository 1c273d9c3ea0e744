/*
 * Tells the tutorial's scripts how the town stands, so that they can fork. `CheckTownCommand`
 * tests the conditions its settings name and turns the result into a success or fail exit; a
 * condition that isn't named holds. Questions about units go through `UnitsThatAre`, which keeps
 * the units that answer to a word such as "idle" or "ready", and `WorkOf` translates the different
 * kinds of building into those words. `CameraMoveToSiteCommand` forks on whether the player can
 * buy a unit, before the camera moves.
 */
#include "tutorial_steps/game/town_checks.h"

#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/houses/house_behaviours.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "economy/game/citizens/citizens_manager.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/grid_model.h"
#include "state/game/events/renovation_events_model.h"
#include "tutorial_steps/engine/camera_steps.h"
#include "units/engine/construction/base_build_unit_behaviour.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// A farm can be in several of these at once, since each of its animals has a state of its own.
struct Work {
    bool IsIdle = false;
    bool IsWorking = false;
    bool IsReady = false;
};

// The first behaviour found decides, in the order field, farm, workshop, depot. A unit with none
// of them is neither idle, working nor ready.
Work WorkOf(const UnitController& unit) {
    if (const auto* field = unit.GetBehaviourByInterface<IGrower>()) {
        using enum IGrower::State;
        return {field->GetState() == Free, field->GetState() == Growing, field->GetState() == Growed};
    }
    if (const auto* farm = unit.GetBehaviourByInterface<BaseFeedUnitBehaviour>()) {
        // One slot in a state is enough. A farm with an empty, a busy and a finished slot is idle,
        // working and ready at once.
        const auto has = [farm](SlotState state) { return !farm->SlotsIn(state).empty(); };
        return {has(SlotState::Empty), has(SlotState::Crafting), has(SlotState::Finished)};
    }
    if (const auto* workshop = unit.GetBehaviourByInterface<BaseCraftWithStorageUnitBehaviour>()) {
        // Goods that wait in the storage keep a workshop from being idle. One that goes on working
        // beside them is both working and ready.
        const bool hasGoods = workshop->Data().Storage != CraftStorage{};
        return {!workshop->AtWork() && !hasGoods, workshop->AtWork(), hasGoods};
    }
    if (const auto* depot = unit.GetBehaviourByInterface<DeliveryUnitBehaviour>()) {
        const auto& trucks = depot->DeliveryActorParams();
        // Only the first truck is looked at, and a depot can only be idle. Without trucks it isn't
        // even that.
        return {!trucks.empty() && trucks.front().IsUnloaded()};
    }
    return {};
}

bool Is(std::string_view word, const UnitController& unit) {
    if (word == "placed") return true;
    if (word == "idle") return WorkOf(unit).IsIdle;
    if (word == "working") return WorkOf(unit).IsWorking;
    if (word == "ready") return WorkOf(unit).IsReady;
    if (word == "boxed") {
        auto* site = unit.GetBehaviourByInterface<BaseBuildUnitBehaviour>();
        return site && !site->Timer().IsPlaying();
    }
    if (word == "unfinished") return unit.IsInBuilding();
    if (word == "asking") {
        const auto* house = unit.GetBehaviourByInterface<CitizenOrderUnitBehaviour>();
        return house && house->AsksForGoods();
    }
    // A misspelt word is found out only if there is a unit to ask: `UnitsThatAre` returns an empty
    // list for a town without such units.
    throw std::runtime_error(Format("A unit can't be \"{0}\"", word));
}

/// A fork: the fail exit is taken unless all that its settings name holds.
class CheckTownCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const auto holds = [this] {
            return HasLevel() && HasMaterials() && HasUnits() && HasLand() && HasFinishedQuest() && HasCitizens() &&
                   HasRenovated() && IsInTown();
        };
        // Without a `timeout` the town is judged as it is now. With one, the step waits for the
        // conditions to come true, and the exit depends on asking them once more.
        if (!holds() && Setting("timeout")) co_await Until(holds, Required<double>("timeout"));
        co_return holds() ? SuccessExit() : FailExit();
    }

    bool IsInTown() const {
        // The setting works both ways: true holds only in `Friend` mode, false only outside it.
        return !Setting("visiting") || Required<bool>("visiting") == (_locations->Mode() == LocationMode::Friend);
    }

    bool HasLevel() const { return _player->Level() >= Optional("level", 0); }

    bool HasMaterials() const {
        const auto isInStock = [this](const auto& item) { return _stock->HasItem(item.first, item.second); };
        return std::ranges::all_of(Optional("materials", OrderedMap<std::string, int>()), isInStock);
    }

    bool HasUnits() const {
        // Any of the three settings turns the check on, and then `unitId` is required. With
        // `unitId` alone, one unit that is placed is enough.
        if (!Setting("unitId") && !Setting("is") && !Setting("count")) return true;
        const auto units = UnitsThatAre(TextSetting("is").value_or("placed"), RequiredText("unitId"));
        return std::ssize(units) >= Optional("count", 1);
    }

    // Land that is being cleared is a unit until it is open.
    bool HasLand() const {
        if (!Setting("boughtZones")) return true;
        // Zones open from the start don't count as bought. With 6 open, 4 of them by default, and
        // 1 being cleared, the sum is 3, so `boughtZones` of 3 holds.
        const auto opened = std::ssize(_grid->OpenedGameZones()) - _grid->Grid().DefaultZonesCount();
        return opened + std::ssize(UnitsThatAre("placed", "zone")) >= Required<int>("boughtZones");
    }

    bool HasFinishedQuest() const {
        if (!Setting("finishedQuest")) return true;
        const QuestScheme* quest = _quests->Quests().Find(Required<int>("finishedQuest"));
        // The quest has to be still open with all of it done. One that isn't found, or has left
        // that state, doesn't hold.
        return quest && quest->State == QuestState::OPENED && quest->AllDone();
    }

    bool HasCitizens() const {
        const auto unitId = TextSetting("enoughCitizensFor");
        return !unitId || _citizens->Citizens() >= _shop->GetUnitRequireCitizens(*unitId, 1);
    }

    bool HasRenovated() const {
        if (!Setting("renovatedSteps")) return true;
        return std::ranges::any_of(_renovations->Events(), [this](const auto& run) {
            const auto& [id, record] = run;
            // The number must match exactly: a setting of 2 holds after two steps and no longer
            // after three. Events that aren't activated, or are completed, are passed over.
            return record->Activated && !_renovations->IsCompleted({id, record->EventId}) &&
                   _renovations->CompletedSteps({id, record->EventId}) == Required<int>("renovatedSteps");
        });
    }

    Inject<BasePlayerModel> _player;
    Inject<IStockModel> _stock;
    Inject<TilemapGridService> _grid;
    Inject<QuestsModel> _quests;
    Inject<CitizensManager> _citizens;
    Inject<ShopUnitService> _shop;
    Inject<RenovationEventsModel> _renovations;
    Inject<LocationManager> _locations;
};
REGISTER_TYPE(ICommand, CheckTownCommand, "CheckTownCommand")

/// A fork before the shop is shown. In a sound balance the player can buy what a lesson is about.
class CameraMoveToSiteCommand : public CameraMoveToPositionCommand {
    Task<int> RunAsync() override {
        const std::string unitId = RequiredText("unitId");
        // Asked before the camera moves, so on the fail exit the view stays where it was.
        // Otherwise the exit is that of the camera step.
        if (_shop->CanBuyUnitIncludeCost(unitId)) co_return co_await CameraMoveToPositionCommand::RunAsync();
        Log::Warning("A lesson goes on without {0}, which the player can't buy", unitId);
        co_return FailExit();
    }

    Inject<ShopUnitService> _shop;
};
REGISTER_TYPE(ICommand, CameraMoveToSiteCommand, "CameraMoveToSiteCommand")

}  // namespace

std::vector<UnitController*> UnitsThatAre(std::string_view word, const std::string& unitId) {
    std::vector<UnitController*> units;
    for (const auto& unit : Inject<UnitsManager>()->GetAllUnits(unitId))
        if (Is(word, *unit)) units.push_back(unit.Get());
    // Sorted by index, so the result doesn't depend on the order in which the manager lists its
    // units.
    std::ranges::sort(units, {}, &UnitController::Index);
    return units;
}

}  // namespace Ombrel::Tuppet
