#pragma once

#include "platform/engine/store/base_purchase_manager.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
}

namespace Ombrel::Tuppet {

/// Credits a product with its reward template, shown as a chest.
class PurchaseManager : public BasePurchaseManager {
public:
    static constexpr auto MechanicTag = "Purchase";

protected:
    bool CanCredit(const IPurchaseProduct& product) const override;
    ItemPairs Credit(const IPurchaseProduct& product, bool isRestored) override;

private:
    Inject<IRewardTemplateProvider> _rewards;
};

/// Counts the purchases of each of the bank's products, for their buy limits.
class BankPurchaseBooking : public IPurchaseBooking {
public:
    void Book(const IPurchaseProduct& product) override;

private:
    Inject<PurchasePrivateModel> _purchases;
};

}  // namespace Ombrel::Tuppet
