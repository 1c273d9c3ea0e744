#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class IWindowManager;
class OfferRewards;

/// Lets running offers grow with the player. What they hold is drawn anew at each new level, as soon as no window
/// that may show it is open or on its way. What is being paid keeps what it held.
class OfferRewardsRenewal : public IInitializable {
public:
    void Initialize() override;

private:
    Task<> DrawAnewWhenUnseen(int level);

    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<OfferRewards> _rewards;
    Subscription _levelUp;
    TaskScope _waiting;
};

}  // namespace Ombrel::Engine
