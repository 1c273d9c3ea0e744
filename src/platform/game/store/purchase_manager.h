#pragma once

#include "platform/engine/store/base_purchase_manager.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class OfferRewards;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BonusPurchasesManager;

/// Credits a product with its reward template, shown as a chest. An offer gives just what its window has shown, and the
/// bank's packs come with the bonus that held when the payment began.
class PurchaseManager : public BasePurchaseManager {
public:
    static constexpr auto MechanicTag = "Purchase";

    void Purchase(const std::string& productId) override;

protected:
    bool CanCredit(const IPurchaseProduct& product) const override;
    ItemPairs Credit(const IPurchaseProduct& product, bool isRestored) override;

private:
    Inject<IRewardTemplateProvider> _rewards;
    Inject<OfferRewards> _offers;
    Inject<BonusPurchasesManager> _bonus;
};

/// Counts the purchases of each of the bank's products, for their buy limits.
class BankPurchaseBooking : public IPurchaseBooking {
public:
    void Book(const IPurchaseProduct& product) override;

private:
    Inject<PurchasePrivateModel> _purchases;
};

}  // namespace Ombrel::Tuppet
