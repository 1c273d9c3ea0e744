#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

/// A member of a window that asks a price. It tells the player who can't pay what to do about it.
class PricePrompts {
public:
    /// Whether the stock holds the price; nothing is taken. If not, a price in one currency leads to the bank, and for
    /// any other the missing items are offered. `retry` runs when those have been bought.
    bool CanPay(const ItemPairs& price, std::function<void()> retry) const;

    /// Says that the soft or the hard currency is short, and offers its page of the bank.
    void PointToBank(std::string_view currency) const;

private:
    void OfferMissingItems(const ItemPairs& price, std::function<void()> retry) const;

    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
};

}  // namespace Ombrel::Tuppet
