/*
 * Shows one warehouse entry as a picture with a count, and answers a tap by asking for the sell
 * window through a signal. The tap works from the id that `ProvideData` stored last.
 */
#include "economy/game/stock_material_cell_element.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/items_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/sell_window_controller.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(StockMaterialCellElement, OnClick)

void StockMaterialCellElement::ProvideData(const ItemPair& entry) {
    // Kept as a copy, because the tap comes after this call has returned.
    _materialId = entry.first;
    _image->SetSprite(_atlases->GetSprite(_materialId, "items"));
    _countTxt->SetText(std::to_string(entry.second));
}

void StockMaterialCellElement::OnClick() {
    const ItemPublicScheme* item = _items->GetItem(_materialId);
    // An id that the catalogue lacks is treated like goods that cannot be sold.
    if (!item || !item->IsSellable) return;

    auto params = std::make_shared<SellWindowParams>();
    params->MaterialId = _materialId;
    params->WindowPosition = Object().WorldPosition();
    _signals->Fire(OpenWindowSignal{SellWindowController::WindowName, std::move(params)});
}

}  // namespace Ombrel::Tuppet
