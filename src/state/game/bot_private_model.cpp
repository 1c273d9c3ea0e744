/*
 * Records who loaded the first box of the bot friend's order, and marks the order as changed.
 */
#include "state/game/bot_private_model.h"

namespace Ombrel::Tuppet {

void BotPrivateModel::LoadBox(int userId) {
    DeliveryOrderData* order = Data().OrderData.get();
    // Both lists are checked, since each is written at its front.
    if (!order || order->State.empty() || order->HelpedFriendId.empty())
        throw std::logic_error("The bot friend's truck has no box to load");
    order->HelpedFriendId.front() = userId;
    order->State.front() = OrderState::LoadedByFriend;
    SetKeyDirty(&Scheme::OrderData);
}

}  // namespace Ombrel::Tuppet
