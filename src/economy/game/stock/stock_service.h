#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/utility/item_pairs.h"
#include "economy/engine/stock/stock_services.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class IItemProvider;

/// What several items cost together.
struct BundlePrice {
    /// One for each item, in their order.
    ItemPairs Prices;
    /// One for each currency, in the order of first use. As a rule there is only the hard one.
    ItemPairs Totals;
};

/// Says whether the player can afford something, and what missing goods cost.
class StockService : public BaseAsyncBootable, public IStockService {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return {}; }

    /// What is held and pending together, what is held, and what is pending.
    int TotalCount(std::string_view id) const;
    int Count(std::string_view id) const;
    int PendingCount(std::string_view id) const;

    bool HasItem(std::string_view id, int count = 1) const;
    bool HasItems(const ItemPairs& items) const;
    std::string GetHardId() const override;
    std::string GetSoftId() const override;

    BundlePrice CalculateBundlePrice(const ItemPairs& items) const;

private:
    Inject<IStockModel> _stock;
    Inject<IItemProvider> _items;
};

}  // namespace Ombrel::Tuppet
