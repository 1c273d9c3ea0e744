/*
 * Declares the window that answers the base bundle window's questions from a bank product, keeping
 * its generated reward and the bonus active at loading.
 */
#pragma once

#include "features/offers/game/specials/base_bank_bundle_window_controller.h"

namespace Ombrel::Tuppet {

class BonusPurchasesManager;
struct BonusPurchasePublicItem;
class IItemProvider;
class PurchasesPublicModel;
class RewardTemplateProvider;

/// Shows what a product of the bank holds, with the bonus that comes with it now.
class BankBundleWindowController : public BaseBankBundleWindowController {
private:
    // Comes from the window's parameters, so unlike the currency and the goods it does not depend
    // on GetProduct.
    std::string GetBundleTitleKey() override { return CustomParams().ProductView.Title; }
    void GetProduct() override;
    std::pair<std::string, std::string> GetCurrencyPair() override;
    ItemPairs GetNotCurrencyItems() override;
    std::pair<std::string, std::string> GetItemDescription(const std::string& itemId) override;
    bool HoldsWhatIsShown() const override;

    int WithBonus(int count) const;

    /// Text materials for the amount.
    std::string _hardFont, _softFont;

    // Holds the amounts without the bonus. WithBonus adds it to what is handed out, so repeated
    // reads do not add it twice.
    ItemPairs _reward;
    // Serves only for comparison by address; null means that no bonus was active at loading.
    const BonusPurchasePublicItem* _shownBonus = nullptr;
    Inject<PurchasesPublicModel> _purchasesModel;
    Inject<RewardTemplateProvider> _rewardProvider;
    Inject<BonusPurchasesManager> _bonusPurchasesManager;
    Inject<IItemProvider> _itemProvider;

    RECORD_FRIEND(BankBundleWindowController);
};
RECORD_DERIVED(BankBundleWindowController, BaseBankBundleWindowController, _hardFont, _softFont)

}  // namespace Ombrel::Tuppet
