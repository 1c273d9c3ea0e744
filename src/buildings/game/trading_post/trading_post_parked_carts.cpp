/*
 * Shows the empty cart, the loaded one or neither at a parking place, and sets a cart's idle
 * animation once the frame in which it was enabled has ended.
 */
#include "buildings/game/trading_post/trading_post_parked_carts.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TradingPostCart)
COMPONENT(TradingPostParkedCartsController)

// The animator hears nothing until it has been switched on too.
Task<> TradingPostCart::SettleAsync() {
    co_await EndOfFrame();
    _animatorController->SetIdle(_isFilled);
}

void TradingPostParkedCartsController::InitCartSlot(int cartNumber, bool visible, bool filled) {
    // Each list is checked by itself, as their lengths may differ.
    if (cartNumber < std::ssize(_emptyCarts)) _emptyCarts[cartNumber]->Object().SetActive(visible && !filled);
    if (cartNumber < std::ssize(_filledCarts)) _filledCarts[cartNumber]->Object().SetActive(visible && filled);
}

}  // namespace Ombrel::Tuppet
