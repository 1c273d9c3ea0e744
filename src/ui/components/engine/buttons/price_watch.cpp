#include "ui/components/engine/buttons/price_watch.h"

#include "core/engine/signals/economy_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

COMPONENT(PriceWatch)

void PriceWatch::OnEnable() {
    // A button without a price may have a look of its own.
    if (!_itemId.empty()) Show();
    KeepWhileRunning(_signals->On<StockChangedSignal>([this] {
        if (!_itemId.empty()) FollowStock();
    }));
}

void PriceWatch::Watch(std::string itemId, int amount) {
    _itemId = std::move(itemId);
    _amount = amount;
    Show();
}

void PriceWatch::Show() {
    // Forced, as the price before may have left the dear look.
    if (_look) _look->SetState(IsPayable(), true);
    if (_look && !IsDear()) return;
    for (const auto& change : _dearLook)
        if (change.Get()) change.Get()->SetState(IsDear(), true);
}

void PriceWatch::FollowStock() {
    if (!_look) return;
    if (IsPayable()) return _look->SetState(true);
    if (Routines().IsEmpty()) Routines().Start(TurnOffSoon());
}

// A button that has just been paid leaves as it was pressed, and does not say that the money is missing.
Task<> PriceWatch::TurnOffSoon() {
    constexpr double Seconds = 0.5;
    co_await Delay(Seconds);
    _look->SetState(IsPayable());
}

bool PriceWatch::IsDear() const { return _amount > 0 && !_itemId.empty() && _itemId == _dearItem; }

bool PriceWatch::IsPayable() const {
    return _itemId.empty() || _amount <= 0 || IsDear() || _stock->HasItem(_itemId, _amount);
}

}  // namespace Ombrel::Engine
