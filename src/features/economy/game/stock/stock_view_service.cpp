/*
 * Builds the list of items for the chosen tab: it filters all known items by stock and tab, sorts
 * them, and publishes pairs of id and count through `Data`. Setting a filter alone changes nothing
 * visible; `CollectData` must follow it.
 */
#include "features/economy/game/stock/stock_view_service.h"

#include "balance/game/items/i_item_provider.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

// Matches any part of the id, so "gold_ticket_2" counts as a ticket.
bool IsListedThoughNoGood(std::string_view id) {
    constexpr std::array Kinds{"lucky_coin", "shell_key", "renovation_points", "ticket"};
    return std::ranges::any_of(Kinds, [id](std::string_view kind) { return id.contains(kind); });
}

// `Common` items have no tab of their own and show up only under `All`.
StockTab OwnTabOf(ItemType type) {
    using enum ItemType;
    if (type == Craft || type == Yard) return StockTab::Material;
    if (type == Plant || type == Exotic) return StockTab::Resource;
    if (type == Special) return StockTab::Special;
    return type == Common ? StockTab::All : StockTab::Unique;
}

bool IsListed(const ItemPublicScheme& item, StockTab tab) {
    if (tab <= StockTab::All || tab > StockTab::Special) return item.IsReal();
    return OwnTabOf(item.Type) == tab && (item.IsReal() || IsListedThoughNoGood(item.Id()));
}

/// As the tabs lie: crops, goods, supplies, and the rest.
auto PlaceOnShelf(const ItemPublicScheme* item) {
    using enum ItemType;
    // A type not named here gets index 8 and so comes last. Craft at level 5 becomes (3, 5), after
    // all of Yard; equal pairs keep the provider's order.
    constexpr std::array Kinds{Plant, Exotic, Yard, Craft, Feed, Resources, Mine, Construction};
    return std::pair(std::ranges::find(Kinds, item->Type) - Kinds.begin(), item->Config.Level);
}

}  // namespace

void StockViewService::CollectData() {
    std::vector<const ItemPublicScheme*> items;
    for (const auto& [id, item] : _items->GetItems())
        if (_stock->Items().GetOr(id) > 0 && IsListed(item, _tab)) items.push_back(&item);
    std::ranges::stable_sort(items, {}, PlaceOnShelf);

    ItemPairs entries;
    for (const ItemPublicScheme* item : items) entries.emplace_back(item->Id(), _stock->Items().GetOr(item->Id()));
    Data.Set(std::move(entries));
}

}  // namespace Ombrel::Tuppet
