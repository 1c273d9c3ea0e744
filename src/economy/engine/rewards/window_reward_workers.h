#pragma once

#include <deque>

#include "economy/engine/rewards/reward_workers.h"

namespace Ombrel::Engine {

class IWindowManager;
class ScreenOwner;
struct RewardWindowParams;

/// Records a reward and has a window present it. Rewards for the same window take turns, and one whose window never
/// comes, or forgets an entry, flies from the middle of the screen. One that the player has not asked for comes as a
/// guest.
class WindowRewardWorker : public IRewardWorker {
protected:
    void Present(const std::string& windowName, std::shared_ptr<RewardWindowParams> params, RewardSignal signal,
                 bool isGuest);

private:
    Task<> JoinAsGuestAsync(std::string windowName, std::shared_ptr<RewardWindowParams> params);
    void Join(const std::string& windowName, std::shared_ptr<RewardWindowParams> params);
    Task<> ShowInTurnAsync(std::string windowName);
    Task<> ShowAsync(std::string windowName, std::shared_ptr<RewardWindowParams> params);

    Inject<SignalBus> _signals;
    Inject<RewardLedger> _ledger;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<Display> _display;
    /// By window; the first is the one on show.
    std::map<std::string, std::deque<std::shared_ptr<RewardWindowParams>>> _waiting;
    TaskScope _tasks;
};

class ChestRewardWorker : public WindowRewardWorker {
public:
    bool CanExecute(const RewardSignal& signal) const override;
    void Execute(RewardSignal signal) override;
};

/// For the types `material`, `bestMaterial` and `materialTitle`.
class MaterialRewardWorker : public WindowRewardWorker {
public:
    bool CanExecute(const RewardSignal& signal) const override;
    void Execute(RewardSignal signal) override;
};

}  // namespace Ombrel::Engine
