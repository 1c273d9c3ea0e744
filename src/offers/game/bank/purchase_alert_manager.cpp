/*
 * Raises and ends one lasting alert for each of the bank's two currency pages. ShowAlerts rebuilds
 * both at the start of the game, at midnight, on a new level and when purchases change, while
 * OnPageOpened can only take one away. The tag is what links an alert to its end, so both must get
 * it from TagOf.
 */
#include "offers/game/bank/purchase_alert_manager.h"

#include "balance/game/offers/bank_purchases_public_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "net/engine/sync/sync_manager.h"
#include "offers/game/bank/bank_ads.h"
#include "state/engine/player/level_available.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::array Pages{PageContentType::bucks, PageContentType::coins};

std::string TagOf(PageContentType page) {
    return page == PageContentType::coins ? "bank_soft_has_offer" : "bank_hard_has_offer";
}

}  // namespace

BootDependencies PurchaseAlertManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> PurchaseAlertManager::InitializeAsync() {
    _subscriptions += _signals->On<GameStartedSignal>([this] {
        ShowAlerts();
        // Only now, so that the adverts hear of the new day first.
        _subscriptions += _signals->On<OnMidnightSignal>([this] { ShowAlerts(); });
    });
    _subscriptions += _signals->On<LevelUpSignal>([this] { ShowAlerts(); });
    _subscriptions += _signals->On<ChangePurchaseSignal>([this] { ShowAlerts(); });
    return {};
}

void PurchaseAlertManager::ShowAlerts() {
    // Both end before the level check, so that no badge outlives its reason and none is raised
    // twice.
    for (const PageContentType page : Pages) Hide(page);
    if (!_player->IsAvailableLevel(FirstLevel)) return;
    for (const PageContentType page : Pages) {
        if (!HasOffer(page)) continue;
        _signals->Fire(LastingAlert({TagOf(page)}));
    }
}

bool PurchaseAlertManager::HasOffer(PageContentType page) {
    if (_ads->IsAvailable(page)) return true;
    const CurrencyTypes currency = page == PageContentType::coins ? CurrencyTypes::Soft : CurrencyTypes::Hard;
    return _bank->Content().First([&](const BankPurchasePublicScheme& entry) {
        // The level must match exactly: a pack of level 9 raises the badge at 9 and no longer at
        // 10.
        return entry.Level == _player->Level() && entry.CurrencyType == currency;
    }) != nullptr;
}

void PurchaseAlertManager::OnPageOpened(PageContentType page) {
    // The visit is not stored here, so the next ShowAlerts may bring back the badge of a new pack.
    if (!_ads->IsAvailable(page)) Hide(page);
}

void PurchaseAlertManager::Hide(PageContentType page) { _signals->Fire(EndOfAlerts({TagOf(page)})); }

}  // namespace Ombrel::Tuppet
