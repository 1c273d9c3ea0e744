/*
 * Keeps the live units in the pool and the saved records in the town's model in step. A spawn
 * takes a unit from the pool, initialises it from its record and, for a saved one, claims its
 * cells; a removal marks the record only when asked to, then releases the unit. SpawnUnits sets
 * the model that most later calls rely on. Units begin once both the game and the town have
 * reported ready.
 */
#include "units/engine/units_manager.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "platform/engine/reminders/notifications_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/units_model.h"
#include "units/engine/base_unit_service.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

void UnitsManager::Initialize() {
    // Changes signalled before the first SpawnUnits find no model and are dropped.
    _subscriptions += _signals->On<UnitChangedSignal>([this](const auto& signal) {
        if (_unitsModel) _unitsModel->UnitChanged(signal.InstanceId);
    });
    // Either signal may come last, so both start the same task, which checks both flags. The game
    // flag is never cleared here, so for a later town the loading signal alone is enough.
    _subscriptions += _signals->On<GameStartedSignal>([this] {
        _hasGameStarted = true;
        _tasks.Start(LetTownBegin());
    });
    _subscriptions += _signals->On<LocationLoadedSignal>([this] {
        _isTownLoaded = true;
        _tasks.Start(LetTownBegin());
    });
}

// Subscriptions go first, so that no signal can start a task after the running ones are cleared.
void UnitsManager::Dispose() {
    _subscriptions.Clear();
    _tasks.Clear();
}

Task<> UnitsManager::LetTownBegin() {
    // The managers hear the same signals, and come first.
    co_await NextFrame();
    // Checked after the wait, because the town may have been released during that frame.
    if (!DoesTownStand()) co_return;
    // Loops over a copy, as Begin may make units come or go; a unit that has gone meanwhile reads
    // as null and is skipped.
    for (const auto& unit : UnitList(GetAllUnitsOnMap()))
        if (unit) unit->StateMachine().Begin();
}

UnitsModel& UnitsManager::UnitsModel() const {
    if (!_unitsModel) throw std::logic_error("No town has been loaded");
    return *_unitsModel;
}

// ---- Coming

Task<> UnitsManager::SpawnUnits(Engine::UnitsModel& model, LocationMode mode) {
    // Set before any spawn and not owned.
    _unitsModel = &model;
    std::vector<Task<>> spawns;
    for (const Record& record : model.GetAllUnits()) spawns.push_back(SpawnSavedUnit(record, mode));
    return WhenAll(std::move(spawns));
}

// Catches exceptions for its own record, so that one bad unit does not fail the WhenAll for the
// whole town. The preset text is logged when the spawn gives null without throwing.
Task<> UnitsManager::SpawnSavedUnit(Record record, LocationMode mode) {
    std::string problem = "It is left out";
    try {
        if (co_await SpawnUnitOnMapAsync(record, true, mode)) co_return;
    } catch (const std::exception& error) {
        problem = error.what();
    }
    Log::Error("The saved unit {0} \"{1}\" did not load: {2}", record->Index, record->Id, problem);
}

Task<Ref<UnitController>> UnitsManager::SpawnUnitOnMapAsync(Record record, bool isSaveApplied, LocationMode mode) {
    const Ref<UnitController> unit = co_await _unitsPool->GetFreeUnit(record->Id, record->Index);
    if (!unit) co_return nullptr;

    // A unit with bad data still holds its ground, so that nothing is built over it.
    std::exception_ptr error;
    try {
        co_await unit->InitAsync(_unitService->GetBasePublicData(record->Id), record, isSaveApplied, mode);
    } catch (...) {
        error = std::current_exception();
    }
    // The reference is tested again, since the unit may have gone during the wait. The cells are
    // claimed before the stored error is thrown on.
    if (unit && isSaveApplied) unit->PlaceOnGrid();
    if (error) std::rethrow_exception(error);
    co_return unit;
}

// The record is created first because the pool needs its index, but joins the model only after the
// unit is ready. A failed initialisation releases the unit and leaves the model without the
// record.
Task<Ref<UnitController>> UnitsManager::SpawnNewUnit(std::string unitId, int instance, LocationMode mode) {
    const Record record = UnitsModel().Create(unitId, instance);
    const Ref<UnitController> unit = co_await _unitsPool->GetFreeUnit(unitId, record->Index);
    try {
        if (unit) co_await unit->InitAsync(_unitService->GetBasePublicData(unitId), record, true, mode);
    } catch (...) {
        _unitsPool->ReleaseUnit(record->Index);
        throw;
    }
    if (!unit) throw std::runtime_error(Format("The unit \"{0}\" could not be made", unitId));
    UnitsModel().Add(record);
    co_return unit;
}

