#pragma once

#include "core/engine/signals/values/order_state.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {
class UnitsManager;
}

namespace Ombrel::Tuppet {

class GameDriver;
class IItemProvider;
struct ItemBalanceConfig;

/// What finished buildings wait for before they open, but for what trucks bring.
ItemPairs MaterialsOfSites(const UnitsManager& units, const IItemProvider& items);

/// What the player is after now, and what of that can be begun. It goes through the open orders, those with the least
/// work first, and promises them the goods in the warehouse, what is on its way, and the ingredients of what has to be
/// made. So nothing takes what a nearer order waits for. It takes up no more orders than the warehouse has room for.
class Wishes {
public:
    explicit Wishes(GameDriver& game);

    /// A truck's box can be loaded, also when friends were asked for it: they may never come.
    static bool IsAskedFor(OrderState box);

    /// How many of it are still to be started, bought or fetched.
    int Lacking(std::string_view id) const { return _lacking.GetOr(id); }
    const OrderedMap<std::string, int>& All() const { return _lacking; }

    /// What that maker should begin next, and how many times: all ingredients are there. Empty when there is nothing.
    ItemPair NextFor(std::string_view unitId) const;

    /// Seconds of work, roughly, for what is not there yet; endless while the building for some of it is missing.
    double WorkFor(const ItemPairs& goods) const;

    /// What lies in the warehouse and is promised to nothing.
    const OrderedMap<std::string, int>& Surplus() const { return _stock; }

private:
    void CountWhatIsMade();
    void KeepMaterials();
    void AddQuests(int fewest, int most);
    void AddOrders();
    void AddReserves();

    const ItemBalanceConfig& ConfigOf(std::string_view id) const;
    /// The building that makes it works, or brings it.
    bool CanBeHad(std::string_view id) const;
    double WorkFor(std::string_view id, int depth = 0) const;
    /// Tells whether all of it lies in the warehouse.
    bool Want(const std::string& id, int count, int depth = 0);
    void Make(const std::string& id, int count, int depth = 0);

    GameDriver& _game;
    /// What no wish has taken yet.
    OrderedMap<std::string, int> _stock, _coming;
    OrderedMap<std::string, int> _lacking, _startable;
    /// What the warehouse holds without the materials, and how much of that the wishes so far will fill.
    int _room = 0, _used = 0;
};

}  // namespace Ombrel::Tuppet
