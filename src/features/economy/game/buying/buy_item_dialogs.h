// The dialogs for special occasions. None of them completes by itself.
#pragma once

#include "economy/engine/buying/base_buy_item_windows.h"
#include "economy/game/buying/complete_building_window_params.h"
#include "features/economy/game/buying/buy_item_dialog_controller.h"
#include "features/economy/game/stock/stock_window_controller.h"

namespace Ombrel::Tuppet {

/// Sells all that is listed, whatever the player holds: the caller lists the shortfall.
class BuyNotEnoughItemsWindowController : public BuyItemDialogController {
public:
    static constexpr auto WindowName = BuyItemDialogParams::BuyNotEnoughItemsWindow;

private:
    void BeforeOpenHook() override;
    ItemPairs ItemsToBuy() const override { return _required; }
    void OnButtonClick() override;
    bool CompletesByItself() override { return false; }

    Ref<BindLocale> _description;
    std::string _titleForMaterials;
    std::string _titleForProducts;
    std::string _descriptionForMaterials;
    std::string _descriptionForProducts;

    RECORD_FRIEND(BuyNotEnoughItemsWindowController);
};
RECORD_DERIVED(BuyNotEnoughItemsWindowController, BuyItemDialogController, _description, _titleForMaterials,
               _titleForProducts, _descriptionForMaterials, _descriptionForProducts)

/// The materials that finish a building. Once all are there, the button shows the citizens that it brings.
class CompleteBuildingWindowController : public BuyItemDialogController {
public:
    using Params = CompleteBuildingWindowParams;

private:
    void SetupPriceButtonView() override;
    bool CompletesByItself() override { return false; }

    SpriteRef _citizenIcon;
    SpriteRef _maxCitizenIcon;

    RECORD_FRIEND(CompleteBuildingWindowController);
};
RECORD_DERIVED(CompleteBuildingWindowController, BuyItemDialogController, _citizenIcon, _maxCitizenIcon)

/// The materials for the next level of the warehouse. Once all are there, the button shows the capacity to come.
class UpgradeStockWindowController : public BuyItemDialogController {
private:
    void SetupPriceButtonView() override;
    bool CompletesByItself() override { return false; }

    Ref<StockYardView> _yard;
    Ref<BindLocale> _promise;
    Inject<StockCapacityService> _capacity;

    RECORD_FRIEND(UpgradeStockWindowController);
};
RECORD_DERIVED(UpgradeStockWindowController, BuyItemDialogController, _yard, _promise)

}  // namespace Ombrel::Tuppet
