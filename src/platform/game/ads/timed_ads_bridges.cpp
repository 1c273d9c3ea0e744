#include "platform/game/ads/timed_ads_bridges.h"

#include "core/engine/time/seconds_left.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/random.h"

namespace Ombrel::Tuppet {

void TimedAdsBridge::Initialize(Countdown::TickCallback capTick, Countdown::TickCallback cycleTick,
                                Countdown::ProgressCallback capProgress) {
    _capTick = std::move(capTick);
    _cycleTick = std::move(cycleTick);
    _capProgress = std::move(capProgress);
    _isStarted = true;

    if (!IsCapMax()) StartPauseTimer();
    ClearEndedCycle();
}

void TimedAdsBridge::StopTimers() {
    _delayCapTimer.Stop();
    _delayCyclesTimer.Stop();
}

// The pause runs before anyone is told, so that whoever asks hears that no advert can be shown.
void TimedAdsBridge::TryBeginPause() {
    if (!IsCapMax()) {
        Change().ShootCooldown = Now();
        StartPauseTimer();
    }
    OnRewardedVideoAvailabilityChanged();
}

void TimedAdsBridge::StartPauseTimer() {
    _delayCapTimer.Start(Save().ShootCooldown, GetDelayCap(), _capTick, _capProgress,
                         [this] { OnRewardedVideoAvailabilityChanged(); });
}

void TimedAdsBridge::BeginCycle(int cycle) {
    Change() = {.Cycle = cycle, .CycleCooldown = Now()};
    OnRewardedVideoAvailabilityChanged();
    CycleStarted.Fire();
}

void TimedAdsBridge::StartCycleTimer(int startTime, int duration) {
    _delayCyclesTimer.Start(startTime, duration, _cycleTick, nullptr, [this] { OnCyclesFinish(); });
}

void CinemaAdsBridge::ClearEndedCycle() {
    const AdsManagerPrivateItem counters = Save();
    const bool isOfToday = counters.CycleCooldown >= _time->PrevMidnight();
    if (isOfToday && Now() - counters.CycleCooldown <= Config().DelayCycles) return;
    Change() = {.Cycle = isOfToday ? counters.Cycle + 1 : 0};
}

void CinemaAdsBridge::CheckCycles() {
    if (IsCycleTimerRunning()) return;

    if (Save().CycleCooldown == 0) {
        Change().CycleCooldown = Now();
        CycleStarted.Fire();
    }
    if (Save().CycleCooldown < _time->PrevMidnight()) return OnCyclesFinish();

    // It ends at the midnight after its start, however late the game is opened. One without a length would end and
    // begin for ever.
    const int untilMidnight = _time->NextMidnight() - Save().CycleCooldown;
    StartCycleTimer(Save().CycleCooldown, std::clamp(Config().DelayCycles, 1, std::max(untilMidnight, 1)));
}

void CinemaAdsBridge::OnCyclesFinish() {
    const int next = Save().Cycle + 1;
    BeginCycle(next < Config().Cycles ? next : 0);
    CheckCycles();
}

// The prize is still being shown. A game that ends meanwhile goes on with the pause.
void CinemaAdsBridge::DebitAd() {
    AdsManagerPrivateItem& counters = Change();
    ++counters.Shoot;
    counters.ShootCooldown = Now();
}

void CinemaAdsBridge::TryStartNewTimer() { TryBeginPause(); }

int AdsBellBridge::GetDelayCap() {
    const std::vector<int>& pauses = Config().RandomDelayCaps;
    return pauses.at(_random->Range(0, static_cast<int>(pauses.size())));
}

// A cycle begins with its last advert. Until then, only midnight forgets those that were watched.
void AdsBellBridge::ClearEndedCycle() {
    if (Save().CycleCooldown > 0 && Now() - Save().CycleCooldown > Config().DelayCycles) Change() = {};
}

void AdsBellBridge::DebitAd() {
    ++Change().Shoot;
    TryBeginPause();
}

void AdsBellBridge::CheckCycles() {
    if (IsCycleTimerRunning()) return;

    const int began = Save().CycleCooldown;
    const int duration = began > 0 ? SecondsLeft(Now(), began, Config().DelayCycles) : Config().DelayCycles;
    if (duration < 1) return OnCyclesFinish();

    if (began < 1) Change().CycleCooldown = Now();
    StartCycleTimer(Now(), duration);
}

}  // namespace Ombrel::Tuppet
