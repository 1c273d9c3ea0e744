/*
 * Serves item data through IItemProvider, mostly as one-line reads of an item's scheme. What is
 * returned by reference lives in the catalogue or among the stored defaults, not in the caller's
 * hands.
 */
#pragma once

#include "balance/game/items/i_item_provider.h"
#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Tuppet {

class ItemsPublicModel;

class ItemProvider : public BaseAsyncBootable, public IItemProvider {
public:
    BootDependencies Dependencies() const override;
    // Has nothing of its own to load; the dependency on SyncManager is all that start-up waits
    // for.
    Task<> InitializeAsync() override { return {}; }

    // Asks the catalogue itself, so an unknown id is simply false, with no warning and no default
    // made.
    bool IsStockable(std::string_view id) const override { return GetItems().Contains(id); }
    bool IsViewInStock(std::string_view id) const override { return GetItemSheme(id).IsReal(); }
    bool IsSellable(std::string_view id) const override { return GetItemSheme(id).IsSellable; }
    bool IsCollectionable(std::string_view id) const override { return GetItemType(id) == ItemType::Collectables; }
    bool IsTicket(std::string_view id) const override;
    bool IsBarnSpecialItem(std::string_view id) const override;
    // The price of a single item, which may be a fraction. For several, use the overload with a
    // count, which rounds once at the end.
    const UnitPrice& GetSellPrice(std::string_view id) const override { return GetItemSheme(id).Config.SellPrice; }
    bool IsBuyable(std::string_view id) const override { return GetItemSheme(id).IsBuyable; }
    const UnitPrice& GetBuyPrice(std::string_view id) const override { return GetItemSheme(id).Config.BuyPrice; }
    const std::string& GetTitle(std::string_view id) const override { return GetItemSheme(id).Title; }
    const std::string& GetDescription(std::string_view id) const override { return GetItemSheme(id).Description; }
    bool IsBoosterMaterial(std::string_view id) const override;
    const std::vector<LinkedEntityScheme>& GetLink(std::string_view id) const override { return GetItemSheme(id).Link; }

    // Only the catalogue's own items; defaults made for unknown ids are not among them.
    const OrderedMap<std::string, ItemPublicScheme>& GetItems() const override;
    const ItemPublicScheme& GetItemSheme(std::string_view id) const override;
    ItemPair GetSellPrice(std::string_view id, int count) const override;
    ItemPair GetBuyPrice(std::string_view id, int count) const override;
    std::vector<std::string> GetItemsByPower(std::string_view unitId) const override;
    std::vector<std::string> Select(const Filter& holds) const override;

    ItemType GetItemType(std::string_view id) const { return GetItemSheme(id).Type; }
    /// What a trader asks: the sell price of an item that can be bought, else its buy price.
    ItemPair GetBuySoftPrice(std::string_view id, int count) const;
    std::vector<const ItemPublicScheme*> GetItemsShemes(const std::vector<std::string>& ids) const;

private:
    Inject<ItemsPublicModel> _catalogue;
    // Mutable because const lookups fill it. A std::map leaves its entries in place as it grows,
    // which keeps the references already handed out valid; a container that moves its elements
    // would break them.
    mutable std::map<std::string, ItemPublicScheme> _defaults;
};

}  // namespace Ombrel::Tuppet
