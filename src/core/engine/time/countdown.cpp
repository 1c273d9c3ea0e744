/*
 * Turns a start and a duration into reports of the seconds left, the progress and the end, driven
 * by `EverySecondSignal`. Starting leads through `Play` to `Evaluate`, which stores the new
 * values, tells each one to the owner's callback in `_run` and then to the subscribed listeners,
 * and goes on to `Finish` at zero. Because a callback may call back into these methods, a report
 * takes a number from `Generation` and gives up once that has changed.
 */
#include "core/engine/time/countdown.h"

#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/log.h"
#include "kit/base/numbers.h"

namespace Ombrel::Engine {

struct Countdown::Run {
    TickCallback Tick;
    ProgressCallback Progress;
    FinishCallback Finish;
    /// Goes up whenever a report under way must not go on.
    unsigned Generation = 0;
};

namespace {

void Call(const auto& callback, auto... arguments) {
    if (callback) Guarded("A countdown's callback failed", [&] { callback(arguments...); });
}

}  // namespace

Countdown::~Countdown() { Stop(); }

void Countdown::Start(SavedMoment start, int duration, FinishCallback finish) {
    Start(start, duration, nullptr, nullptr, std::move(finish));
}

void Countdown::Start(SavedMoment start, int duration, TickCallback tick, ProgressCallback progress,
                      FinishCallback finish) {
    // Makes `IsPlaying` false, so that `Restart` plays and reports at once, and voids a report of
    // the old run that is still under way.
    Stop();
    _run = std::make_shared<Run>(std::move(tick), std::move(progress), std::move(finish));
    Restart(start, duration);
}

void Countdown::StartUntil(DateTime endDate, FinishCallback finish) {
    const double duration = TotalSeconds(endDate - _time->CurrentDateTime());
    // Checked before the conversion to `int`, which a larger value would not fit.
    if (std::abs(duration) > std::numeric_limits<int>::max())
        throw std::overflow_error(Format("{0} is too far away for a countdown", endDate.ToText()));
    Start(_time->CurrentTime(), RoundEven(duration), std::move(finish));
}

void Countdown::Restart(SavedMoment start, int duration) {
    _start = start;
    _duration = duration;
    if (!IsPlaying()) Play();
}

void Countdown::UpdateDuration(int duration) {
    _duration = duration;
    if (_run) Evaluate();
}

void Countdown::Stop() {
    _everySecond.Reset();
    if (_run) ++_run->Generation;
}

Subscription Countdown::SubscribeToTick(TickCallback tick) { return ReportAfter(_ticked.On(std::move(tick))); }

Subscription Countdown::SubscribeToProgress(ProgressCallback progress) {
    return ReportAfter(_progressed.On(std::move(progress)));
}

Subscription Countdown::SubscribeToFinish(FinishCallback finish) {
    return ReportAfter(_finished.On(std::move(finish)));
}

Subscription Countdown::ReportAfter(Subscription subscription) {
    if (IsPlaying()) Evaluate();
    return subscription;
}

void Countdown::Play() {
    if (!_run) _run = std::make_shared<Run>();
    // Subscribes before the first report, so that `Finish` can unsubscribe a countdown that is
    // over already; the other way round it would keep ticking after its end.
    _everySecond = _signals->On<EverySecondSignal>([this] { Evaluate(); });
    Evaluate();
}

void Countdown::Evaluate() {
    // A callback may stop or destroy the countdown, or have it report anew; the rest of this report is then void.
    const std::shared_ptr<Run> run = _run;
    const auto isVoid = [&run, mine = ++run->Generation] { return run->Generation != mine; };

    _timeLeft = _start.SecondsLeft(_time->CurrentTime(), _duration);
    // With a duration of 10 and 4 seconds left, 6 / 10 gives 0.6.
    _progress = _duration > 0 ? static_cast<float>(_duration - _timeLeft) / static_cast<float>(_duration) : 1;

    Call(run->Tick, _timeLeft);
    if (!isVoid()) _ticked.FireGuarded(_timeLeft);
    if (!isVoid()) Call(run->Progress, _progress);
    if (!isVoid()) _progressed.FireGuarded(_progress);
    if (!isVoid() && _timeLeft == 0) Finish(*run);
}

void Countdown::Finish(const Run& run) {
    // Onlookers hear of the end also when the owner has started the next one from it.
    const std::weak_ptr<bool> alive = _alive;
    // Must come before the callback, which may start the next run: a later stop would end that
    // one.
    Stop();
    Call(run.Finish);
    if (!alive.expired()) _finished.FireGuarded();
}

}  // namespace Ombrel::Engine
