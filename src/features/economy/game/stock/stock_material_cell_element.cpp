/*
 * Fills one warehouse cell from a pair of item id and count, and turns presses on it into signals.
 * The row comes in as `std::any`; its id and count stay with the cell, and the press handlers read
 * them later to build the sale window or the hint. A cell must therefore have its row before a
 * press on it can mean anything.
 */
#include "features/economy/game/stock/stock_material_cell_element.h"

#include "balance/game/items/item_public_scheme.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "features/economy/game/stock/sell_window_controller.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(StockMaterialCellElement)
COMPONENT(NotInteractiveMaterialCellElement)
COMPONENT(StockCellTutorialTarget)

std::string StockCellTutorialTarget::Key() const {
    return Ref(Object().Get<StockMaterialCellElement>())->GetMaterialID();
}

void StockMaterialCellElement::ProvideData(const std::any& row) {
    // The `any` must hold exactly a `Row`, or the cast throws. It refers to the held value and
    // copies nothing.
    const auto& [id, count] = std::any_cast<const Row&>(row);
    const ItemPublicScheme* item = _descriptions.FindItem(id);
    _count = count;
    Show(id, _descriptions.IconOf(id, "items"), item ? item->Title : "", ConvertToCashForm(count));
}

void StockMaterialCellElement::OnCreate() {
    OmbrelLongPressButton& button = *Ref(Object().Get<OmbrelLongPressButton>());
    Keep(button.Clicked.On([this] { OnClick(); }));
    Keep(button.OnLongPress.On([this] { OnLongPress(); }));
}

void StockMaterialCellElement::OnClick() {
    const ItemPublicScheme* item = _descriptions.FindItem(materialID);
    // An unknown item also goes this way, and `OnLongPress` then returns at once, so such a tap
    // does nothing.
    if (!item || !item->IsSellable) return OnLongPress();

    auto params = std::make_shared<SellWindowParams>();
    params->MaterialId = materialID;
    params->WindowPosition = Object().WorldPosition();
    _signals->Fire(OpenWindowSignal{SellWindowController::WindowName, std::move(params)});
}

void StockMaterialCellElement::OnLongPress() {
    if (!_descriptions.FindItem(materialID)) return;
    const Rect cell = Object().Get<CanvasRect>()->WorldBounds();
    // The hint is anchored at half the cell's width and its full height.
    DescriptionMaterialHintParam hint = _descriptions.OfMaterial(materialID, cell.PointAt({0.5f, 1}));
    hint.CountOnStock = _count;
    _signals->Fire(HintCloudSignal{ItemDescriptions::MaterialHint, std::move(hint), Object().Id()});
}

}  // namespace Ombrel::Tuppet
