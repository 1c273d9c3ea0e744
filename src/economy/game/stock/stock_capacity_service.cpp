/*
 * Tells how much the stock can hold, how much is in it and whether more goods fit. Only items that
 * are real by the catalogue take up room. The fill is a running total: the stock's `Booked` signal
 * adjusts it, and a full count replaces it when the stock or the catalogue has changed as a whole.
 */
#include "economy/game/stock/stock_capacity_service.h"

#include "balance/game/items/items_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "core/engine/game_manager.h"
#include "economy/game/i_trail_pass_event_observer.h"
#include "kit/base/numbers.h"
#include "state/engine/stock/stock_model.h"

namespace Ombrel::Tuppet {

StockCapacityService::StockCapacityService() {
    _subscriptions += _stock->Booked.On([this](std::string_view id, int change) { _fill += RoomFor(id, change); });
    // Forgetting the revision makes the next `GetStockFill` count everything again.
    _subscriptions += _stock->Replaced.On([this] { _countedBy.reset(); });
}

int StockCapacityService::GetStockVolume(int stockLevel) const {
    const int volume = CalculateStockVolume(stockLevel);
    const int bonus = TrailPassBonus();
    if (bonus == 0) return volume;
    const float factor = static_cast<float>(100 + bonus) / 100;
    // The fraction is dropped: a volume of 55 with a bonus of 10 gives 60.
    return ClampToInt(static_cast<std::int64_t>(static_cast<float>(volume) * factor));
}

int StockCapacityService::GetStockFill() const {
    // A new revision of the catalogue may change which items take up room, so the old total no
    // longer holds.
    if (_countedBy != _items->Revision()) {
        _countedBy = _items->Revision();
        _fill = 0;
        for (const auto& [id, count] : _stock->Items()) _fill += RoomFor(id, count);
    }
    return ClampToInt(_fill);
}

bool StockCapacityService::HasSpace(std::string_view id, int count) const {
    return HasSpace({{std::string(id), count}});
}

bool StockCapacityService::HasSpace(const ItemPairs& items) const {
    std::int64_t room = 0;
    for (const auto& [id, count] : items) room += RoomFor(id, count);
    // Goods that need no room fit even into an overfull stock, where the free room is negative. In
    // the tutorial everything fits.
    return _game->IsTutorialState() || room == 0 || room <= FreeRoom();
}

int StockCapacityService::CalculateStockVolume(int stockLevel) const {
    const OrderedMap<int, int> increments = _upgrades->GetLevelCapacity();
    int volume = _upgrades->GetStartCapacity();
    int increment = 0;
    for (int level = 0; level < stockLevel; ++level) {
        // A level without an entry repeats the last increment. With a start of 100 and increments
        // of 25 from level 0 and 50 from level 3, stock level 5 holds 100 + 3 * 25 + 2 * 50 = 275.
        increment = increments.GetOr(level, increment);
        AddTo(volume, increment);
    }
    return volume;
}

int StockCapacityService::GetStockLevel() const { return _stock->Level(); }

bool StockCapacityService::WasTrailPassPurchased() const {
    const ITrailPassEventObserver* pass = _trailPass.TryGet();
    return pass && pass->IsTrailPassPurchased();
}

int StockCapacityService::TrailPassBonus() const {
    if (!WasTrailPassPurchased()) return 0;
    // The larger boost replaces the smaller one and does not add to it. Without the pass neither
    // counts.
    if (_stock->HasItem("qv_boost_barn_2")) return 20;
    return _stock->HasItem("qv_boost_barn_1") ? 10 : 0;
}

// The sign is kept, so a negative change frees room.
std::int64_t StockCapacityService::RoomFor(std::string_view id, int count) const {
    const ItemPublicScheme* item = _items->GetItem(id);
    return item && item->IsReal() ? count : 0;
}

std::int64_t StockCapacityService::FreeRoom() const {
    std::int64_t room = std::int64_t{GetStockVolume()} - GetStockFill();
    // Goods granted but still pending have their room set aside, so that it is not promised twice.
    for (const StockTransaction& grant : _stock->PendingItems()) room -= RoomFor(grant.Id, grant.Count);
    return room;
}

}  // namespace Ombrel::Tuppet
