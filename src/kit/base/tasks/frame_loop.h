#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

class Mailbox;
class ThreadPool;

/// The steps of a frame, in their order. Between them, the loop does its own work.
enum class Phase {
    Input,
    // Network answers and finished pool work come back.
    Tweens,
    Animators,
    // Tasks whose wait is over go on, in the order in which they began to wait.
    Update,
    LateUpdate,
    Layout,
    Draw,
    // Tasks that wait for the end of the frame go on.
    Cleanup,
};

/// A task's wait for some later frame; see waits.h.
class FrameWaiter : public Waiter {
public:
    /// Asked once a frame, and never again after it said yes.
    virtual bool IsOver() { return true; }

protected:
    ~FrameWaiter() = default;

private:
    friend class FrameLoop;

    std::uint64_t _turn = 0;
};

/// The heartbeat of the main thread. Whoever owns it calls `Step`: the application in real time, a test as it likes.
/// There is one for each thread at a time, and it is made before the container and goes after it.
class FrameLoop {
public:
    FrameLoop();
    FrameLoop(const FrameLoop&) = delete;
    /// Lets work on the pool finish first, so that no file stays half written.
    ~FrameLoop();

    /// The loop of this thread; throws `std::logic_error` when there is none.
    static FrameLoop& Current();

    /// Runs one frame, `realSeconds` after the last. Errors of what it calls are logged, and the frame goes on.
    void Step(double realSeconds);

    template <class F>
    Subscription On(Phase phase, F work) {
        return _phases[std::to_underlying(phase)].On(std::move(work));
    }

    /// How many frames have begun.
    std::int64_t Frame() const { return _frame; }

    /// Seconds of game time, which follows the time scale: of this frame, and since the start.
    float DeltaTime() const { return _deltaTime; }
    double Time() const { return _time; }

    /// The same without the time scale.
    float RealDeltaTime() const { return _realDeltaTime; }
    double RealTime() const { return _realTime; }

    /// What the player does is heard at the start of a frame, and may have been done at any time since the one before.
    double EarliestInput() const { return _realTime - _realDeltaTime; }

    void SetTimeScale(float scale) { _timeScale = scale; }

    /// The way back to this thread for other threads. They may keep it longer than the loop lives.
    const std::shared_ptr<Mailbox>& Inbox() const { return _inbox; }
    ThreadPool& Pool() { return *_pool; }

    void WakeWhenOver(FrameWaiter& waiter);
    void WakeAfter(double seconds, FrameWaiter& waiter);
    void WakeAfterRealTime(double seconds, FrameWaiter& waiter);
    void WakeAtEndOfFrame(FrameWaiter& waiter);

private:
    /// Sleeping tasks by the time at which they wake.
    using Alarms = std::map<double, Chain<FrameWaiter>>;

    void Run(Phase phase) { _phases[std::to_underlying(phase)].FireGuarded(); }
    void Enqueue(Chain<FrameWaiter>& chain, FrameWaiter& waiter);
    void CollectDue(Chain<FrameWaiter>& due);
    void WakeTasks();
    void WakeEndOfFrameTasks();

    std::array<Event<>, std::to_underlying(Phase::Cleanup) + 1> _phases;
    Chain<FrameWaiter> _polled;
    Chain<FrameWaiter> _atEndOfFrame;
    Alarms _alarms;
    Alarms _realAlarms;
    std::uint64_t _turns = 0;

    std::int64_t _frame = 0;
    double _time = 0;
    double _realTime = 0;
    float _deltaTime = 0;
    float _realDeltaTime = 0;
    float _timeScale = 1;

    std::shared_ptr<Mailbox> _inbox;
    std::unique_ptr<ThreadPool> _pool;
    FrameLoop* _outer;
};

}  // namespace Ombrel::Kit
