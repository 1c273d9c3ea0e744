#include "features/economy/game/stock/stock_view_service.h"

#include "balance/game/items/i_item_provider.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

bool IsListedThoughNoGood(std::string_view id) {
    constexpr std::array Kinds{"lucky_coin", "renovation_points", "ticket"};
    return std::ranges::any_of(Kinds, [id](std::string_view kind) { return id.contains(kind); });
}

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

}  // namespace

void StockViewService::CollectData() {
    ItemPairs entries;
    for (const auto& [id, count] : _stock->Items()) {
        const ItemPublicScheme* item = _items->GetItems().Find(id);
        if (count > 0 && item && IsListed(*item, _tab)) entries.emplace_back(id, count);
    }
    std::ranges::sort(entries);
    Data.Set(std::move(entries));
}

}  // namespace Ombrel::Tuppet
