/*
 * Keeps the current server time as a whole number of Unix seconds, seeded from the device's clock
 * and then moved on by elapsed time in the update phase. A differing time from the server replaces
 * the value and restarts the running second. Both ways store the new time before they fire
 * signals, so that handlers read the new value, and both compare old and new to find the midnights
 * crossed.
 */
#include "core/engine/time/time_manager.h"

#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/time_signals.h"
#include "kit/base/clock.h"
#include "kit/base/tasks/frame_loop.h"

namespace Ombrel::Engine {
namespace {

/// In January 2038. Here the time stands still, so that the next midnight of every zone still is a number.
constexpr int LatestTime = std::numeric_limits<int>::max() - 2 * TimeManager::SecondsInDay;

TimeSpan ToTimeSpan(double seconds) { return std::chrono::round<TimeSpan>(std::chrono::duration<double>(seconds)); }

int DayAfter(int time) { return ClampToInt(std::int64_t{time} + TimeManager::SecondsInDay); }

/// Saved times are never below 0, and could not be told from the present before 1970.
int Believable(int time) { return std::clamp(time, 0, LatestTime); }

// Compares day numbers, so a step back fires nothing. The two days turn apart: in a zone three
// hours ahead, going from 75599 to 75600 moves the local time from 86399 to 86400 and fires the
// local signal alone.
void FireMidnights(const TimeManager& time, SignalBus& signals, int before, int now) {
    const auto dayOf = [](int seconds) { return seconds / TimeManager::SecondsInDay; };
    if (dayOf(before) < dayOf(now)) signals.FireGuarded<OnMidnightSignal>();
    if (dayOf(time.ServerTimeToLocalTime(before)) < dayOf(time.ServerTimeToLocalTime(now)))
        signals.FireGuarded<OnLocalMidnightSignal>();
}

}  // namespace

TimeManager::TimeManager() {
    SetTime(ClampToInt(_clock->UtcNow().UnixSeconds()));
    _subscriptions += FrameLoop::Current().On(Phase::Update, [this] { Advance(); });
    _subscriptions += _signals->On<UpdateServerTimeSignal>([this](auto& signal) { OnServerTime(signal.Time); });
    _subscriptions += _signals->On<OnMinutePassedSignal>(
        [this] { _signals->FireGuarded(GameEventSignal(BaseGameEvents::MinutePassed)); });
}

int TimeManager::PrevMidnight() const { return _currentTime / SecondsInDay * SecondsInDay; }

int TimeManager::NextMidnight() const { return DayAfter(PrevMidnight()); }

int TimeManager::LocalZoneOffset() const {
    // The cast cuts towards zero, so an offset of 5:30 counts as 5 hours and one of -3:30 as -3.
    return static_cast<int>(std::chrono::duration_cast<std::chrono::hours>(_clock->BaseUtcOffset()).count());
}

int TimeManager::ServerTimeToLocalTime(int time) const {
    return ClampToInt(std::int64_t{time} + LocalZoneOffset() * 3600);
}

int TimeManager::LocalPrevMidnight() const { return LocalTime() / SecondsInDay * SecondsInDay; }

int TimeManager::LocalNextMidnight() const { return DayAfter(LocalPrevMidnight()); }

DateTime TimeManager::UnixTimestampToDateTime(double seconds) {
    // Apart, because the ticks of a whole date have more digits than a double.
    const double whole = std::floor(seconds);
    // Thanks to the floor the fraction is not negative, even before 1970: -0.25 becomes second -1
    // plus 0.75.
    return DateTime::FromUnixSeconds(std::llround(whole)) + ToTimeSpan(seconds - whole);
}

double TimeManager::DateTimeToUnixTimestamp(DateTime dateTime) {
    return TotalSeconds(dateTime - DateTime::FromUnixSeconds(0));
}

// The device's uptime, because frames miss a suspension; plus what the time scale has added or held back.
TimeSpan TimeManager::Elapsed() const {
    const FrameLoop& loop = FrameLoop::Current();
    return _clock->Uptime() + ToTimeSpan(loop.Time() - loop.RealTime());
}

void TimeManager::SetTime(int time) {
    _currentTime = Believable(time);
    _secondBegan = Elapsed();
}

void TimeManager::Advance() {
    // Only whole seconds are taken. After 2.4 seconds the time moves by 2, and because
    // `_secondBegan` moves by 2 as well, the other 0.4 counts towards the next second instead of
    // getting lost.
    const auto passed = std::chrono::floor<std::chrono::seconds>(Elapsed() - _secondBegan);
    if (passed.count() <= 0) return;

    const int before = _currentTime;
    // Added in 64 bits and capped before the cast, so that a very long suspension cannot overflow
    // `int`.
    const int now = static_cast<int>(std::min<std::int64_t>(before + passed.count(), LatestTime));
    _currentTime = now;
    _secondBegan += passed;

    _signals->FireGuarded<EverySecondSignal>();
    FireMidnights(*this, *_signals, before, now);
    if (before / 60 != now / 60) _signals->FireGuarded<OnMinutePassedSignal>();
}

void TimeManager::OnServerTime(int time) {
    if (const DebugOptions* options = _debugOptions.TryGet(); options && options->ExtendedLogHTTP)
        Log::Message("Sync server time = {0}", time);
    time = Believable(time);
    // Returning here leaves `_secondBegan` alone, so a server time that merely confirms ours does
    // not restart the running second.
    if (time == _currentTime) return;

    const int before = _currentTime;
    SetTime(time);
    _signals->FireGuarded<OnServerTimeUpdatedSignal>();
    FireMidnights(*this, *_signals, before, time);
}

}  // namespace Ombrel::Engine
