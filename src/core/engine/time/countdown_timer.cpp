/*
 * Drives a timer from `EverySecondSignal`. Each report works out the seconds left from the clock
 * instead of counting signals, so a long frame leaves no error behind. The constructor registers
 * the given callbacks and plays; `Play`, `UpdateDuration` and a new subscription to a playing
 * timer all report through `Evaluate`, which also ends the timer.
 */
#include "core/engine/time/countdown_timer.h"

#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/numbers.h"

namespace Ombrel::Engine {

CountdownTimer::CountdownTimer(const TimeManager& time, SignalBus& signals, int startTime, int duration,
                               TickCallback tick, ProgressCallback progress, FinishCallback finish)
    : _time(time), _signals(signals), _startTime(startTime), _duration(duration) {
    // Registered before `Play`, so that they hear the first report, and detached since no
    // subscription is kept here.
    if (tick) _ticked.On(std::move(tick)).Detach();
    if (progress) _progressed.On(std::move(progress)).Detach();
    if (finish) _finished.On(std::move(finish)).Detach();
    Play();
}

void CountdownTimer::Restart(int startTime, int duration) {
    _startTime = startTime;
    _duration = duration;
    if (!IsPlaying()) Play();
}

void CountdownTimer::UpdateDuration(int duration) {
    _duration = duration;
    Evaluate();
}

Subscription CountdownTimer::SubscribeToTick(TickCallback tick) { return ReportAfter(_ticked.On(std::move(tick))); }

Subscription CountdownTimer::SubscribeToProgress(ProgressCallback progress) {
    return ReportAfter(_progressed.On(std::move(progress)));
}

Subscription CountdownTimer::SubscribeToFinish(FinishCallback finish) {
    return ReportAfter(_finished.On(std::move(finish)));
}

Subscription CountdownTimer::ReportAfter(Subscription subscription) {
    if (IsPlaying()) Evaluate();
    return subscription;
}

void CountdownTimer::Play() {
    _everySecond = _signals.On<EverySecondSignal>([this] { Evaluate(); });
    Evaluate();
}

void CountdownTimer::Evaluate() {
    // A callback may destroy the timer, or have it report anew; either way the rest of this report is void.
    const auto isVoid = [generation = _generation, mine = ++*_generation] { return *generation != mine; };

    // Added in 64 bits, where the sum can't overflow. A start of 1000 and a duration of 60 leave
    // 15 at 1045, and 0 instead of -40 at 1100.
    _timeLeft = std::max(0, ClampToInt(std::int64_t{_startTime} + _duration - _time.CurrentTime()));
    _ticked.FireGuarded(_timeLeft);
    if (isVoid()) return;

    _progress = _duration > 0 ? static_cast<float>(_duration - _timeLeft) / static_cast<float>(_duration) : 1;
    _progressed.FireGuarded(_progress);
    if (isVoid() || _timeLeft > 0) return;

    // Stopped first, so that a listener's `Restart` finds the timer not playing and plays it
    // again.
    Stop();
    _finished.FireGuarded();
}

}  // namespace Ombrel::Engine
