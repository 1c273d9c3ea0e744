#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "ui/windows/engine/base_window_model.h"

namespace Ombrel::Engine {
class IStockModelForService;
}

namespace Ombrel::Tuppet {

class IItemProvider;

/// The tabs of the warehouse window, by their keys in its template.
enum class StockTab { All, Material, Resource, Unique, Special };

/// What the warehouse window lists under one tab, by kind and then by level: goods, and a few
/// kinds of tickets and the like.
class StockViewService : public BaseWindowModel<ItemPairs> {
public:
    /// An unknown key means all goods.
    void SetFilter(int tabKey) { _tab = static_cast<StockTab>(tabKey); }
    void CollectData() override;

private:
    StockTab _tab = StockTab::All;
    Inject<IStockModelForService> _stock;
    Inject<IItemProvider> _items;
};

}  // namespace Ombrel::Tuppet
