#include "offers/game/bank/bank_offers_manager.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/game/offers/bank_purchases_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/player/level_available.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Tuppet {

BootDependencies BankOffersManager::Dependencies() const { return DependsOn<RuntimeModelProvider>(); }

Task<> BankOffersManager::InitializeAsync() {
    _levelUp = _signals->On<LevelUpSignal>([this] { ResetBuyLimits(); });
    return {};
}

std::vector<const IPurchaseProduct*> BankOffersManager::GetAvailableOffers() const {
    std::vector<const IPurchaseProduct*> products = _catalog->Products();
    std::erase_if(products, [this](const IPurchaseProduct* product) {
        const BankPurchasePublicScheme* entry = GetBankPurchasesById(product->ProductID());
        return !entry || !_player->IsAvailableLevel(entry->Level) || !IsAvailableOfferByBuy(entry->Id);
    });
    return products;
}

bool BankOffersManager::IsAvailableOfferByBuy(std::string_view productId) const {
    const auto record = _purchases->GetOffer(productId);
    const BankPurchasePublicScheme* entry = GetBankPurchasesById(productId);
    if (!record || !entry || entry->AvailableToBuy == 0) return true;
    return record->BuyCount < entry->AvailableToBuy;
}

const BankPurchasePublicScheme* BankOffersManager::GetBankPurchasesById(std::string_view productId) const {
    return _bank->GetOffer(productId);
}

void BankOffersManager::ResetBuyLimits() {
    for (const IPurchaseProduct* product : _catalog->Products()) {
        const BankPurchasePublicScheme* entry = GetBankPurchasesById(product->ProductID());
        if (entry && entry->AvailableToBuy > 0) _purchases->ResetPurchasedOffer(entry->Id);
    }
}

}  // namespace Ombrel::Tuppet
