#include "buildings/game/finding/find_unit_service.h"

#include "balance/game/items/i_item_provider.h"
#include "buildings/game/finding/search_commands.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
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

Command CameraThenTap(const UnitController& unit) {
    const auto pack = std::make_shared<CommandPack>();
    pack->Add(CameraOn(unit)).Add<ClickIClickableCommand>(unit.StateMachine());
    return pack;
}

Command CameraAndTap(const UnitController& unit, Command highlight = nullptr) {
    const auto pack = std::make_shared<ParallelCommandPack>();
    pack->AddParallel(CameraOn(unit)).AddParallel<ClickIClickableCommand>(unit.StateMachine());
    if (highlight) pack->AddParallel(std::move(highlight));
    return pack;
}

Command ShopOn(const UnitPublicScheme& unit, bool isFocused = true) {
    return std::make_shared<ShowUnitOnShopCommand>(unit.Id(), unit.Type, isFocused);
}

UnitController* FirstOf(const UnitList& units, FunctionRef<bool(const UnitController&)> holds) {
    const auto found = std::ranges::find_if(units, [&](const auto& unit) { return holds(*unit); });
    return found != units.end() ? found->Get() : nullptr;
}

/// What the player finds there, the best first.
enum class Prospect { GoodsToTake, RoomForMore, AllAtWork, BuildingSite };

Prospect ProspectOf(const UnitController& unit) {
    using enum Prospect;
    if (unit.IsInBuilding()) return BuildingSite;
    if (const auto* field = unit.GetBehaviourByInterface<IGrower>()) {
        if (field->GetState() == IGrower::State::Growed) return GoodsToTake;
        return field->GetState() == IGrower::State::Free ? RoomForMore : AllAtWork;
    }
    if (const auto* farm = unit.GetBehaviourByInterface<IUnitFeederBehaviour>()) {
        if (std::ranges::count(farm->SlotStates(), SlotState::Finished) > 0) return GoodsToTake;
        return farm->AtWork() ? AllAtWork : RoomForMore;
    }
    const auto* workshop = unit.GetBehaviourByInterface<IUnitCraftBehaviour>();
    return workshop && workshop->AtWork() ? AllAtWork : RoomForMore;
}

/// The first of those that promise most. There has to be one.
UnitController& BestOf(const UnitList& units) {
    return **std::ranges::min_element(units, {}, [](const auto& unit) { return ProspectOf(*unit); });
}

}  // namespace

// ---- A unit by its id

UnitList FindUnitService::Placed(const std::string& unitId) const {
    if (unitId.empty()) Log::Warning("Unit id to find is null");
    return _units->GetInstants(unitId);
}

Command FindUnitService::ShopOrTips(const std::string& unitId) const {
    const bool isStored = _units->IsUnitExists(unitId) && _units->ExistsInStorage(unitId);
    if (isStored || _units->UnitExistInShop(unitId)) return ShopOn(_shop->GetShopData(unitId));
    return std::make_shared<ShowUnitTipsCommand>();
}

Command FindUnitService::GetFindFirstUnitByIdCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    if (placed.empty() || _units->GetUnitType(unitId) == UnitType::Living) return ShopOrTips(unitId);
    return CameraOn(BestOf(placed));
}

Command FindUnitService::GetUnitToUseCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    if (placed.empty() || _units->GetUnitType(unitId) == UnitType::Living) return GetUnitFromStorageByIdCommand(unitId);
    return CameraThenTap(BestOf(placed));
}

Command FindUnitService::GetUnitFromStorageByIdCommand(const std::string& unitId) {
    const UnitList placed = Placed(unitId);
    if (const auto* site = FirstOf(placed, [](const auto& unit) { return unit.IsInBuilding(); }))
        return CameraThenTap(*site);

    const bool canBeHad =
        _units->ExistsInStorage(unitId) || (_units->UnitExistInShop(unitId) && _shop->CanBuyUnit(unitId, true));
    return canBeHad || placed.empty() ? ShopOrTips(unitId) : CameraThenTap(*placed.front());
}

Command FindUnitService::GetFindNearestUnitByIdCommand(const std::string& unitId, Vec2 worldPosition) {
    const UnitList placed = Placed(unitId);
    if (placed.empty()) return ShopOrTips(unitId);
    const auto distance = [&](const auto& unit) {
        return (unit->GetUnitBaseCenterPosition() - worldPosition).Length();
    };
    return CameraOn(**std::ranges::min_element(placed, {}, distance));
}

