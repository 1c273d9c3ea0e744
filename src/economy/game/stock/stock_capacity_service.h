#pragma once

#include "core/engine/utility/item_pairs.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class IGameManager;
class StockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ItemsPublicModel;
class ITrailPassEventObserver;
class StockUpgradePublicModel;

class IStockCapacityService : public IBaseStockCapacityService {
public:
    /// Whether a gain fits beside what is held and what is pending. In the tutorial everything does. What takes no room
    /// fits even into a warehouse that is over its capacity.
    virtual bool HasSpace(std::string_view id, int count) const = 0;
    virtual bool HasSpace(const ItemPairs& items) const = 0;
};

/// How much the warehouse can hold, and how full it is. Only real goods take room; currencies and tickets take none.
///
/// The fill is counted once and then follows each booking, so a question costs the same however many kinds are held.
class StockCapacityService : public IStockCapacityService {
public:
    StockCapacityService();

    int GetStockMaterialCapacity(std::string_view) const override { return std::numeric_limits<int>::max(); }
    int GetStockVolume() const override { return GetStockVolume(GetStockLevel()); }
    /// With the pass's bonus, as the warehouse would hold at that level.
    int GetStockVolume(int stockLevel) const;
    int GetStockFill() const override;
    bool HasSpace(std::string_view id, int count) const override;
    bool HasSpace(const ItemPairs& items) const override;

    /// Without the pass's bonus. Each upgrade adds what the balance names for the highest level not above the one that
    /// it starts from.
    int CalculateStockVolume(int stockLevel) const;

    /// Counts pending goods too, and makes no exception for the tutorial.
    bool IsStockFull() const { return FreeRoom() <= 0; }
    int GetStockLevel() const;

    bool WasTrailPassPurchased() const;
    /// What the bought pass adds to the capacity, in per cent: 0, 10 or 20.
    int TrailPassBonus() const;

private:
    std::int64_t RoomFor(std::string_view id, int count) const;
    std::int64_t FreeRoom() const;

    Inject<StockModel> _stock;
    Inject<StockUpgradePublicModel> _upgrades;
    Inject<ItemsPublicModel> _items;
    Inject<IGameManager> _game;
    Inject<ITrailPassEventObserver> _trailPass;

    mutable std::int64_t _fill = 0;
    /// The revision of the catalogue by which `_fill` was counted.
    mutable std::optional<std::size_t> _countedBy;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
