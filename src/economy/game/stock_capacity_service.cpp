/*
 * Works out capacity and fill anew at each call from the level, the balance and the held items, so
 * no stored total has to be kept in step.
 */
#include "economy/game/stock_capacity_service.h"

#include "balance/game/items/items_public_model.h"
#include "balance/game/town/stock_upgrade_public_model.h"
#include "kit/base/numbers.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

int StockCapacityService::GetStockVolume() const { return CalculateStockVolume(_stock->Level()); }

int StockCapacityService::CalculateStockVolume(int stockLevel) const {
    const OrderedMap<int, int> increments = _upgrades->GetLevelCapacity();
    int volume = _upgrades->GetStartCapacity();
    int increment = 0;
    for (int level = 0; level < stockLevel; ++level) {
        // A level that the balance does not name repeats the last increment. With a start of 50
        // and increments of 10 from level 0 and 25 from level 2, level 4 holds 50+10+10+25+25 =
        // 120.
        increment = increments.GetOr(level, increment);
        AddTo(volume, increment);
    }
    return volume;
}

int StockCapacityService::GetStockFill() const {
    int fill = 0;
    for (const auto& [id, count] : _stock->Items())
        if (const ItemPublicScheme* item = _items->GetItem(id); item && item->IsReal()) AddTo(fill, count);
    return fill;
}

}  // namespace Ombrel::Tuppet