// ---- A unit of a category

FindUnitService::Schemes FindUnitService::ByRequiredLevel(Schemes units) const {
    std::ranges::stable_sort(units, {}, [this](const auto* unit) { return _shop->GetRequiredLevel(unit->Id()); });
    return units;
}

FindUnitService::Schemes FindUnitService::Available(const std::string& typeName, int playerLevel) const {
    Schemes units = _units->GetAvailableUnitsByLevel(playerLevel, false);
    std::erase_if(units, [&](const auto* unit) { return unit->RawType != typeName; });
    return ByRequiredLevel(std::move(units));
}

Command FindUnitService::FindLastUnitInShopByType(const std::string& typeName, int playerLevel, bool isFocused) {
    Schemes units = Available(typeName, playerLevel);
    std::ranges::reverse(units);
    for (const auto* unit : units)
        if (_shop->CanBuyUnitIncludeCost(unit->Id())) return ShopOn(*unit, isFocused);
    for (const auto* unit : units)
        if (_shop->CanBuyUnit(unit->Id(), true)) return ShopOn(*unit, isFocused);
    for (const auto* unit : units)
        if (_units->ExistsInStorage(unit->Id())) return ShopOn(*unit, isFocused);
    // Its card says what it lacks, such as room for its citizens.
    if (!units.empty()) return ShopOn(*units.front(), isFocused);

    const auto type = ParseEnum<UnitType>(typeName);
    units = type ? ByRequiredLevel(_units->GetUnitsByType(*type)) : Schemes();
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
    for (const PlacedUnit& placed : _units->GetAllCurrentUnitsInLocalExistByType(type))
        if (placed.Controller->IsInBuilding()) return CameraAndTap(*placed.Controller);
    return nullptr;
}

// ---- The maker of an item

std::string FindUnitService::GetUnitIdByProductId(const std::string& itemId) const {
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
    return found ? found : CameraAndTap(*producers.front());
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
    UnitList makers = producers;
    std::erase_if(makers, [](const Ref<UnitController>& unit) {
        return !unit->GetBehaviourByInterface<IUnitCraftBehaviour>() &&
               !unit->GetBehaviourByInterface<IUnitFeederBehaviour>();
    });
    if (makers.empty()) return nullptr;
    auto* open = dynamic_cast<IWindowController*>(_windows->GetOpenWindow<ICraftUnitWindow>());
    return CameraAndTap(BestOf(makers),
                        std::make_shared<HighlightFoundProductItemCommand<ICraftUnitWindow>>(itemId, open));
}

Command FindUnitService::FindField(const UnitList& producers, const std::string& cropId) {
    using enum IGrower::State;
    UnitList fields = producers;
    std::erase_if(fields, [](const Ref<UnitController>& unit) { return !unit->GetBehaviourByInterface<IGrower>(); });
    if (fields.empty()) return nullptr;

    for (const IGrower::State wanted : {Growed, Growing, Free}) {
        const auto* field = FirstOf(fields, [&](const UnitController& unit) {
            const IGrower& grower = *unit.GetBehaviourByInterface<IGrower>();
            return grower.GetState() == wanted && (wanted == Free || grower.GetMaterialId() == cropId);
        });
        if (field)
            return CameraAndTap(*field,
                                std::make_shared<HighlightFoundProductItemCommand<IGrowableUnitWindow>>(cropId));
    }

    const UnitData& first = producers.front()->Data;
    if (std::ssize(fields) < _shop->GetUnitMaxCount(first.Id, first.Instance))
        return FindLastUnitInShopByType("Farming", 1, true);
    return CameraAndTap(*fields.front());
}

// The producers can only be looked up once the home town stands.
Command FindUnitService::LoadMainLocationAndFind(const std::string& itemId) {
    _homecoming = _signals->On<WindowClosedSignal>([this, itemId](const WindowClosedSignal& closed) {
        if (closed.WindowName != CloudsCurtainParams::WindowName) return;
        _signals->Fire(RegisterCommandSignal{FindProducer(itemId)});
        _homecoming.Reset();
    });
    return std::make_shared<LoadMainLocationCommand>();
}

}  // namespace Ombrel::Tuppet
