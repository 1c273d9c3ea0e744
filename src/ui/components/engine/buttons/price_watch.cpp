#include "ui/components/engine/buttons/price_watch.h"

#include "core/engine/signals/economy_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

COMPONENT(PriceWatch)

void PriceWatch::OnCreate() {
    // A button without a price may have a look of its own.
    Keep(_signals->On<StockChangedSignal>([this] {
        if (!_itemId.empty()) Refresh();
    }));
}

void PriceWatch::Watch(std::string itemId, int amount) {
    _itemId = std::move(itemId);
    _amount = amount;
    Refresh();
}

void PriceWatch::Refresh() {
    const bool isPayable = _itemId.empty() || _amount <= 0 || _stock->HasItem(_itemId, _amount);
    _look->SetState(isPayable);
}

}  // namespace Ombrel::Engine
