/*
 * Answers questions about items from the balance catalogue. Nearly all of them go through
 * GetItemSheme, which gives even an unknown id a scheme, so callers need no null check. Lists of
 * ids come from one filtered walk over the catalogue.
 */
#include "economy/game/items/item_provider.h"

#include "balance/game/items/items_public_model.h"
#include "kit/base/numbers.h"
#include "net/engine/sync/sync_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Multiplied before rounding up: 10 items at 0.25 cost 3, where rounding each would make it 10.
ItemPair PriceOf(const UnitPrice& price, int count) {
    return {price.first, CeilToInt(price.second * static_cast<float>(count))};
}

}  // namespace

BootDependencies ItemProvider::Dependencies() const { return DependsOn<SyncManager>(); }

// The ending alone is not enough; the catalogue must also class the item as special.
bool ItemProvider::IsTicket(std::string_view id) const {
    return GetItemType(id) == ItemType::Special && id.ends_with("ticket");
}

bool ItemProvider::IsBarnSpecialItem(std::string_view id) const {
    const ItemType type = GetItemType(id);
    return (type == ItemType::Booster && id.starts_with("qv_boost")) ||
           (type == ItemType::Special && id == "lucky_coin");
}

bool ItemProvider::IsBoosterMaterial(std::string_view id) const {
    return IsMaterial(id) && GetItemType(id) == ItemType::Booster;
}

const ItemsPublicScheme& ItemProvider::GetItems() const { return _catalogue->Content(); }

const ItemPublicScheme& ItemProvider::GetItemSheme(std::string_view id) const {
    if (const ItemPublicScheme* item = _catalogue->GetItem(id)) return *item;

    Log::Warning("Material sheme {0} not found. Create default", id);
    // One default is made for each unknown id and kept, so its reference stays valid and later
    // calls get the same object. It never enters the catalogue, so Select does not list it.
    const auto [entry, isNew] = _defaults.try_emplace(std::string(id));
    if (isNew) entry->second.Config = ItemBalanceConfig::Default(id);
    return entry->second;
}

ItemPair ItemProvider::GetSellPrice(std::string_view id, int count) const { return PriceOf(GetSellPrice(id), count); }

ItemPair ItemProvider::GetBuyPrice(std::string_view id, int count) const { return PriceOf(GetBuyPrice(id), count); }

ItemPair ItemProvider::GetBuySoftPrice(std::string_view id, int count) const {
    return IsBuyable(id) ? GetSellPrice(id, count) : GetBuyPrice(id, count);
}

std::vector<std::string> ItemProvider::GetItemsByPower(std::string_view unitId) const {
    auto ids = Select([unitId](const auto&, const ItemPublicScheme& item) { return item.Config.Power == unitId; });
    // Stable, so items of one level keep the catalogue's order. The order rules match their
    // weights to this list by position, and another order would shift the odds.
    std::ranges::stable_sort(ids, {}, [this](const std::string& id) { return GetItemSheme(id).Config.Level; });
    return ids;
}

std::vector<std::string> ItemProvider::Select(const Filter& holds) const {
    std::vector<std::string> ids;
    for (const auto& [id, item] : GetItems())
        if (holds(id, item)) ids.push_back(id);
    return ids;
}

// Keeps the length and order of the ids, repeats included, and holds no null: an unknown id yields
// its default.
std::vector<const ItemPublicScheme*> ItemProvider::GetItemsShemes(const std::vector<std::string>& ids) const {
    std::vector<const ItemPublicScheme*> items;
    for (const std::string& id : ids) items.push_back(&GetItemSheme(id));
    return items;
}

}  // namespace Ombrel::Tuppet
