/*
 * Turns a request such as "show this unit" or "show who makes this item" into a command that moves
 * the camera, taps a unit or opens the shop. Lookups collect the placed units that fit, let
 * `Prospects` pick the best, and wrap it in a camera command; when nothing fits, they mostly fall
 * back to a shop card or tips. Item requests first resolve the item to its producer, and from a
 * visit they wait until the home town is loaded. Some methods return null for "nothing found",
 * which their callers turn into a fallback.
 */
#include "buildings/game/finding/find_unit_service.h"

#include "balance/engine/missions/mission_public_scheme.h"
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/finding/search_commands.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/game/currency_name.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/engine/commands/click_command.h"
#include "flow/engine/commands/command_packs.h"
#include "flow/engine/commands/location_commands.h"
#include "map/engine/camera/camera_commands.h"
#include "state/engine/player/level_available.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "units/engine/crafts/base_craft_behaviours.h"
#include "units/engine/crafts/craft_window_params.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {
namespace {

using Command = IFindUnitService::Command;

constexpr float FlightSeconds = 0.4f;

Command CameraOn(const UnitController& unit) {
    return std::make_shared<MoveCameraToPositionCommand>(unit.CalculateUnitVisualCenter(), FlightSeconds, true);
}

// The two steps go into the ordinary pack, not the parallel one, so the flight is added first and
// the tap second.
Command CameraThenTap(const UnitController& unit) {
    const auto pack = std::make_shared<CommandPack>();
    pack->Add(CameraOn(unit)).Add<ClickIClickableCommand>(unit.StateMachine());
    return pack;
}

// Here the flight, the tap and the highlight run side by side. A null highlight is left out of the
// pack.
Command CameraAndTap(const UnitController& unit, Command highlight = nullptr) {
    const auto pack = std::make_shared<ParallelCommandPack>();
    pack->AddParallel(CameraOn(unit)).AddParallel<ClickIClickableCommand>(unit.StateMachine());
    if (highlight) pack->AddParallel(std::move(highlight));
    return pack;
}

Command ShopOn(const UnitPublicScheme& unit, bool isFocused = true) {
    return std::make_shared<ShowUnitOnShopCommand>(unit.Id(), unit.Type, isFocused);
}

/// Whether a mission that waits for this event counts what is done there.
bool IsPlaceOf(std::string_view event, const UnitController& unit) {
    using Events = BaseGameEvents;
    // The pointer that the lookup gives becomes the answer: a unit without the behaviour counts as
    // false. Events outside the three pairs match no unit, so a mission waiting for one finds no
    // place.
    if (event == Events::FieldPlant || event == Events::FieldGathered) return unit.GetBehaviourByInterface<IGrower>();
    if (event == Events::FeedAnimal || event == Events::FeedComplete)
        return unit.GetBehaviourByInterface<IUnitFeederBehaviour>();
    if (event == Events::CraftStarted || event == Events::CraftCompleted)
        return unit.GetBehaviourByInterface<IUnitCraftBehaviour>();
    return false;
}

/// Rather than what is taken at its end.
bool CountsBeginnings(std::string_view event) {
    using Events = BaseGameEvents;
    // The answer becomes `IsToBegin` of the errand, which makes a place with free room more useful
    // than one with finished goods.
    return event == Events::FieldPlant || event == Events::FeedAnimal || event == Events::CraftStarted;
}

}  // namespace

// ---- A unit by its id

UnitList FindUnitService::Placed(const std::string& unitId) const {
    // An empty id is only logged; the lookup still runs with it.
    if (unitId.empty()) Log::Warning("Unit id to find is null");
    return _units->GetInstants(unitId);
}

// A stored unit leads to its shop card even if the shop no longer offers it. Tips are shown when
// it is neither stored nor on offer.
Command FindUnitService::ShopOrTips(const std::string& unitId) const {
    const bool isStored = _units->IsUnitExists(unitId) && _units->ExistsInStorage(unitId);
    if (isStored || _units->UnitExistInShop(unitId)) return ShopOn(_shop->GetShopData(unitId));
    return std::make_shared<ShowUnitTipsCommand>();
}

