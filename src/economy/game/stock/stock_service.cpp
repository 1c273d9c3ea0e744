/*
 * Passes questions about the stock on to the stock model and prices sets of goods, without
 * changing anything. The price of a set keeps the order of its items, which `StockManager` relies
 * on when it records a bundle item by item.
 */
#include "economy/game/stock/stock_service.h"

#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/items/i_item_provider.h"
#include "core/game/currency_name.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

BootDependencies StockService::Dependencies() const { return DependsOn<RuntimeModelProvider>(); }

int StockService::TotalCount(std::string_view id) const { return _stock->TotalCount(id); }
int StockService::Count(std::string_view id) const { return _stock->Count(id); }
int StockService::PendingCount(std::string_view id) const { return _stock->PendingCount(id); }
bool StockService::HasItem(std::string_view id, int count) const { return _stock->HasItem(id, count); }
bool StockService::HasItems(const ItemPairs& items) const { return _stock->HasItems(items); }
std::string StockService::GetHardId() const { return CurrencyName::Hard; }
std::string StockService::GetSoftId() const { return CurrencyName::Soft; }

BundlePrice StockService::CalculateBundlePrice(const ItemPairs& items) const {
    BundlePrice bundle;
    for (const auto& [id, count] : items) bundle.Prices.push_back(_items->GetBuyPrice(id, count));
    // The bundle formula applies from two entries on. Entries at 10 and 15 of one currency go
    // through it as 25, while a single entry at 10 stays 10. An empty list gives no totals.
    for (const auto& [currency, sum] : ToDictionary(bundle.Prices))
        bundle.Totals.emplace_back(currency,
                                   items.size() > 1 ? FormulasProvider::CalculateMaterialsBundleCost(sum) : sum);
    return bundle;
}

}  // namespace Ombrel::Tuppet
