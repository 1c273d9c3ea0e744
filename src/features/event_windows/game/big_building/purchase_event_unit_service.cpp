/*
 * Buys a unit directly for a currency: after the checks it takes the price, then announces the
 * reward and the purchase by signals.
 */
#include "features/event_windows/game/big_building/purchase_event_unit_service.h"

#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

bool PurchaseEventUnitService::ProcessPurchase(const std::string& currency, int price, const std::string& unitId,
                                               const std::string& mechanickTag, const RewardViewParams& view) const {
    if (!_stock->HasItem(currency, price) || _catalog->InPlaceOf(unitId)) return false;
    // The refusals are behind this line, so from here the purchase runs through. Listeners of the
    // signals below find the price already taken.
    _stock->TakeItem(currency, price, mechanickTag);
    // The same mechanickTag goes with the spending, the reward and the game event, which ties the
    // three records to one source.
    _signals->Fire(RewardSignal(unitId, 1, mechanickTag).AddPosition(view.Position).SetMaterial({}));
    _signals->Fire(GameEventSignal(BaseGameEvents::UnitBought)
                       .Add(EventParams::Amount, 1)
                       .Add(EventParams::ID, unitId)
                       .Add(EventParams::Type, std::string(EnumText(_shop->GetShopData(unitId).Type)))
                       .Add(EventParams::Mechanick, mechanickTag)
                       .Add(EventParams::ItemsSpent, ItemPairs{{currency, price}}));
    return true;
}

}  // namespace Ombrel::Tuppet
