/*
 * Keeps the "new" marks of houses and fields in step with what can be bought. Each manager
 * subscribes at boot and rechecks on its signals, and both pass the result to Mark, which raises
 * or ends the alert under the same tags.
 */
#include "features/town_editing/game/shop/shop_alert_managers.h"

#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "economy/game/citizens/citizens_manager.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "state/engine/player/level_available.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {

// The citizens manager has to be ready first, because the houses read its maximum while they
// initialize.
BootDependencies BaseShopAlertManager::Dependencies() const { return DependsOn<AlertsManager, CitizensManager>(); }

bool BaseShopAlertManager::IsAtHome() const { return _locations->Mode() == LocationMode::Home; }

void BaseShopAlertManager::Mark(const UnitPublicScheme& unit, bool isNew) {
    const auto tags = NewUnitAlertTags(unit);
    isNew ? _signals->Fire(LastingAlert(tags)) : _signals->Fire(EndOfAlerts(tags));
}

// ---- Houses

Task<> LivingBuildingsAlertManager::InitializeAsync() {
    _maxCitizensOld = _citizensManager->MaxCitizens();
    _subscriptions += _signals->On<LevelUpSignal>([this] { CheckLivingBuildingsAlerts(); });
    _subscriptions += _citizensManager->OnValuesUpdated.On([this] { OnPopulationCounted(); });
    return {};
}

void LivingBuildingsAlertManager::OnPopulationCounted() {
    // Returning before the exchange keeps the last maximum seen at home, so a host's number is
    // never compared with it.
    if (!IsAtHome()) return;
    const int room = _citizensManager->MaxCitizens();
    // Going from 40 to 55 rechecks the houses; another update at 55 does not.
    if (std::exchange(_maxCitizensOld, room) != room) CheckLivingBuildingsAlerts();
}

void LivingBuildingsAlertManager::CheckLivingBuildingsAlerts() {
    if (!IsAtHome()) return;
    const int level = _player->Level();
    for (const UnitPublicScheme* house : _shopService->GetUnitsByType(UnitType::Living)) {
        // A house not yet available is passed over, its mark untouched. An available one loses its
        // mark at a level that opens no copy of it, even if it can still be bought.
        if (house->IsAvailableOnCurrentLevel(level))
            Mark(*house, house->UnlockOnLevel(level) && _shopService->CanBuyUnit(house->Id(), true));
    }
}

// ---- Fields

Task<> FieldAlertManager::InitializeAsync() {
    const auto check = [this] { CheckFieldState(); };
    _subscriptions += _signals->On<GameStartedSignal>(check);
    _subscriptions += _signals->On<LevelUpSignal>(check);
    _subscriptions += _signals->On<BuildingCompliteUnitSignal>(check);
    // Unlike the houses, the field is rechecked at every update of the citizens' values.
    _subscriptions += _citizensManager->OnValuesUpdated.On(check);
    return {};
}

void FieldAlertManager::CheckFieldState() {
    constexpr auto Field = "field";
    if (IsAtHome()) Mark(_shopService->GetShopData(Field), _shopService->CanBuyUnit(Field, true));
}

}  // namespace Ombrel::Tuppet
