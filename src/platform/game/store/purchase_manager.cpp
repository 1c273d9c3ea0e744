#include "platform/game/store/purchase_manager.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/reward_signal.h"
#include "platform/game/store/bonus_purchases_manager.h"
#include "state/engine/offers/purchase_private_model.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::string_view BankType = "donate";
/// Gives no goods: what the player gets is what its booking records.
constexpr std::string_view PassType = "trailPass";
constexpr std::array<std::string_view, 3> CreditedTypes{BankType, "actionOffer", "moneyBox"};

/// A seeded draw leaves the game's own chance as it is.
constexpr int TrialSeed = 1;

}  // namespace

bool PurchaseManager::CanCredit(const IPurchaseProduct& product) const {
    if (product.Type() == PassType) return true;
    return std::ranges::count(CreditedTypes, product.Type()) > 0 &&
           _rewards->GenerateReward(product.Reward(), TrialSeed);
}

void PurchaseManager::Purchase(const std::string& productId) {
    const IPurchaseProduct* product = IsPurchaseInProgress() ? nullptr : _catalog->Find(productId);
    if (product && product->Type() == BankType) _bonus->Promise(productId);
    BasePurchaseManager::Purchase(productId);
}

ItemPairs PurchaseManager::Credit(const IPurchaseProduct& product, bool /*isRestored*/) {
    if (product.Type() == PassType) return {};
    const ItemPairs* shown = _offers->Drawn(product.ProductID());
    ItemPairs goods = shown ? *shown : _rewards->GenerateReward(product.Reward()).value();
    if (product.Type() == BankType) goods = _bonus->CalculateRewardByBonus(std::move(goods), product.ProductID());
    _signals->FireGuarded(RewardSignal(goods, MechanicTag).SetChest({}));
    return goods;
}

void BankPurchaseBooking::Book(const IPurchaseProduct& product) {
    if (product.Type() == BankType) _purchases->IncreaseBuyOffer(product.ProductID());
}

}  // namespace Ombrel::Tuppet
