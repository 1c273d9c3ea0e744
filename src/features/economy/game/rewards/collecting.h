// Two helpers for features that give rewards.
#pragma once

#include <deque>

#include "core/engine/signals/reward_signal.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class IWindowManager;
}

namespace Ombrel::Tuppet {

class IStockCapacityService;

/// Collects a gain only if the warehouse has room. The first two refusals say so where the gain lies, and the later
/// ones open the window about the full warehouse.
class CollectableHelper {
public:
    /// Also begins the count of refusals anew.
    void Setup(std::function<void()> onSuccessCollected);

    /// Begins the count anew, now and whenever a refusal has opened the window.
    void StartOverAfterWindow();

    /// Says whether there was room.
    bool TryCollect(const std::string& itemId, int count, Vec2 position);
    bool TryCollect(const ItemPair& item, Vec2 position) { return TryCollect(item.first, item.second, position); }

    bool IsCanCollect(const std::string& itemId, int count) const;
    bool IsCanCollect(const ItemPairs& items) const;

    /// Counts a refusal.
    bool IsNeedShowTextWarning();

private:
    static constexpr int _maxWarningsCount = 2;

    std::function<void()> _onSuccessCollected;
    int _textWarningShowCount = 0;
    bool _startsOver = false;
    Inject<IStockCapacityService> _stockCapacityService;
    Inject<SignalBus> _signals;
};

/// Holds rewards back, so that a feature can show them one after another.
class RewardsQueueManager {
public:
    virtual ~RewardsQueueManager() = default;

    /// `callback`, which may be empty, runs when this reward's window has closed.
    void Add(RewardSignal signal, std::function<void()> callback);
    void OnCloseRewardWindow();

protected:
    struct RewardData {
        RewardSignal Signal;
        std::function<void()> Callback;
    };

    /// Shows the first of `_rewards`, if there is one. It stays in the queue until `OnCloseRewardWindow`.
    virtual void TryExecute() = 0;

    std::deque<RewardData> _rewards;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windowManager;
};

}  // namespace Ombrel::Tuppet
