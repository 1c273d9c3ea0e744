#pragma once

#include <functional>
#include <memory>

#include "kit/base/signal_bus.h"

namespace Ombrel::Engine {

class TimeManager;

/// Counts down on the game's clock; get one from `TimeManager::CreateCountdownTimer`. Each second it tells the seconds
/// left, then its progress, and at the end it stops and tells that it has finished.
///
/// A callback may restart, stop or destroy the timer. What a callback throws is logged.
class CountdownTimer {
public:
    using TickCallback = std::function<void(int secondsLeft)>;
    using ProgressCallback = std::function<void(float progress)>;
    using FinishCallback = std::function<void()>;

    /// Any callback may be null. They are first called from in here.
    CountdownTimer(const TimeManager& time, SignalBus& signals, int startTime, int duration, TickCallback tick,
                   ProgressCallback progress, FinishCallback finish);
    CountdownTimer(const CountdownTimer&) = delete;
    ~CountdownTimer() { ++*_generation; }

    bool IsPlaying() const { return static_cast<bool>(_everySecond); }
    int StartTime() const { return _startTime; }
    /// Never negative.
    int TimeLeft() const { return _timeLeft; }
    /// 1 at the end, and for a timer without a duration.
    float Progress() const { return _progress; }

    /// A playing timer takes the new times at the next second; a stopped one plays again and reports at once.
    void Restart(int startTime, int duration);
    /// Reports at once, but does not play a stopped timer again.
    void UpdateDuration(int duration);
    void Stop() { _everySecond.Reset(); }

    /// A playing timer reports at once, to all its listeners. To unsubscribe, end the subscription.
    Subscription SubscribeToTick(TickCallback tick);
    Subscription SubscribeToProgress(ProgressCallback progress);
    Subscription SubscribeToFinish(FinishCallback finish);

private:
    void Play();
    void Evaluate();
    Subscription ReportAfter(Subscription subscription);

    const TimeManager& _time;
    SignalBus& _signals;
    int _startTime;
    int _duration;
    int _timeLeft = 0;
    float _progress = 0;
    /// Goes up with each report and at the timer's end. Shared, so that a report can still read it then.
    std::shared_ptr<unsigned> _generation = std::make_shared<unsigned>();
    Event<int> _ticked;
    Event<float> _progressed;
    Event<> _finished;
    Subscription _everySecond;
};

}  // namespace Ombrel::Engine
