/*
 * Filters the catalogue by the bank's own entries, the player's level, the purchase limit and the
 * item that a product brings. The counts behind the limit live in the purchase records, and each
 * new level resets them.
 */
#include "offers/game/bank/bank_offers_manager.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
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

std::vector<const IPurchaseProduct*> BankOffersManager::GetAvailableOffers(std::string_view itemId) const {
    std::vector<const IPurchaseProduct*> products = _catalog->Products();
    std::erase_if(products, [&](const IPurchaseProduct* product) {
        // The reward is generated last, only for products that pass the cheaper checks.
        const BankPurchasePublicScheme* entry = GetBankPurchasesById(product->ProductID());
        return !entry || !_player->IsAvailableLevel(entry->Level) || !IsAvailableOfferByBuy(entry->Id) ||
               !Brings(*product, itemId);
    });
    return products;
}

bool BankOffersManager::Brings(const IPurchaseProduct& product, std::string_view itemId) const {
    const ItemPairs reward = _rewards->GenerateReward(product.Reward(), product.RewardSeed).value_or(ItemPairs());
    return std::ranges::count(reward, itemId, &ItemPair::first) > 0;
}

bool BankOffersManager::IsAvailableOfferByBuy(std::string_view productId) const {
    const auto record = _purchases->GetOffer(productId);
    const BankPurchasePublicScheme* entry = GetBankPurchasesById(productId);
    // No record means nothing bought yet, and a limit of 0 means no limit. An id without a bank
    // entry also counts as available.
    if (!record || !entry || entry->AvailableToBuy == 0) return true;
    // With a limit of 3, a count of 2 still allows a purchase and a count of 3 does not.
    return record->BuyCount < entry->AvailableToBuy;
}

const BankPurchasePublicScheme* BankOffersManager::GetBankPurchasesById(std::string_view productId) const {
    return _bank->GetOffer(productId);
}

void BankOffersManager::ResetBuyLimits() {
    for (const IPurchaseProduct* product : _catalog->Products()) {
        const BankPurchasePublicScheme* entry = GetBankPurchasesById(product->ProductID());
        // Products without a limit keep their count, since it is not used to hold them back.
        if (entry && entry->AvailableToBuy > 0) _purchases->ResetPurchasedOffer(entry->Id);
    }
}

}  // namespace Ombrel::Tuppet
