#pragma once

#include "core/engine/signals/values/reward_params.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class IRewardCatalog;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ShopUnitService;

/// Buys one unit of an event at once, without placing it: it goes to the storage.
class PurchaseEventUnitService {
public:
    /// Says no, and changes nothing, when the stock does not hold the price, or the player has enough of that unit.
    bool ProcessPurchase(const std::string& currency, int price, const std::string& unitId,
                         const std::string& mechanickTag, const RewardViewParams& view) const;

private:
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Inject<ShopUnitService> _shop;
    Inject<IRewardCatalog> _catalog;
};

}  // namespace Ombrel::Tuppet
