#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class GameEventSignal;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class RenovationEventObserver;

/// The badges on the open steps that the player can afford, the cheapest first. They follow the points in the stock.
class RenovationBadges {
public:
    /// The owner outlives them.
    explicit RenovationBadges(const RenovationEventObserver& renovations) : _renovations(renovations) {}

    void Initialize();
    /// For whoever opens, completes or ends steps.
    void Update();

private:
    void OnGameEvent(const GameEventSignal& signal);
    Task<> UpdateLaterAsync();

    const RenovationEventObserver& _renovations;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Subscription _gameEvents;
    TaskScope _waiting;
};

}  // namespace Ombrel::Tuppet
