/*
 * Fills the warehouse window from two sources: the view service gives the entries for the grid,
 * the capacity service the numbers for the bar. The bindings made in `Initialize` last, while the
 * stock signals are heard only as long as the window is open, so each opening begins with a full
 * recount.
 */
#include "economy/game/stock/stock_window_controller.h"

#include "core/engine/signals/economy_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/base/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/game/cells/stock_material_cell_element.h"

namespace Ombrel::Tuppet {

COMPONENT(StockWindowController)

void StockWindowController::Initialize() {
    Keep(_grid->Bound.On([this](SceneObject& cell, int index) {
        cell.Get<StockMaterialCellElement>()->ProvideData(_content.Data.Get()[index]);
    }));
    Keep(_content.Data.Observe([this](const ItemPairs& entries) {
        _grid->SetCount(static_cast<int>(entries.size()));
        _emptyNote->SetActive(entries.empty());
    }));
    _tabs->Initialize([this](int key) { SelectTab(key); });
    // Comes last, so that the handlers above are in place when the first tab is chosen.
    _tabs->SelectTab(0, true);
}

void StockWindowController::SelectTab(int key) {
    // The filter must be set before collecting, or the entries would be those of the previous tab.
    _content.SetFilter(key);
    _content.CollectData();
    _grid->ScrollTo(0);
}

void StockWindowController::BeforeOpenHook() {
    KeepWhileOpen(_signals->On<StockChangedSignal>([this] { Recount(); }));
    // An upgrade changes the volume but not the entries, so the bar alone is redrawn.
    KeepWhileOpen(_signals->On<RecountCapacitySignal>([this] { UpdateCapacityBar(); }));
    Recount();
}

void StockWindowController::Recount() {
    _content.CollectData();
    UpdateCapacityBar();
}

void StockWindowController::UpdateCapacityBar() {
    const int fill = _capacity->GetStockFill();
    const int volume = _capacity->GetStockVolume();
    // Widened before the multiplication, which could overflow an int. The share is cut to whole
    // per cents: 37 of 75 gives 49, shown as 0.49. A volume of 0 gives an empty bar.
    const std::int64_t percent = volume > 0 ? std::int64_t{fill} * 100 / volume : 0;
    _capacityText->SetText(Format("{0}/{1}", fill, volume));
    _capacityBar->SetShare(static_cast<float>(percent) / 100);
}

}  // namespace Ombrel::Tuppet
