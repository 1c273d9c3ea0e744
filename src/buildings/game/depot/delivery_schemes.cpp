/*
 * Keeps a line's state and order data in step after a load or at a new order, tells whether its
 * boxes are filled or untouched, and boosts one entry of a cargo.
 */
#include "buildings/game/depot/delivery_schemes.h"

#include "kit/base/random.h"

namespace Ombrel::Tuppet {

void DeliveryActorPrivateScheme::AfterReading() {
    // A saved line with no boxes or any other state loses its order here, and the depot at home
    // then forms a new one.
    if (OrderData && OrderData->Count() > 0 && (IsAtHome() || State == DeliveryActorState::InTravel)) return;
    State = DeliveryActorState::Undefined;
    OrderData = nullptr;
}

void DeliveryActorPrivateScheme::ReinitScheme(int orderId, int boxes) {
    OrderData = std::make_shared<DeliveryOrderData>(DeliveryOrderData::Blank(orderId, boxes));
    State = DeliveryActorState::WaitForSend;
}

bool DeliveryActorPrivateScheme::IsReadyToShip() const {
    // The state comes first, since an `Undefined` line has no order to look into.
    return State == DeliveryActorState::WaitForSend && std::ranges::all_of(OrderData->State, [](OrderState box) {
               return box == OrderState::Loaded || box == OrderState::LoadedByFriend;
           });
}

bool DeliveryActorPrivateScheme::IsUnloaded() const {
    return State == DeliveryActorState::WaitForSend && std::ranges::all_of(OrderData->State, [](OrderState box) {
               return box == OrderState::WaitLoad || box == OrderState::NeedHelp;
           });
}

ItemPairs DeliveryUnitBoosterLayer::GetReward(int startTime, ItemPairs reward) const {
    if (reward.empty()) return reward;
    int& count = reward[_random->Range(0, static_cast<int>(reward.size()))].second;
    // A count is boosted and rounded just as a time is.
    count = _exchange.GetProcessTime(startTime, static_cast<float>(count));
    return reward;
}

}  // namespace Ombrel::Tuppet
