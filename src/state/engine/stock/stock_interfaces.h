#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// One grant that is not credited yet.
struct StockTransaction {
    std::string Id;
    int Count = 0;
    std::string Tag;

    bool operator==(const StockTransaction&) const = default;
};

/// The warehouse: everything counted that the player owns, currencies and experience too. It knows no capacity.
///
/// `mechanickTag` names what caused a change. Each credit fires the game event "item_get" and each debit "item_spent",
/// also a silent one; `StockChangedSignal` is fired once for each call that is not silent. A list is booked as a whole
/// before anyone hears of it.
class IStockModel {
public:
    virtual ~IStockModel() = default;

    /// How often the warehouse was upgraded.
    virtual int Level() const = 0;

    /// What is held, what is pending, and both together. The player has, and can spend, both: only counters and what
    /// waits for a landing, as a new level does, look at what is held.
    virtual int Count(std::string_view id) const = 0;
    virtual int PendingCount(std::string_view id) const = 0;
    virtual int TotalCount(std::string_view id) const = 0;

    /// Grants what is still flying across the screen. Should the game end first, it is credited at the next start.
    virtual void AddPendingItem(std::string id, int count, std::string mechanickTag) = 0;
    virtual void AddPendingItems(ItemPairs items, std::string mechanickTag) = 0;

    /// Credits grants. Each needs a pending one of its own with this id, count and tag; otherwise these throw
    /// `std::logic_error` and change nothing.
    virtual void SubmitPendingItem(std::string id, int count, std::string mechanickTag, bool silent = false) = 0;
    virtual void SubmitPendingItems(ItemPairs items, std::string mechanickTag) = 0;

    virtual void AddItem(std::string id, int count, std::string mechanickTag, bool silent = false,
                         bool isPlayTakeSound = true) = 0;
    virtual void AddItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound = true) = 0;

    /// These take all, or throw `std::logic_error` and take nothing: ask `HasItems` first. So a deed that takes its
    /// price before all else is whole or has not happened. A count below 1 takes nothing. Pending grants that are
    /// needed for it are credited first, and their icons then land without a further credit.
    virtual void TakeItem(std::string id, int count, std::string mechanickTag, bool silent = false,
                          bool isPlayTakeSound = true) = 0;
    virtual void TakeItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound = true) = 0;

    /// With what is pending.
    virtual bool HasItem(std::string_view id, int count = 1) const = 0;
    /// Pairs with the same id are added up.
    virtual bool HasItems(const ItemPairs& items) const = 0;
};

/// What the services that work out the warehouse's fill and upgrade it need besides.
class IStockModelForService {
public:
    virtual ~IStockModelForService() = default;

    virtual const OrderedMap<std::string, int>& Items() const = 0;
    virtual const std::vector<StockTransaction>& PendingItems() const = 0;
    virtual int Level() const = 0;
    virtual void SetLevel(int level) = 0;
};

}  // namespace Ombrel::Engine
