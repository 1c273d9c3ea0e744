/*
 * Takes payment and hands over warehouse goods and levels. Each path first checks or takes the
 * price and only then adds goods, raises the level or fires a reward, so a refused payment leaves
 * the stock as it was. The upgrade window gets its price and callbacks from `OpenUpgradeWindow`,
 * and its buttons lead back to `UpgradeStock`. Single and bundle purchases both end in
 * `RecordPurchase`, while packs and sales give their proceeds through a `RewardSignal`.
 */
#include "economy/game/stock/stock_manager.h"

#include "balance/game/items/i_item_provider.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "economy/game/stock/stock_service.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

BootDependencies StockManager::Dependencies() const { return DependsOn<SyncManager>(); }

ItemPairs StockManager::GetMaterialsToUpgrade() const {
    ItemPairs materials;
    // The count is the level being bought: at level 3, 4 of each listed material are needed.
    for (const std::string& id : _upgrades->GetMaterialToUpgrade()) materials.emplace_back(id, _stock->Level() + 1);
    return materials;
}

void StockManager::OpenUpgradeWindow() {
    const auto params = std::make_shared<BuyItemDialogParams>();
    params->TitleKey = "kz:ttl:stock";
    params->RequiredMaterials = GetMaterialsToUpgrade();
    params->ButtonMainLableKey = "upgrade";
    params->TicketKey = Format("{0}_ambar", CurrencyName::Ticket);
    // The callback holds its own copy of the materials, so it charges what the window was given.
    // Capturing `params` itself would make the object own itself and never be freed.
    params->OnButtonClick = [this, materials = params->RequiredMaterials] { UpgradeStock(materials); };
    // One ticket stands in for the whole list of materials.
    params->OnTicketClick = [this, ticket = params->TicketKey] { UpgradeStock({{ticket, 1}}); };
    _signals->Fire(OpenWindowSignal{BuyItemDialogParams::UpgradeStockWindow, params});
}

void StockManager::UpgradeStock(const ItemPairs& price) {
    // Checked at the click, as the stock may have changed since the window was opened.
    if (!_stock->HasItems(price)) return;
    _stock->TakeItems(price, MechanickTag);
    // The level goes up before the signal, since the capacity is worked out from the level.
    _levels->SetLevel(_levels->Level() + 1);
    _signals->Fire(RecountCapacitySignal{});
    _signals->FireGuarded(
        GameEventSignal(HalvynGameEvents::StockUpgraded).Add(EventParams::Amount, 1).Add(EventParams::ID, UnitId));

    _signals->Fire(CloseWindowSignal{"StockWindow"});
    const UnitList buildings = _units->GetInstants(UnitId);
    // The new level already counts here, so a missing building skips its own upgrade and nothing
    // else.
    if (buildings.empty()) return;
    if (auto* building = buildings.front()->GetBehaviourByInterface<IStockUnitBehaviour>()) building->Upgrade();
}

bool StockManager::BuyMaterialByHard(const std::string& id, int count) {
    const ItemPair price = _items->GetBuyPrice(id, count);
    if (!_till->Take({price}, MechanickTag)) return false;
    RecordPurchase({id, count}, price, false);
    return true;
}

bool StockManager::BuyMaterialsBundleByHard(const ItemPairs& items, const BundlePrice& price) {
    // Prices are matched to items by index, so unequal lengths must stop the purchase before the
    // till takes anything.
    if (price.Prices.size() != items.size()) throw std::logic_error("A bundle needs a price for each of its items");
    if (!_till->Take(price.Totals, MechanickTag)) return false;

    // The items are added silently and then announced together by one signal. The single prices go
    // into the purchase events; what was charged is `Totals`.
    for (std::size_t i = 0; i < items.size(); ++i) RecordPurchase(items[i], price.Prices[i], true);
    _signals->FireGuarded(StockChangedSignal(items));
    return true;
}

void StockManager::BuyPack(const std::string& itemId, const ItemPackPublicScheme::Pack& pack, Vec2 place) {
    constexpr auto Tag = BuyItemPackWindowParams::WindowName;
    if (_till->Take({{CurrencyName::Hard, pack.Price}}, Tag))
        _signals->Fire(RewardSignal(itemId, pack.Count, Tag).AddPosition(place));
}

void StockManager::Sell(const ItemPair& goods, Vec2 place) {
    constexpr auto Tag = "SellWindow";
    const auto& [id, count] = goods;
    // A count of 0 or less ends here, before anything is taken or paid out.
    if (count < 1 || !_stock->HasItem(id, count)) return;
    _stock->TakeItem(id, count, Tag);
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::ItemSell)
                              .Add(EventParams::Amount, count)
                              .Add(EventParams::ID, id)
                              .Add(EventParams::AchievementAmount, count));
    _signals->Fire(RewardSignal(_items->GetSellPrice(id, count), Tag).AddPosition(place));
}

// Expects the price to be taken already: it adds the goods and reports them, and checks neither
// payment nor room.
void StockManager::RecordPurchase(const ItemPair& item, const ItemPair& price, bool silent) {
    _stock->AddItem(item.first, item.second, MechanickTag, silent);
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::ItemBuy)
                              .Add(EventParams::Amount, item.second)
                              .Add(EventParams::ID, item.first)
                              .Add(EventParams::Mechanick, MechanickTag)
                              .Add(EventParams::CurrencyISO, price.first)
                              .Add(EventParams::Price, price.second)
                              .Add(EventParams::ItemsGet, ItemPairs{item}));
}

}  // namespace Ombrel::Tuppet
