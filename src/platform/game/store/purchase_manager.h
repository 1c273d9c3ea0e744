#pragma once

#include "platform/engine/store/base_purchase_manager.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class OfferRewards;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BonusPurchasesManager;

/// Sells a product with its reward template, which is credited as a chest. An offer gives just what its window has
/// shown, and the bank's packs come with the bonus that their cards have shown.
class PurchaseManager : public BasePurchaseManager {
public:
    static constexpr auto MechanicTag = "Purchase";

protected:
    std::optional<ItemPairs> GoodsOf(const IPurchaseProduct& product) const override;
    std::optional<ItemPairs> GoodsOfOldPayment(const IPurchaseProduct& product) override;
    void Credit(const SoldProduct& product, bool isRestored) override;

private:
    std::optional<ItemPairs> GoodsWithoutBonus(const IPurchaseProduct& product) const;

    Inject<IRewardTemplateProvider> _rewards;
    Inject<OfferRewards> _offers;
    Inject<BonusPurchasesManager> _bonus;
    Inject<PurchasePrivateModel> _records;
};

/// Counts the purchases of each of the bank's products, for their buy limits.
class BankPurchaseBooking : public IPurchaseBooking {
public:
    void Book(const IPurchaseProduct& product) override;

private:
    Inject<PurchasePrivateModel> _purchases;
};

}  // namespace Ombrel::Tuppet
