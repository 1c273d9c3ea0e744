#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/date_time.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class ICommand;
class IWindowManager;
struct RewardSignal;
class ScreenOwner;
class TimeManager;
struct DebugOptions;

/// Says when the daily bonus is due, chooses its calendar and queues its window, which hands it out. New players, and
/// those who come back after four weeks, get five days of their own before the regular fifteen.
class DailyBonusManager : public BaseAsyncBootable {
public:
    static constexpr auto ReturnType = "return";
    static constexpr auto RegularType = "regular";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    bool IsDue() const;
    /// Gives today's, which the calendar's window has drawn. The next one is due at midnight.
    void Give(RewardSignal reward);

    /// When the bonus is due: fires "game_started", once for that moment, and lets the window wait for its turn unless
    /// one is on its way.
    void CheckDailyReward();

    /// Whether the bonus is due or not.
    void CallDailyRewardWindow();

private:
    void OnLocationScreenComplete();
    Task<> CheckInNextFrame();
    Task<> CallWindowInTurn();
    bool IsWindowPending() const;
    void NoteAbsence();
    void StartCalendar(const char* type);

    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<DebugOptions> _debugOptions;

    std::optional<int> _announcedMoment;
    std::weak_ptr<ICommand> _queuedCommand;
    DateTime _lastSeen;
    bool _hasReturned = false;
    Subscription _locationScreenComplete;
    Subscriptions _subscriptions;
    TaskScope _tasks;
    TaskScope _waiting;
};

}  // namespace Ombrel::Engine