Command FindUnitService::GetFindFirstUnitByIdCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    // Houses go to the shop even when some already stand, because this branch tests the type as
    // well as the empty list.
    if (placed.empty() || _units->GetUnitType(unitId) == UnitType::Living) return ShopOrTips(unitId);
    return CameraOn(_prospects.BestOf(placed));
}

Command FindUnitService::GetUnitToUseCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    // Unlike the plain search above, this one ends in a tap, and its fallback looks for a building
    // site before it turns to the shop.
    if (placed.empty() || _units->GetUnitType(unitId) == UnitType::Living) return GetUnitFromStorageByIdCommand(unitId);
    return CameraThenTap(_prospects.BestOf(placed));
}

Command FindUnitService::FindWorkFor(const MissionPublicScheme& mission) {
    UnitList places;
    for (const PlacedUnit& placed : _units->GetAllCurrentUnitsInLocalExist()) {
        const UnitController& unit = *placed.Controller;
        if (IsPlaceOf(mission.EventName, unit) &&
            mission.IsSatisfyingFilter({{EventParams::CraftPower, unit.Data.Id}, {EventParams::Type, unit.Type()}}))
            places.push_back(placed.Controller);
    }
    // Picking the best needs at least one unit, so an empty list has to leave here.
    if (places.empty()) return nullptr;
    return CameraThenTap(_prospects.BestOf(places, {.IsToBegin = CountsBeginnings(mission.EventName)}));
}

// An unfinished site of this unit comes first, then a stored or buyable one, and a standing one
// last.
Command FindUnitService::GetUnitFromStorageByIdCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    if (const UnitController* site = FirstSite(placed)) return CameraThenTap(*site);

    const bool canBeHad =
        _units->ExistsInStorage(unitId) || (_units->UnitExistInShop(unitId) && _shop->CanBuyUnit(unitId, true));
    // The front is read only when something is placed. With nothing placed and nothing to be had,
    // the player still gets a card or tips.
    return canBeHad || placed.empty() ? ShopOrTips(unitId) : CameraThenTap(*placed.front());
}

Command FindUnitService::GetFindNearestUnitByIdCommand(const std::string& unitId, Vec2 worldPosition) {
    const UnitList placed = Placed(unitId);
    if (placed.empty()) return ShopOrTips(unitId);
    const auto distance = [&](const auto& unit) {
        return (unit->GetUnitBaseCenterPosition() - worldPosition).Length();
    };
    // Of two units at equal distance, the earlier in the list wins.
    return CameraOn(**std::ranges::min_element(placed, {}, distance));
}

// ---- A unit of a category

FindUnitService::Schemes FindUnitService::ByRequiredLevel(Schemes units) const {
    // The sort is stable, so units of the same required level keep the order in which they came.
    std::ranges::stable_sort(units, {}, [this](const auto* unit) { return _shop->GetRequiredLevel(unit->Id()); });
    return units;
}

FindUnitService::Schemes FindUnitService::Available(const std::string& typeName, int playerLevel) const {
    Schemes units = _units->GetAvailableUnitsByLevel(playerLevel, false);
    std::erase_if(units, [&](const auto* unit) { return unit->RawType != typeName; });
    return ByRequiredLevel(std::move(units));
}

