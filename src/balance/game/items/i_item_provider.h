#pragma once

#include "balance/engine/i_base_item_provider.h"
#include "balance/game/items/item_public_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// The catalogue of items, as the game sees it. What it hands out stays valid for as long as the game runs.
class IItemProvider : public IBaseItemProvider {
public:
    using Filter = std::function<bool(const std::string& id, const ItemPublicScheme& item)>;

    /// In the order of the balance.
    virtual const OrderedMap<std::string, ItemPublicScheme>& GetItems() const = 0;
    /// For an unknown id: a warning, and a record that sells for one coin and costs one buck.
    virtual const ItemPublicScheme& GetItemSheme(std::string_view id) const = 0;

    /// The currency, and the price of all `count` units, rounded up.
    virtual ItemPair GetSellPrice(std::string_view id, int count) const = 0;
    virtual ItemPair GetBuyPrice(std::string_view id, int count) const = 0;
    using IBaseItemProvider::GetBuyPrice;
    using IBaseItemProvider::GetSellPrice;

    /// What a unit makes, by level.
    virtual std::vector<std::string> GetItemsByPower(std::string_view unitId) const = 0;
    virtual std::vector<std::string> Select(const Filter& holds) const = 0;
};

}  // namespace Ombrel::Tuppet
