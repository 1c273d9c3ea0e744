/*
 * Finds a reward's entries by one running index and sends each off as a signal of its own.
 */
#include "economy/engine/rewards/base_reward_windows.h"

#include "kit/base/wiring/signal_bus.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {

ItemPair RewardWindowParams::Entry(int index) const {
    // With two items, index 1 is the last item and index 2 the first unit.
    return IsUnit(index) ? ItemPair(RewardUnits.at(index - Rewards.size())->Id, 1) : Rewards.at(index);
}

void RewardWindowParams::Collect(SignalBus& signals, int index, Vec2 position) {
    // Marked before firing, so a second call for the entry does nothing.
    if (!_collected.insert(index).second) return;

    RewardSignal entry = RewardSignal(ItemPairs(), MechanickTag).AddPutToTemporaryStock(false).AddPosition(position);
    entry.IsOnlyFly = IsOnlyFly;
    if (IsUnit(index)) {
        entry.AddRewarUnit(RewardUnits.at(index - Rewards.size()));
    } else {
        entry.SetUpdatedReward({Entry(index)});
    }
    signals.Fire(entry);
}

}  // namespace Ombrel::Engine