// Tries ever weaker choices and returns at the first that fits, so the order of the steps is the
// rule. Available units are walked from the highest required level down: with levels 2, 5 and 9,
// the unit of level 9 is tried first. The check that includes the cost comes before the one
// without it, so a unit the player can pay for now beats a higher one that is merely allowed.
Command FindUnitService::FindLastUnitInShopByType(const std::string& typeName, int playerLevel, bool isFocused) {
    Schemes units = Available(typeName, playerLevel);
    std::ranges::reverse(units);
    const auto isStored = [this](const auto* unit) { return _units->ExistsInStorage(unit->Id()); };
    // This iterator points into `units`, so the list must not be changed before its last use
    // below.
    const auto stored = std::ranges::find_if(units, isStored);
    // Who needs one has it at once, and for nothing.
    if (isFocused && stored != units.end()) return ShopOn(**stored, true);
    for (const auto* unit : units)
        if (_shop->CanBuyUnitIncludeCost(unit->Id())) return ShopOn(*unit, isFocused);
    for (const auto* unit : units)
        if (_shop->CanBuyUnit(unit->Id(), true)) return ShopOn(*unit, isFocused);
    if (stored != units.end()) return ShopOn(**stored, false);
    // Its card says what it lacks, such as room for its citizens.
    if (!units.empty()) return ShopOn(*units.front(), isFocused);

    const auto type = ParseEnum<UnitType>(typeName);
    // Nothing is available at this level, so the search widens to the whole type. A name that
    // matches no type gives an empty list and ends at the warning.
    units = type ? ByRequiredLevel(_units->GetUnitsByType(*type)) : Schemes();
    // The list ascends by level, so the first hit is the next unlock: for a player of level 6 and
    // units of levels 3, 6, 8 and 12 it is the one of level 8.
    const auto next = std::ranges::find_if(
        units, [&](const auto* unit) { return _shop->GetRequiredLevel(unit->Id()) > playerLevel; });
    if (next != units.end()) return ShopOn(**next, isFocused);
    // All of them stand, and each card says so.
    if (!units.empty()) return ShopOn(*units.front(), false);

    Log::Warning("Can't find models by unit type {0}", typeName);
    const auto listed = _shop->GetUnitsByType(typeName);
    return std::make_shared<ShowUnitOnShopCommand>(listed.empty() ? "" : listed.front()->Id(), UnitType::Living,
                                                   isFocused);
}

// New units are tried from the lowest required level up, the reverse of the fallback, which starts
// at the highest.
Command FindUnitService::FindNewUnitInShop(const std::string& typeName, int playerLevel, bool isFocused) {
    for (const auto* unit : Available(typeName, playerLevel))
        if (_alerts->HasAlert(NewUnitAlertTags(*unit))) return ShopOn(*unit, isFocused);
    return FindLastUnitInShopByType(typeName, playerLevel, isFocused);
}

Command FindUnitService::FindFocusUnitForShop(const std::string& typeName, int playerLevel) {
    return FindNewUnitInShop(typeName, playerLevel, true);
}

Command FindUnitService::FindNotFocusUnitForShop(const std::string& typeName, int playerLevel) {
    return FindNewUnitInShop(typeName, playerLevel, false);
}

Command FindUnitService::FindNotCompletedUnitOnMap(UnitType type) {
    UnitList units;
    for (const PlacedUnit& placed : _units->GetAllCurrentUnitsInLocalExistByType(type))
        units.push_back(placed.Controller);
    const UnitController* site = FirstSite(std::move(units));
    // Null tells the caller that nothing of this type is being built; the search for citizens then
    // goes on to the shop.
    return site ? CameraAndTap(*site) : nullptr;
}

// The list is a copy, so it can be filtered freely. The result points at the unit's controller,
// not into the list, and so stays good after the copy is gone, for as long as the unit lives.
const UnitController* FindUnitService::FirstSite(UnitList units) const {
    std::erase_if(units, [](const Ref<UnitController>& unit) { return !unit->IsInBuilding(); });
    return units.empty() ? nullptr : &_prospects.BestOf(units);
}

// ---- The maker of an item

std::string FindUnitService::GetUnitIdByProductId(const std::string& itemId) const {
    // Citizens are answered with the first house type. Without any house type the item sheet is
    // asked, as for other items.
    if (itemId == CurrencyName::Citizens) {
        if (const Schemes houses = _units->GetUnitsByType(UnitType::Living); !houses.empty())
            return houses.front()->Id();
    }
    return _items->GetItemSheme(itemId).Config.Power;
}

// A host's workshops and fields are of no use to the visitor.
Command FindUnitService::GetFindUnitForCraft(const std::string& itemId) {
    return _locations->Mode() == LocationMode::Home ? FindProducer(itemId) : LoadMainLocationAndFind(itemId);
}

