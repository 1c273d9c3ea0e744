#pragma once

#include <functional>
#include <memory>

#include "core/engine/time/saved_moment.h"
#include "kit/base/date_time.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class TimeManager;

/// Counts down on the game's clock. It is a member of its owner and stops with it:
///
///     _craft.Start(startTime, seconds, [this] { Finish(); });
///
/// Each second it tells the seconds left, then its progress, and at the end it stops and tells that it has finished.
/// It stores first and reports second, so one whose end has passed finishes inside `Start`, and may start the next
/// from there. A callback may also stop or destroy it. What a callback throws is logged.
class Countdown {
public:
    using TickCallback = std::function<void(int secondsLeft)>;
    using ProgressCallback = std::function<void(float progress)>;
    using FinishCallback = std::function<void()>;

    Countdown() = default;
    Countdown(const Countdown&) = delete;
    ~Countdown();

    /// These replace the times and the callbacks of an earlier start, and report at once. Any callback may be null.
    void Start(SavedMoment start, int duration, FinishCallback finish = nullptr);
    void Start(SavedMoment start, int duration, TickCallback tick, ProgressCallback progress, FinishCallback finish);
    /// From now. Throws `std::overflow_error` for a date that is 68 years or more away.
    void StartUntil(DateTime endDate, FinishCallback finish = nullptr);

    /// Keeps the callbacks. A playing one takes the new times at the next second; a stopped one plays again and reports
    /// at once.
    void Restart(SavedMoment start, int duration);
    /// Reports at once, but does not play a stopped one again.
    void UpdateDuration(int duration);
    void Stop();

    bool IsPlaying() const { return static_cast<bool>(_everySecond); }
    int StartTime() const { return _start.Seconds(); }
    int Duration() const { return _duration; }
    /// Never negative.
    int TimeLeft() const { return _timeLeft; }
    /// 1 at the end, and for a countdown without a duration.
    float Progress() const { return _progress; }

    /// For onlookers, such as a window: they hear after the owner, and stay over a new start. A playing countdown
    /// reports at once, to all its listeners.
    Subscription SubscribeToTick(TickCallback tick);
    Subscription SubscribeToProgress(ProgressCallback progress);
    Subscription SubscribeToFinish(FinishCallback finish);

private:
    /// Shared, so that a report can go on reading it when a callback has replaced it or destroyed the countdown.
    struct Run;

    void Play();
    void Evaluate();
    void Finish(const Run& run);
    Subscription ReportAfter(Subscription subscription);

    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
    SavedMoment _start;
    int _duration = 0;
    int _timeLeft = 0;
    float _progress = 0;
    std::shared_ptr<Run> _run;
    std::shared_ptr<bool> _alive = std::make_shared<bool>();
    Event<int> _ticked;
    Event<float> _progressed;
    Event<> _finished;
    Subscription _everySecond;
};

}  // namespace Ombrel::Engine
