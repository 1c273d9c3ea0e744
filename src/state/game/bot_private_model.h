#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/orders/delivery_order_data.h"

namespace Ombrel::Engine {
class Countdown;
}

namespace Ombrel::Tuppet {

struct BotPrivateScheme {
    SavedDeadline NextBotOrderTime;
    DeliveryActorState State = DeliveryActorState::Undefined;
    std::shared_ptr<DeliveryOrderData> OrderData;

    void AfterReading() {
        if (!OrderData) State = DeliveryActorState::Undefined;
    }
};
RECORD(BotPrivateScheme, NextBotOrderTime, State, OrderData)

/// The delivery truck of the built-in friend, which the player can help to load.
class BotPrivateModel : public BaseRuntimeModel<BotPrivateScheme> {
public:
    std::string_view DataName() const override { return "botdata"; }

    /// Until when the order stands, in seconds of the local clock; 0 when none was ever made.
    SavedDeadline NextBotOrderTime() const { return Data().NextBotOrderTime; }
    void SetNextBotOrderTime(int time) { Set(&Scheme::NextBotOrderTime, time); }

    DeliveryActorState State() const { return Data().State; }
    void SetState(DeliveryActorState state) { Set(&Scheme::State, state); }

    /// Null when there is none. The truck in the friend's town shares it.
    const std::shared_ptr<DeliveryOrderData>& OrderData() const { return Data().OrderData; }
    void SetOrderData(std::shared_ptr<DeliveryOrderData> order) { Set(&Scheme::OrderData, std::move(order)); }

    /// Records that this user filled the first box, which must exist.
    void LoadBox(int userId);

    /// Not stored.
    std::shared_ptr<Countdown> Timer;
};

}  // namespace Ombrel::Tuppet
