/*
 * Shows rewards in windows, one at a time for each window name. `Present` sorts and records the
 * reward, moves it into the window's parameters and puts these in line, at once or after waiting
 * for a turn on the screen. A single loop for each name opens the window, waits until it is gone,
 * collects the entries and runs the sender's `OnClose`. As the recording comes first, the wait in
 * line puts nothing at risk.
 */
#include "economy/engine/rewards/window_reward_workers.h"

#include "core/engine/signals/window_signals.h"
#include "economy/engine/rewards/base_reward_windows.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/engine/rewards/reward_pieces.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/display.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

using enum RewardSignal::Type;

namespace {

/// For a window that shows the sum of each id: what it shows has to be what is recorded.
void AddUpEntries(RewardSignal& signal) {
    // Entries of 5 and 3 coins become one of 8, which is cut into five of 1 and one of 3. Left
    // apart, they would be recorded as eight pieces of 1, and a window that collects the sum would
    // find no match for its 3.
    const auto sums = ToDictionary(signal.Reward);
    signal.SetUpdatedReward(ItemPairs(sums.begin(), sums.end()));
}

}  // namespace

void WindowRewardWorker::Present(const std::string& windowName, std::shared_ptr<RewardWindowParams> params,
                                 RewardSignal signal, bool isGuest) {
    // Each entry will be cut by itself as it is collected, which gives these same pieces.
    _ledger->Sort(signal);
    // Has to come before the moves below, as `Record` still reads the units and the tag from the
    // signal.
    if (!signal.IsOnlyFly && signal.IsPutToTemporaryStock) _ledger->Record(PiecesOf(signal.Reward), signal);

    params->Rewards = std::move(signal.Reward);
    params->RewardUnits = std::move(signal.RewardUnits);
    params->MechanickTag = std::move(signal.MechanickTag);
    params->IsOnlyFly = signal.IsOnlyFly;
    params->OnClick = std::move(signal.OnClick);
    params->OnClose = std::move(signal.OnClose);

    isGuest ? _tasks.Start(JoinAsGuestAsync(windowName, std::move(params))) : Join(windowName, std::move(params));
}

// The name and the parameters are taken by value, since the caller's own are gone by the time the
// turn comes. The pass lives until `Join` returns, not until the window closes.
Task<> WindowRewardWorker::JoinAsGuestAsync(std::string windowName, std::shared_ptr<RewardWindowParams> params) {
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::EventResult);
    Join(windowName, std::move(params));
}

void WindowRewardWorker::Join(const std::string& windowName, std::shared_ptr<RewardWindowParams> params) {
    auto& line = _waiting[windowName];
    line.push_back(std::move(params));
    // The reward on show stays in line until it is done, so a size of 1 means that no loop is
    // running for this name. A second reward makes it 2 and is picked up by the loop already at
    // work.
    if (line.size() == 1) _tasks.Start(ShowInTurnAsync(windowName));
}

Task<> WindowRewardWorker::ShowInTurnAsync(std::string windowName) {
    for (auto& line = _waiting[windowName]; !line.empty(); line.pop_front())
        co_await ShowAsync(windowName, line.front());
}

Task<> WindowRewardWorker::ShowAsync(std::string windowName, std::shared_ptr<RewardWindowParams> params) {
    // Shared by all copies of `closeOnce`, so the window and the call at the end use up the same
    // function. It is emptied before it is called, and a repeated call does nothing.
    const auto senderOnClose = std::make_shared<std::function<void()>>(std::move(params->OnClose));
    const auto closeOnce = [senderOnClose] {
        if (const auto onClose = std::exchange(*senderOnClose, nullptr)) Guarded("After a reward", onClose);
    };
    params->OnClose = closeOnce;

    // A reward may have lost all its entries in `Sort`. No window opens then, but `OnClose` still
    // runs.
    if (params->EntryCount() > 0) {
        _signals->FireGuarded(OpenWindowSignal{windowName, params});
        // A window that is still opening counts as present, or the wait could end before it is
        // open.
        co_await Until([&] { return !_windows->IsWindowOpening(windowName) && !_windows->IsWindowOpened(windowName); });
    }
    // Goes over all entries, whatever was done in the window, with the middle of the display as
    // their starting point.
    for (int index = 0; index < params->EntryCount(); ++index) params->Collect(*_signals, index, _display->Size() / 2);
    closeOnce();
}

bool ChestRewardWorker::CanExecute(const RewardSignal& signal) const { return signal.TypeReward == chest; }

void ChestRewardWorker::Execute(RewardSignal signal) {
    const auto params = std::make_shared<RewardChestWindowParams>();
    params->HasAds = signal.ChestRewardParam.IsShowAds && !signal.IsOnlyFly;
    // The names count from 1, so the skin with value 0 is "case1".
    params->SkinName = Format("case{0}", std::to_underlying(signal.ChestRewardParam.SkinName) + 1);
    params->BackgroundWindowType = signal.ChestRewardParam.BackgroundWindowType;
    params->CustomItemOffset = signal.CustomItemOffset;
    params->WindowBehaviourType =
        signal.WindowBehaviourType ? signal.WindowBehaviourType : TypeOf<GuestWindowBehaviour>();
    params->TitleKey = signal.ChestRewardParam.TitleKey;
    // The title is read from the parameters, because the signal may already have been moved from
    // when the last argument is evaluated. A chest with a title waits for its turn on the screen,
    // and one without joins the line directly.
    Present(RewardChestWindowParams::WindowName, params, std::move(signal), !params->TitleKey.empty());
}

bool MaterialRewardWorker::CanExecute(const RewardSignal& signal) const {
    return signal.TypeReward == material || signal.TypeReward == bestMaterial || signal.TypeReward == materialTitle;
}

void MaterialRewardWorker::Execute(RewardSignal signal) {
    // Plain material keeps its entries apart, while the other two kinds are added up first. Only
    // the titled window waits as a guest of the screen.
    if (signal.TypeReward == material) {
        const auto params = std::make_shared<RewardMaterialWindowParams>();
        params->RewardPosition = signal.Position;
        params->StartFlyScale = signal.MaterialRewardParam.StartFlyScale;
        params->AutoGetReward = signal.MaterialRewardParam.AutoGetReward;
        params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
        Present(RewardMaterialWindowParams::WindowName, params, std::move(signal), false);
    } else if (signal.TypeReward == materialTitle) {
        const auto params = std::make_shared<RewardMaterialTitleWindowParams>();
        params->TitleKey = signal.MaterialTitleRewardParam.TitleKey;
        params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
        AddUpEntries(signal);
        Present(RewardMaterialTitleWindowParams::WindowName, params, std::move(signal), true);
    } else if (signal.TypeReward == bestMaterial) {
        AddUpEntries(signal);
        Present("BestRewardMaterialWindow", std::make_shared<RewardWindowParams>(), std::move(signal), false);
    } else {
        // Reached only if a caller did not ask `CanExecute`, which lets just the three types above
        // through.
        throw std::out_of_range("This is no material reward");
    }
}

}  // namespace Ombrel::Engine
