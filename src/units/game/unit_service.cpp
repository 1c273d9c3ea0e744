/*
 * Answers questions about units by joining three sources: the balance catalogue, the units that
 * stand on the map and the records in storage. FindPublicData gives null for an id the catalogue
 * lacks, and GetBasePublicData turns that null into a shared placeholder entry. The searches by
 * type are the general searches with a ready-made predicate. The methods change no model and keep
 * no result between calls, so an answer is only as fresh as the moment it was asked for.
 */
#include "units/game/unit_service.h"

#include "balance/game/units/units_public_model.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Tuppet {
namespace {

// One default entry with a single default row in Config, so that code which reads a row finds one
// instead of an empty list. It is built at the first call and lives until the program ends, which
// keeps the returned reference valid.
const UnitPublicScheme& EmptyEntry() {
    static const UnitPublicScheme empty = [] {
        UnitPublicScheme entry;
        entry.Config.emplace_back();
        return entry;
    }();
    return empty;
}

// The cast is unchecked: it relies on each controller carrying an entry of this game's own type.
PlacedUnit WithScheme(UnitController& unit) {
    return {&static_cast<const UnitPublicScheme&>(unit.UnitPublicData()), unit};
}

}  // namespace

// ---- The catalogue

const UnitPublicScheme* UnitService::FindPublicData(std::string_view unitId) const {
    return _catalogue->GetUnitPublicSchemeFromUnitId(unitId);
}

// A caller need not test for null, since an unknown id is logged and answered with the
// placeholder. One that has to know whether the id exists asks IsUnitExists first.
const UnitPublicScheme& UnitService::GetBasePublicData(std::string_view unitId) const {
    if (const UnitPublicScheme* entry = FindPublicData(unitId)) return *entry;
    Log::Error("Base publick data for unit '{0}' not found!", unitId);
    return EmptyEntry();
}

// The existence test has to come first, because GetUnitType throws for an unknown id.
bool UnitService::UnitExistInShop(std::string_view unitId) const {
    return IsUnitExists(unitId) && IsShopCategory(GetUnitType(unitId));
}

UnitType UnitService::GetUnitType(std::string_view unitId) const { return _catalogue->Content().At(unitId).Type; }

UnitService::Schemes UnitService::GetUnitsByType(UnitType type) const { return _catalogue->GetUnitsByType(type); }

UnitService::Schemes UnitService::GetAvailableUnitsByLevel(int level, bool includeBuilt) const {
    // A multimap keeps entries with equal keys in the order of insertion, so units that open at
    // the same level stay in the order of the catalogue.
    std::multimap<int, const UnitPublicScheme*> byLevel;
    for (const auto& [id, entry] : _catalogue->Content()) {
        const auto placed = std::ssize(_unitsPool->Instants(id));
        // The first row that passes decides, and its level becomes the sort key; a CountOnLevel of
        // 0 means no limit. Take rows (level 1, count 2) and (level 5, count 4) with two copies
        // standing: level 5 passes by the second row, level 3 by none. With includeBuilt, level 3
        // passes by the first.
        const auto row = std::ranges::find_if(entry.Config, [&](const UnitBalanceConfig& config) {
            const bool hasRoom = config.CountOnLevel == 0 || placed < config.CountOnLevel;
            return config.RequiredLevel <= level && (includeBuilt || hasRoom);
        });
        if (row != entry.Config.end()) byLevel.emplace(row->RequiredLevel, &entry);
    }

    Schemes available;
    for (const auto& [requiredLevel, entry] : byLevel) available.push_back(entry);
    return available;
}

bool UnitService::IsOpen(std::string_view unitId) const {
    if (_catalogue->GetUnitAvailabilityByLevel(unitId, _player->Level()).IsAvailable) return true;
    const auto own = _unitsModel->GetUnit(unitId);
    // A unit the player already has stays open below the required level, as long as its present
    // state does not carry UnlockOnLevel.
    return own && !GetBasePublicData(unitId).States.at(own->State).Behaviours.Contains("UnlockOnLevel");
}

// ---- On the map

std::vector<PlacedUnit> UnitService::GetAllCurrentUnitsInLocalExist() const {
    return GetAllCurrentUnitsInLocalExistBySeach([](const auto&) { return true; });
}

std::vector<PlacedUnit> UnitService::GetAllCurrentUnitsInLocalExistBySeach(
    FunctionRef<bool(const UnitPublicScheme&)> holds) const {
    std::vector<PlacedUnit> found;
    for (const auto& unit : GetAllInstants())
        if (PlacedUnit placed = WithScheme(*unit); holds(*placed.Scheme)) found.push_back(std::move(placed));
    return found;
}

std::vector<PlacedUnit> UnitService::GetAllCurrentUnitsInLocalExistByType(UnitType type) const {
    return GetAllCurrentUnitsInLocalExistBySeach([type](const auto& entry) { return entry.Type == type; });
}

PlacedUnit UnitService::GetBoundedUnitPublicAndControllerByIndex(int index) const {
    UnitController* unit = GetInstance(index);
    return unit ? WithScheme(*unit) : PlacedUnit();
}

int UnitService::GetCountAll(const std::string& unitId) const {
    return GetCountInStorage(unitId) + static_cast<int>(_unitsPool->Instants(unitId).size());
}

// ---- In storage

bool UnitService::ExistsInStorage(std::string_view unitId) const { return _storage->ExistsId(unitId); }

int UnitService::GetCountInStorage(std::string_view unitId) const { return _storage->GetCount(unitId); }

UnitService::Records UnitService::GetFromStorage(std::string_view unitId) const { return _storage->FindById(unitId); }

std::shared_ptr<UnitScheme> UnitService::GetFromStorage(int index) const { return _storage->Get(index); }

const UnitService::Records& UnitService::GetFromStorageAll() const { return _storage->GetAll(); }

UnitService::Records UnitService::GetStockableUnits() const {
    return GetFromStorageAll().Where([this](const UnitScheme& stored) {
        const UnitPublicScheme* entry = FindPublicData(stored.Id);
        return entry && entry->CanPutOnStock;
    });
}

UnitService::Records UnitService::GetUnitsInStockBySeach(FunctionRef<bool(const UnitScheme&)> holds) const {
    std::map<std::string_view, std::shared_ptr<UnitScheme>> firstOfEach;
    // try_emplace leaves an id that is already there alone, so the first matching record wins. The
    // keys are views of the record's own Id, and the shared pointer beside each key keeps that
    // record alive.
    for (const auto& stored : GetFromStorageAll())
        if (holds(*stored)) firstOfEach.try_emplace(stored->Id, stored);

    Records found;
    for (const auto& [id, stored] : firstOfEach) found.push_back(stored);
    return found;
}

UnitService::Records UnitService::GetUnitsInStockByType(UnitType type, std::optional<DecorType> decorType) const {
    return GetUnitsInStockBySeach([&](const UnitScheme& stored) {
        const UnitPublicScheme* entry = FindPublicData(stored.Id);
        // The null test comes first because a stored id may have left the balance. An absent
        // decorType switches the last test off.
        return entry && entry->Type == type && (!decorType || entry->DecorType == decorType);
    });
}

}  // namespace Ombrel::Tuppet
