#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class IStockModel;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ItemsPublicModel;
class OrdersPublicModel;
class PlayerModel;

/// Chooses what a truck brings back: the items whose "Power" is the depot, weighted by its row of "orderpowerconfigs".
class DeliveryRewardProvider {
public:
    void Initialize(std::string unitId) { _unitId = std::move(unitId); }

    /// One piece for each box. The first is something that a building site lacks, if any does.
    ItemPairs GetOrderReward(int boxes) const;
    /// Where the balance has no weights that fit, all are equally likely. Throws when there is nothing to bring.
    std::string GetRandomReward() const;
    /// By the level at which they open.
    std::vector<std::string> PossibleReward() const;

private:
    ItemPairs Shortfalls() const;

    std::string _unitId;
    Inject<ItemsPublicModel> _items;
    Inject<OrdersPublicModel> _orders;
    Inject<PlayerModel> _player;
    Inject<UnitsManager> _units;
    Inject<IStockModel> _stock;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
