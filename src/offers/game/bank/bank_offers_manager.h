#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class IPurchaseCatalog;
class IPurchaseProduct;
class IRewardTemplateProvider;
class PurchasePrivateModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BankPurchasesPublicModel;
struct BankPurchasePublicScheme;

/// Which products the bank has for the player. Some can be bought only so often at each level; `BankPurchaseBooking`
/// counts that.
class BankOffersManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// What brings this item, such as "coins", in the order of the catalogue.
    std::vector<const IPurchaseProduct*> GetAvailableOffers(std::string_view itemId) const;
    bool IsAvailableOfferByBuy(std::string_view productId) const;
    /// Null for what the bank does not show.
    const BankPurchasePublicScheme* GetBankPurchasesById(std::string_view productId) const;

private:
    bool Brings(const IPurchaseProduct& product, std::string_view itemId) const;
    void ResetBuyLimits();

    Inject<BankPurchasesPublicModel> _bank;
    Inject<IPurchaseCatalog> _catalog;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<PurchasePrivateModel> _purchases;
    Inject<ILevelAvailable> _player;
    Subscription _levelUp;
};

}  // namespace Ombrel::Tuppet
