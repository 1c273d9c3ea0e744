#pragma once

#include "core/engine/signals/reward_signal.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

/// A reward that is the player's already, and shows a little later: when the wheel stands still, or the chest is open.
/// It is recorded as it is drawn, so that neither a closed window nor the end of the game loses it.
class DrawnPrize {
public:
    void Draw(RewardSignal prize);

    /// Once for each prize, and says whether there was one. `onSeen` is called when its window has closed.
    bool Show(std::function<void()> onSeen = {});
    /// Where the icons start, if the place is known only now.
    void ShowFrom(Vec2 position, std::function<void()> onSeen = {});

private:
    std::optional<RewardSignal> _prize;
    Inject<RewardLedger> _ledger;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
