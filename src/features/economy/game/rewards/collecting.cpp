/*
 * Decides whether a gain fits into the stock and how a refusal is told, and passes queued rewards
 * on one at a time. `CollectableHelper` adds nothing to the stock itself; on success it runs the
 * callback and returns true. In the queue the front entry is the one on show, so `Add` starts a
 * reward only if it is alone there, and closing its window leads to the next.
 */
#include "features/economy/game/rewards/collecting.h"

#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {

void CollectableHelper::Setup(std::function<void()> onSuccessCollected) {
    _onSuccessCollected = std::move(onSuccessCollected);
    _textWarningShowCount = 0;
}

void CollectableHelper::StartOverAfterWindow() {
    // Nothing resets this flag, so it also holds after another `Setup`.
    _startsOver = true;
    _textWarningShowCount = 0;
}

bool CollectableHelper::TryCollect(const std::string& itemId, int count, Vec2 position) {
    if (IsCanCollect(itemId, count)) {
        if (_onSuccessCollected) _onSuccessCollected();
        return true;
    }
    if (IsNeedShowTextWarning()) {
        _signals->Fire(ShotFlyTextSignal{"warehouse_full", position});
    } else {
        // With the flag set, refusals go round: two texts, the window, two texts again. Without
        // it, each refusal after the second opens the window.
        if (_startsOver) _textWarningShowCount = 0;
        _signals->Fire(OpenWindowSignal{StockFullWindowParams::WindowName, std::make_shared<StockFullWindowParams>()});
    }
    return false;
}

bool CollectableHelper::IsCanCollect(const std::string& itemId, int count) const {
    return _stockCapacityService->HasSpace(itemId, count);
}

bool CollectableHelper::IsCanCollect(const ItemPairs& items) const { return _stockCapacityService->HasSpace(items); }

// Changes the count when it returns true, so ask once per refusal.
bool CollectableHelper::IsNeedShowTextWarning() {
    if (_textWarningShowCount >= _maxWarningsCount) return false;
    ++_textWarningShowCount;
    return true;
}

void RewardsQueueManager::Add(RewardSignal signal, std::function<void()> callback) {
    _rewards.push_back({std::move(signal), std::move(callback)});
    if (_rewards.size() == 1) TryExecute();
}

void RewardsQueueManager::OnCloseRewardWindow() {
    if (_rewards.empty()) throw std::logic_error("No reward of the queue is on show");

    // The entry stays during its callback, so that a reward added there is not shown by `Add` and again below.
    if (const auto callback = _rewards.front().Callback) Guarded("After a reward", callback);
    _rewards.pop_front();
    // Called even when the queue has just become empty, so an override has to cope with that.
    TryExecute();
}

}  // namespace Ombrel::Tuppet