// Gives a command in every case, never null, so the homecoming handler can register the result
// without a test.
Command FindUnitService::FindProducer(const std::string& itemId) {
    if (itemId.empty()) Log::Warning("Item id to find is null");
    if (itemId == CurrencyName::Citizens) {
        const Command site = FindNotCompletedUnitOnMap(UnitType::Living);
        return site ? site : FindLastUnitInShopByType("Living", _player->Level(), true);
    }
    const std::string producerId = GetUnitIdByProductId(itemId);
    const UnitList producers = _units->GetInstants(producerId);
    if (producers.empty()) return ShopOrTips(producerId);
    const Command found = FindAmong(producers, itemId);
    // The producers stand, but none fits the item's type. The best of them is shown without a
    // highlight.
    return found ? found : CameraAndTap(_prospects.BestOf(producers));
}

Command FindUnitService::FindAmong(const UnitList& producers, const std::string& itemId) {
    using enum ItemType;
    switch (_items->GetItemSheme(itemId).Type) {
        case Feed:
        case Craft:
        case Yard:
        case Resources: return FindMaker(producers, itemId);
        case Plant: return FindField(producers, itemId);
        default: return nullptr;
    }
}

// A beam is a craft, but its sawmill is fed like a farm. So the maker is asked, not the good.
Command FindUnitService::FindMaker(const UnitList& producers, const std::string& itemId) const {
    // The producers are copied because the caller still needs the full list if no maker is left.
    UnitList makers = producers;
    std::erase_if(makers, [](const Ref<UnitController>& unit) {
        return !unit->GetBehaviourByInterface<IUnitCraftBehaviour>() &&
               !unit->GetBehaviourByInterface<IUnitFeederBehaviour>();
    });
    if (makers.empty()) return nullptr;
    // The window open at this moment goes along with the highlight, so it must be read now, before
    // the tap runs.
    auto* open = dynamic_cast<IWindowController*>(_windows->GetOpenWindow<ICraftUnitWindow>());
    return CameraAndTap(_prospects.BestOf(makers, {itemId}),
                        std::make_shared<HighlightFoundProductItemCommand<ICraftUnitWindow>>(itemId, open));
}

Command FindUnitService::FindField(const UnitList& producers, const std::string& cropId) {
    UnitList fields = producers;
    std::erase_if(fields, [](const Ref<UnitController>& unit) { return !unit->GetBehaviourByInterface<IGrower>(); });
    if (fields.empty()) return nullptr;

    const Errand errand{cropId};
    UnitController& best = _prospects.BestOf(fields, errand);
    const UnitData& first = producers.front()->Data;
    // Another field is suggested only if the best one is busy with another crop and the shop
    // allows more. With 4 fields and a limit of 6 the player is sent to the shop; with 6 of 6 the
    // camera goes to the best field after all.
    if (_prospects.Of(best, errand) == Prospect::OtherCrop &&
        std::ssize(fields) < _shop->GetUnitMaxCount(first.Id, first.Instance))
        return FindLastUnitInShopByType("Farming", 1, true);
    return CameraAndTap(best, std::make_shared<HighlightFoundProductItemCommand<IGrowableUnitWindow>>(cropId));
}

// The producers can only be looked up once the home town stands.
Command FindUnitService::LoadMainLocationAndFind(const std::string& itemId) {
    // The one member holds the subscription, so a second request before the homecoming replaces
    // the first.
    _homecoming = _signals->On<WindowClosedSignal>([this, itemId](const WindowClosedSignal& closed) {
        // Other windows may close in the meantime; they are ignored and the wait goes on.
        if (closed.WindowName != CloudsCurtainParams::WindowName) return;
        _signals->Fire(RegisterCommandSignal{FindProducer(itemId)});
        // The wait ends after one homecoming. This comes last because the captured item id is
        // still needed in the line above.
        _homecoming.Reset();
    });
    return std::make_shared<LoadMainLocationCommand>();
}

}  // namespace Ombrel::Tuppet
