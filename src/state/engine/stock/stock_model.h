#pragma once

#include "kit/base/wiring/event.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

RECORD(StockTransaction, Id, Count, Tag)

struct StockScheme {
    OrderedMap<std::string, int> Items;
    std::vector<StockTransaction> PendingItems;
    int Level = 0;
    OrderedMap<std::string, int> HandedIn;
};
RECORD(StockScheme, Items, PendingItems, Level, HandedIn)

/// The warehouse. Features use it as an `IStockModel`, which tells the rules.
class StockModel : public BaseRuntimeModel<StockScheme>, public IStockModel, public IStockModelForService {
public:
    /// For whoever keeps a sum over the items: an id and the change of its count, silent ones too, and that all counts
    /// are new. They come in the middle of a booking, so a listener must not change the stock.
    Event<std::string_view, int> Booked;
    Event<> Replaced;

    std::string_view DataName() const override { return "stock"; }

    /// Credits what was still pending when the game last ended.
    void Merge(Reader& from) override;

    int Level() const override { return Data().Level; }
    void SetLevel(int level) override { Set(&Scheme::Level, level); }
    const OrderedMap<std::string, int>& Items() const override { return Data().Items; }
    const std::vector<StockTransaction>& PendingItems() const override { return Data().PendingItems; }

    int Count(std::string_view id) const override { return Items().GetOr(id); }
    int PendingCount(std::string_view id) const override;
    int TotalCount(std::string_view id) const override;
    bool HasItem(std::string_view id, int count = 1) const override;
    bool HasItems(const ItemPairs& items) const override;

    void AddItem(std::string id, int count, std::string mechanickTag, bool silent = false,
                 bool isPlayTakeSound = true) override;
    void AddItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound = true) override;
    void TakeItem(std::string id, int count, std::string mechanickTag, bool silent = false,
                  bool isPlayTakeSound = true) override;
    void TakeItems(ItemPairs items, std::string mechanickTag, bool isPlayTakeSound = true) override;

    void AddPendingItem(std::string id, int count, std::string mechanickTag) override;
    void AddPendingItems(ItemPairs items, std::string mechanickTag) override;
    void SubmitPendingItem(std::string id, int count, std::string mechanickTag, bool silent = false) override;
    void SubmitPendingItems(ItemPairs items, std::string mechanickTag) override;
    /// Silently.
    void SubmitAllPendingItems() { Submit(PendingItems(), true); }

    /// Drops a grant without crediting it. Throws `std::logic_error` when there is no such grant.
    void RemovePendingItem(std::string id, int count, std::string mechanickTag);

    /// Takes what the server has counted, and adds it to a sum that is pushed with the items. So whoever remembers that
    /// sum can tell that a crash has brought back a town from before.
    void HandIn(const std::string& id, int count, std::string mechanickTag);
    int HandedIn(std::string_view id) const { return Data().HandedIn.GetOr(id); }

    /// Whether one grant has exactly this count, whatever its tag.
    bool HasPendingItem(std::string_view id, int count) const;
    bool HasPendingItems(const ItemPairs& items) const;

private:
    void OnDataReplaced() override { Replaced.Fire(); }
    void Book(const std::string& id, int change);
    /// Takes what is held, and first lands what the price needs besides.
    void Spend(const ItemPairs& items, const std::string& mechanickTag);
    void Submit(std::vector<StockTransaction> grants, bool silent);
    /// Books them without telling anyone, and returns them with those that are alike as one.
    std::vector<StockTransaction> Land(std::vector<StockTransaction> grants);
    /// All of them, or none.
    void RemovePending(const std::vector<StockTransaction>& grants);
    /// Marks the items and fires the game event for a change that is booked already.
    void Announce(std::string_view eventName, const std::string& id, int count, const std::string& mechanickTag);
};

}  // namespace Ombrel::Engine
