/*
 * Keeps the register of one edit: which stored units are lent out as copies, which units are off
 * the map and which indices were moved. Begin fills it, the Register methods follow the player,
 * and accepting or discarding reads it and then empties it through Forget. Accepting writes to the
 * storage and the units' records; discarding puts the map back instead.
 */
#include "features/town_editing/game/storage/units_changes_controller.h"

#include "economy/game/citizens/citizens_manager.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/units_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

std::vector<UnitRecord> UnitsChangesController::Begin() {
    Forget();
    _isUnderWay = true;

    std::set<std::pair<std::string, int>> seen;
    std::set<int> indices;
    for (const UnitRecord& stored : _stock->GetAll()) {
        // What is skipped here never enters _originals, so RewriteStock leaves it in the storage.
        if (!_unitService->IsUnitExists(stored->Id) || _unitService->GetUnitType(stored->Id) == UnitType::Skin)
            continue;
        // Noted before the check for twins: of a unit stored twice, RewriteStock then removes both
        // records, though only one copy is made.
        _originals.insert(stored);
        // The same id and index twice is one unit that was stored twice. Any other clash is only one of numbers.
        if (!seen.emplace(stored->Id, stored->Index).second) continue;

        const auto copy = std::make_shared<UnitScheme>(*stored);
        copy->Deleted = false;
        // Two different ids stored under index 7 are two units, so the second copy gets a new
        // index.
        if (!indices.insert(copy->Index).second) copy->Index = _units->UnitsModel().GetNewIndex();
        _units->UnitsModel().MakeIndexUnique(*copy);
        _oldStock.insert(copy);
        _inStock.push_back(copy);
    }
    return _inStock;
}

bool UnitsChangesController::HasChanges() const {
    // A copy from the storage that is off the map lies where it began. Only a unit from the town
    // makes the second test true.
    return std::ranges::any_of(_moved, [this](int index) { return HasChanged(index); }) ||
           !std::ranges::all_of(_inStock, [this](const auto& unit) { return IsFromOldStock(unit); });
}

// One that was only lifted and put back has not. Its skin may have, and so counts.
bool UnitsChangesController::HasChanged(int index) const {
    const UnitController* unit = _units->Get(index);
    if (!unit) return false;
    const UnitRecord record = unit->UnitScheme();
    return IsFromOldStock(record) || unit->Data.Position != record->Position || unit->Data.Flipped != record->Flipped ||
           unit->GetBehaviourByInterface<ISkinableUnitBehaviour>();
}

void UnitsChangesController::RegisterTakenOff(const UnitRecord& unit) {
    _inStock.push_back(unit);
    // False while the edit can still be reverted; only accepting deletes with true.
    _units->DeleteUnit(unit->Index, false);
}

void UnitsChangesController::RegisterPlaced(const UnitRecord& unit) {
    std::erase(_inStock, unit);
    RegisterMoved(unit->Index);
}

void UnitsChangesController::AcceptAndSaveAllChanges() {
    UnitsModel& model = _units->UnitsModel();
    RewriteStock();
    for (const UnitRecord& stored : _inStock)
        if (!IsFromOldStock(stored)) _units->DeleteUnit(stored->Index, true);

    for (const int index : _moved) {
        UnitController* unit = _units->Get(index);
        // An index stays in _moved when its unit is taken off later, so there may be no unit for
        // it.
        if (!unit) continue;
        // A unit from the storage is new to the model, so its record is added; the others have
        // theirs.
        if (IsFromOldStock(unit->UnitScheme())) model.Add(unit->UnitScheme());
        unit->SaveBaseData();
        if (auto* skins = unit->GetBehaviourByInterface<ISkinableUnitBehaviour>()) skins->SaveSkin();
    }
    Forget();
    _citizens->UpdateValues();
}

// Designs stay as they are, and so does a reward that has come meanwhile.
void UnitsChangesController::RewriteStock() {
    _stock->Edit([this](SharedList<UnitScheme>& stock) {
        std::erase_if(stock, [this](const UnitRecord& stored) { return _originals.contains(stored); });
        for (const UnitRecord& stored : _inStock) stock.push_back(std::make_shared<UnitScheme>(*stored));
    });
}

void UnitsChangesController::DiscardAndRevertAllChanges() {
    for (const int index : _moved) {
        UnitController* unit = _units->Get(index);
        if (!unit) continue;
        if (IsFromOldStock(unit->UnitScheme())) {
            // Its original is still in the storage, so removing it from the map is enough.
            _units->DeleteUnit(index, false);
            continue;
        }
        unit->DiscardAndApplyPreviousUnitScheme();
        if (auto* skins = unit->GetBehaviourByInterface<ISkinableUnitBehaviour>()) skins->ReturnToSavedSkin();
    }

    // What remains are units that stood in the town and have to be spawned again.
    std::erase_if(_inStock, [this](const UnitRecord& unit) { return IsFromOldStock(unit); });
    // The list is passed by value, for Forget clears it on the next line while the spawns may
    // still run.
    _tasks.Start(BringBackAsync(_inStock));
    Forget();
}

Task<> UnitsChangesController::BringBackAsync(std::vector<UnitRecord> units) {
    std::vector<Task<>> spawns;
    // The unit is a parameter and not a capture, so each spawn's own frame holds it.
    const auto spawn = [](UnitsManager& manager, UnitRecord unit) -> Task<> {
        co_await manager.SpawnUnitOnMapAsync(std::move(unit), true, LocationMode::Home);
    };
    for (const UnitRecord& unit : units) spawns.push_back(spawn(*_units, unit));
    // The spawns are awaited together, and the citizens' values are updated once, after the last.
    co_await WhenAll(std::move(spawns));
    _citizens->UpdateValues();
}

// Leaves _tasks alone, so units on their way back still arrive.
void UnitsChangesController::Forget() {
    _isUnderWay = false;
    _originals.clear();
    _oldStock.clear();
    _inStock.clear();
    _moved.clear();
}

}  // namespace Ombrel::Tuppet
