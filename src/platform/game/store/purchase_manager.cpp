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

}  // namespace

std::optional<ItemPairs> PurchaseManager::GoodsOf(const IPurchaseProduct& product) const {
    std::optional<ItemPairs> goods = GoodsWithoutBonus(product);
    if (goods && product.Type() == BankType) goods = _bonus->CalculateRewardByBonus(std::move(*goods));
    return goods;
}

// What the card of such a pack has shown stands in the player's state.
std::optional<ItemPairs> PurchaseManager::GoodsOfOldPayment(const IPurchaseProduct& product) {
    const std::optional<int> shown = _records->TakePromisedBonus(product.ProductID());
    std::optional<ItemPairs> goods = shown ? GoodsWithoutBonus(product) : GoodsOf(product);
    if (goods && shown) goods = BonusPurchasesManager::AddBonus(std::move(*goods), *shown);
    return goods;
}

std::optional<ItemPairs> PurchaseManager::GoodsWithoutBonus(const IPurchaseProduct& product) const {
    if (product.Type() == PassType) return ItemPairs();
    if (std::ranges::count(CreditedTypes, product.Type()) == 0) return std::nullopt;
    const ItemPairs* shown = _offers->Drawn(product.ProductID());
    return shown ? *shown : _rewards->GenerateReward(product.Reward(), product.RewardSeed);
}

void PurchaseManager::Credit(const SoldProduct& product, bool /*isRestored*/) {
    if (!product.Goods.empty()) _signals->Fire(RewardSignal(product.Goods, MechanicTag).SetChest({}));
}

void BankPurchaseBooking::Book(const IPurchaseProduct& product) {
    if (product.Type() == BankType) _purchases->IncreaseBuyOffer(product.ProductID());
}

}  // namespace Ombrel::Tuppet
