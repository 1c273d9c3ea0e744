#pragma once

#include "kit/base/inject.h"

namespace Ombrel::Engine {
class IStockModelForService;
}

namespace Ombrel::Tuppet {

class ItemsPublicModel;
class StockUpgradePublicModel;

/// How much the warehouse can hold, and how full it is. Only real goods take room; currencies and tickets take none.
class StockCapacityService {
public:
    int GetStockVolume() const;

    /// Each upgrade adds what the balance names for the highest level not above the one that it starts from.
    int CalculateStockVolume(int stockLevel) const;

    int GetStockFill() const;

private:
    Inject<IStockModelForService> _stock;
    Inject<StockUpgradePublicModel> _upgrades;
    Inject<ItemsPublicModel> _items;
};

}  // namespace Ombrel::Tuppet