// ---- Finding them

const UnitList& UnitsManager::GetAllUnitsOnMap() const { return _unitsPool->Instants(); }

UnitList UnitsManager::GetAllUnits(const std::string& unitId) const { return _unitsPool->Instants(unitId); }

UnitController* UnitsManager::GetFirstUnitById(const std::string& unitId) const {
    const UnitList& units = _unitsPool->Instants(unitId);
    return units.empty() ? nullptr : units.front().Get();
}

UnitController* UnitsManager::Get(int index) const { return _unitsPool->GetInstance(index); }

UnitController& UnitsManager::FindUnitForTutor(int index, const std::string& unitId) const {
    if (UnitController* unit = Get(index)) return *unit;
    // An id of blanks only counts as no id.
    if (Trim(unitId).empty()) throw std::runtime_error("Tutorial cmd fail! Cant find unit");

    const UnitList& units = _unitsPool->Instants(unitId);
    if (units.empty())
        throw std::runtime_error(Format("HighlightWorldComponent fail! Unit with id {0} not found on map", unitId));
    // The highest index wins: of units 4, 9 and 7 it gives 9.
    return **std::ranges::max_element(units, {}, [](const auto& unit) { return unit->Index(); });
}

// The old outline goes off before the new one comes on; null just clears it. An old unit that has
// gone reads as null and needs no switching off.
void UnitsManager::SetHighlightedUnit(UnitController* unit) {
    if (_highlightedUnit == unit) return;
    if (_highlightedUnit) _highlightedUnit->Highlight(false);
    if (unit) unit->Highlight(true);
    _highlightedUnit = unit;
}

bool UnitsManager::RelocateNewUnit() const { return _placement->IsWaiting(); }

// ---- Going

void UnitsManager::DeleteUnit(int index, bool isSaved) {
    if (isSaved) {
        UnitsModel().Delete(index);
        if (auto* reminders = _reminders.TryGet()) reminders->CancelNotificationsOfUnit(index);
    }
    // Runs in both cases; without isSaved the record and its reminders stay untouched.
    _unitsPool->ReleaseUnit(index);
}

void UnitsManager::SellUnit(UnitController& unit) {
    // Copied now, because the unit goes back to the pool before the signal is fired.
    const std::string id = unit.Id();
    const int index = unit.Index();
    // Counted while the record is still undeleted.
    _player->NoteOwnedUnits(id, UnitsModel().CountOwned(id));
    _player->DecreaseUnitCount(id);
    PutDown(unit);
    DeleteUnit(index, true);
    _signals->FireGuarded(SellUnitSignal{index});
}

void UnitsManager::PutOnStockUnit(int index, bool isSaved) {
    UnitController* unit = Get(index);
    if (!unit) return;

    // The screen position must be read before the unit is released. Without a camera the flight
    // starts from a default Vec2.
    const Camera* camera = unit->GetStage().GetScenery().MainCamera();
    const Vec2 start = camera ? camera->WorldToScreen(unit->Object().WorldPosition()) : Vec2();
    // A copy: the record itself is about to be marked as deleted.
    const auto stored = std::make_shared<UnitScheme>(*unit->UnitScheme());
    _signals->Fire(RewardSignal().AddRewarUnit(stored).AddPutToTemporaryStock(isSaved).AddPosition(start));
    // Has to precede the deletion, as the signal carries the unit's state machine.
    PutDown(*unit);
    DeleteUnit(index, isSaved);
}

void UnitsManager::PlaceUnitToStock(int index) {
    const Record record = UnitsModel().Get(index);
    // The deleted mark keeps a second call for the same index from storing the unit twice.
    if (!record || record->Deleted) return;
    _stockUnitsModel->Add(*record);
    DeleteUnit(index, true);
}

void UnitsManager::PutDown(UnitController& unit) { _signals->Fire(GotDownUnitSignal{unit.StateMachine()}); }

void UnitsManager::ReleaseUnits() {
    // Cleared first, so that a LetTownBegin still waiting for its frame stops at its check.
    _isTownLoaded = false;
    _placement->Abandon();
    _unitsPool->ReleaseUnits();
}

void UnitsManager::DeleteUnits() {
    _isTownLoaded = false;
    _placement->Abandon();
    // Needs the model, so unlike ReleaseUnits it throws when no town has been spawned yet.
    _unitsPool->DeleteUnits(UnitsModel());
}

}  // namespace Ombrel::Engine
