/*
 * Walks the town's units, sums the citizens and room in their balance rows, and keeps the result
 * until the town changes. Start-up counts first, then subscribes, and last tops up the citizens in
 * the stock.
 */
#include "economy/game/citizens/citizens_manager.h"

#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/locations/location_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

BootDependencies CitizensManager::Dependencies() const { return DependsOn<SyncManager, LocationManager>(); }

Task<> CitizensManager::InitializeAsync() {
    UpdateValues();
    _subscriptions += _signals->On<NewUnitRelocateCompleteSignal>([this] { OnTownChanged(); });
    _subscriptions += _signals->On<StockChangedSignal>([this] { OnTownChanged(); });
    _subscriptions += _signals->On<SellUnitSignal>([this] { OnTownChanged(); });
    _subscriptions += _signals->On<LocationLoadedSignal>([this] { OnTownChanged(); });
    TryUpdateCitizens();
    return {};
}

void CitizensManager::UpdateValues() {
    _census.reset();
    Current();
    OnValuesUpdated.Fire();
}

const CitizensManager::Census& CitizensManager::Current() const {
    if (_census) return *_census;

    Census census;
    for (const auto& [scheme, unit] : _unitService->GetAllCurrentUnitsInLocalExist()) {
        const UnitBalanceConfig& row = scheme->GetUnitBalanceConfig(unit->Data.Instance, unit->Data.Level);
        if (row.Citizens == 0 && row.CitizensMax == 0) continue;
        Sums& sums = unit->IsInBuilding() ? census.UnderConstruction : census.Finished;
        sums.Citizens += row.Citizens;
        sums.Room += row.CitizensMax;
    }
    // Stored only when complete, so a failure midway leaves no half-made count behind.
    return _census.emplace(census);
}

void CitizensManager::OnTownChanged() {
    // During a visit the units are the friend's, and the count of the player's own town stands.
    if (_locations->Mode() == LocationMode::Friend) return;
    // Dropped at every change, even with a report due: a reader may have refilled it earlier in
    // the frame.
    _census.reset();
    // The first change raises the flag and starts the task; later ones find it raised.
    if (!std::exchange(_isReportDue, true)) _tasks.Start(ReportAtEndOfFrame());
}

Task<> CitizensManager::ReportAtEndOfFrame() {
    co_await EndOfFrame();
    // Lowered before the listeners are told, so that a change made by one of them gets a report of
    // its own.
    _isReportDue = false;
    Current();
    OnValuesUpdated.Fire();
}

void CitizensManager::TryUpdateCitizens() {
    // Only a shortfall is made up: with 12 counted and 10 in stock, 2 are added; with 15 in stock
    // nothing is taken away.
    const int missing = Citizens() - _stock->Count(CurrencyName::Citizens);
    if (missing > 0) _stock->AddItem(CurrencyName::Citizens, missing, "CitizensManager");
}

}  // namespace Ombrel::Tuppet
