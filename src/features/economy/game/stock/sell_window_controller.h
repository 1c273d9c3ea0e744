#pragma once

#include "core/engine/utility/number_helpers.h"
#include "features/economy/engine/stock/base_sell_window_controller.h"

namespace Ombrel::Tuppet {

class StockManager;

/// The bubble at a cell of the warehouse in which the merchant buys some of its item.
class SellWindowController : public BaseSellWindowController {
private:
    void RePosition() override;
    void UpdateOrderCountTxt(int count) override { _materialCountTxt->SetText(ConvertToCashForm(count)); }
    void OnSellBttnClick() override;

    Ref<SceneObject> _content;
    Ref<SceneObject> _upCorner;  // each of the two stands where its tip is
    Ref<SceneObject> _downCorner;
    Ref<Label> _materialCountTxt;
    Inject<StockManager> _shop;

    RECORD_FRIEND(SellWindowController);
};
RECORD_DERIVED(SellWindowController, BaseSellWindowController, _content, _upCorner, _downCorner, _materialCountTxt)

}  // namespace Ombrel::Tuppet
