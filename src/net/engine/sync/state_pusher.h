#pragma once

#include <span>
#include <string>
#include <vector>

#include "kit/base/records/value.h"
#include "kit/base/tasks/task.h"
#include "net/engine/verbose_log.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class ISyncService;
class RuntimeModelProvider;

/// Decides when changed state goes to the server.
///
/// The server keeps whatever arrives last, and a failed push is repeated with the values that it had. So a push never
/// stays alive beside a newer one: a delayed push waits for the one before, and an immediate push withdraws it.
class StatePusher {
public:
    static constexpr int PushDelayFrameCount = 200;
    /// As long as those frames usually take. A weak machine, with fewer frames a second, saves as often.
    static constexpr double PushDelaySeconds = PushDelayFrameCount / 30.0;

    /// Starts the countdown unless it runs. `filter` names the models that are meant; none means all.
    void Schedule(std::span<const std::string> filter);

    /// Ends the countdown, for what a crash must not undo, or another device may look for next.
    void Hurry() { _frames = PushDelayFrameCount; }

    /// Once a frame.
    void Tick();

    /// Pushes at once, for the moment in which the game may be stopped; the keys stay marked. Leaving comes as several
    /// signals in a row, so the same changes go out only once until `Rearm`.
    void PushOnLeaving();

    /// As `PushOnLeaving`, but being the last chance, it also repeats a push that failed.
    void PushOnQuitting();

    void Rearm() { _pushedOnLeaving.Clear(); }

    /// Withdraws what is scheduled or under way.
    void Cancel();

    bool IsBusy() const { return _isCountingDown || !_delayedPush.IsEmpty(); }

private:
    bool IsDelayOver() const;
    Task<> PushDelayed();
    void StopByError();

    Inject<SignalBus> _signals;
    Inject<RuntimeModelProvider> _models;
    Inject<ISyncService> _sync;
    VerboseLog _verbose;

    std::vector<std::string> _filter;
    bool _isCountingDown = false;
    int _frames = 0;
    double _scheduledAt = 0;
    Value::Map _pushedOnLeaving;
    bool _hasLeavingPushFailed = false;
    TaskScope _delayedPush;
};

}  // namespace Ombrel::Engine
