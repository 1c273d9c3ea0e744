/*
 * Adapts the common buying dialog to three occasions by overriding its hooks. The base class still
 * builds the rows and calls SetupPriceButtonView on each refresh, so the overrides there must bear
 * repeated calls. Two dialogs change the button only once the stock suffices, and otherwise fall
 * back to the base look; the third buys its list without looking at the stock.
 */
#include "features/economy/game/buying/buy_item_dialogs.h"

#include "balance/game/items/i_item_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_manager.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {

COMPONENT(BuyNotEnoughItemsWindowController)
COMPONENT(CompleteBuildingWindowController)
COMPONENT(UpgradeStockWindowController)

void BuyNotEnoughItemsWindowController::BeforeOpenHook() {
    // Runs first because it fills `_required`, read below, and sets a title that is then replaced.
    BuyItemDialogController::BeforeOpenHook();

    int leadOfMaterials = 0;
    // Each kind of material has one vote, whatever its amount: two construction kinds against one
    // other give 1 and the materials texts. One against one gives 0, which picks the products
    // texts.
    for (const auto& [id, count] : _required)
        if (_items->IsMaterial(id)) leadOfMaterials += _items->GetItemSheme(id).Type == ItemType::Construction ? 1 : -1;
    _title->Localize(leadOfMaterials > 0 ? _titleForMaterials : _titleForProducts);
    _description->Localize(leadOfMaterials > 0 ? _descriptionForMaterials : _descriptionForProducts);
}

void BuyNotEnoughItemsWindowController::OnButtonClick() {
    if (!IsPossible()) return;
    // The full list is bought, and a failed purchase leaves the dialog open with the action not
    // run.
    if (_manager->BuyMaterialsBundleByHard(_required, _stock->CalculateBundlePrice(_required))) Finish();
}

void CompleteBuildingWindowController::SetupPriceButtonView() {
    const auto* building = dynamic_cast<const Params*>(&CustomParams());
    // Parameters of another type carry no building row, so they get the ordinary button.
    if (!building || !HasRequiredItems()) return BuyItemDialogController::SetupPriceButtonView();

    const UnitBalanceConfig& row = building->UnitConfig;
    const std::string& label = building->ButtonMainLableKey;
    // Citizens take precedence over a higher maximum; a building that brings neither shows the
    // label alone.
    if (row.Citizens >= 1) return ShowGoOnButton(label, "+" + ConvertToCashForm(row.Citizens), _citizenIcon);
    if (row.CitizensMax >= 1) return ShowGoOnButton(label, "+" + ConvertToCashForm(row.CitizensMax), _maxCitizenIcon);
    ShowGoOnButton(label);
}

void UpgradeStockWindowController::SetupPriceButtonView() {
    const int next = _capacity->GetStockVolume(_capacity->GetStockLevel() + 1);
    _yard->Refresh();
    // The promise shows the gain and the button the new total: going from 100 to 150 gives 50 here
    // and 150 below.
    _promise->SetParams({ConvertToCashForm(next - _capacity->GetStockVolume())});

    if (!HasRequiredItems()) return BuyItemDialogController::SetupPriceButtonView();
    ShowGoOnButton("upgrade_stock_window:button", ConvertToCashForm(next));
    _yard->Cheer();
}

}  // namespace Ombrel::Tuppet
