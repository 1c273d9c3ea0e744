// The carts that stand before the trading post in the town.
#pragma once

#include "kit/scene/templates/view_links.h"
#include "map/game/traffic/car_animator_controller.h"

namespace Ombrel::Tuppet {

/// A cart that stands still: a loaded one faces the upper left, an empty one the lower right.
class TradingPostCart : public Component {
    void OnEnable() override { Routines().Start(SettleAsync()); }
    Task<> SettleAsync();

    bool _isFilled = false;
    Ref<CarAnimatorController> _animatorController;

    RECORD_FRIEND(TradingPostCart);
};
RECORD(TradingPostCart, _isFilled, _animatorController)

/// Has an empty and a loaded cart for each slot.
class TradingPostParkedCartsController : public Component {
public:
    /// A slot for which the view has no place shows nothing.
    void InitCartSlot(int cartNumber, bool visible, bool filled);

private:
    std::vector<Ref<TradingPostCart>> _emptyCarts, _filledCarts;

    RECORD_FRIEND(TradingPostParkedCartsController);
};
RECORD(TradingPostParkedCartsController, _emptyCarts, _filledCarts)

}  // namespace Ombrel::Tuppet
