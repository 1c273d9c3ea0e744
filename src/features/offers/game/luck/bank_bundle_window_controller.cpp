/*
 * Supplies the base bundle window with the contents of one bank product. GetProduct has to run
 * first: it finds the product, generates its reward and notes the active bonus, and the getters
 * then split that reward into one leading currency and the remaining goods. Currency amounts get
 * the bonus at the moment they are read, and HoldsWhatIsShown tells whether that bonus is still
 * the noted one.
 */
#include "features/offers/game/luck/bank_bundle_window_controller.h"

#include "balance/game/items/i_item_provider.h"
#include "balance/game/offers/purchases_public_model.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/purchase_button_component.h"
#include "platform/game/store/bonus_purchases_manager.h"

namespace Ombrel::Tuppet {
namespace {

bool IsCurrency(const ItemPair& item) { return item.first == CurrencyName::Hard || item.first == CurrencyName::Soft; }

}  // namespace

COMPONENT(BankBundleWindowController)

void BankBundleWindowController::GetProduct() {
    product = _purchasesModel->Find(CustomParams().ProductId);
    if (!product) throw std::logic_error(Format("There is no product {0}", CustomParams().ProductId));
    // When no reward is generated the list is left empty, and GetCurrencyPair then throws.
    _reward = _rewardProvider->GenerateReward(product->Reward(), product->RewardSeed).value_or(ItemPairs());
    _shownBonus = _bonusPurchasesManager->GetActiveBonus();
}

bool BankBundleWindowController::HoldsWhatIsShown() const {
    // Compares addresses, so no bonus then and no bonus now also counts as unchanged.
    return _bonusPurchasesManager->GetActiveBonus() == _shownBonus;
}

std::pair<std::string, std::string> BankBundleWindowController::GetCurrencyPair() {
    const auto currency = std::ranges::find_if(_reward, IsCurrency);
    if (currency == _reward.end()) throw std::logic_error(Format("{0} holds no currency", product->ProductID()));
    const auto& [id, count] = *currency;
    // The text material is set here as a side effect, to match the currency returned.
    _currencyCountTxt->SetMaterial(id == CurrencyName::Hard ? _hardFont : _softFont);
    return {id, ConvertToCashForm(WithBonus(count))};
}

// Of a pack with both currencies, the second lies among the goods.
ItemPairs BankBundleWindowController::GetNotCurrencyItems() {
    // Works on a copy, since GetCurrencyPair searches the same _reward. The entry erased is the
    // first currency, the one that method returns, so a currency must be present.
    ItemPairs items = _reward;
    items.erase(std::ranges::find_if(items, IsCurrency));
    for (ItemPair& item : items)
        if (IsCurrency(item)) item.second = WithBonus(item.second);
    return items;
}

int BankBundleWindowController::WithBonus(int count) const {
    // The manager returns only the extra part: for a count of 100 and an extra of 20 the result is
    // 120.
    return _bonusPurchasesManager->GetActiveBonus() ? count + _bonusPurchasesManager->CalculateActiveBonus(count)
                                                    : count;
}

std::pair<std::string, std::string> BankBundleWindowController::GetItemDescription(const std::string& itemId) {
    const ItemPublicScheme& item = _itemProvider->GetItemSheme(itemId);
    return {item.Title, item.Description};
}

}  // namespace Ombrel::Tuppet
