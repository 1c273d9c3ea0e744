/*
 * Runs one thread's work frame by frame. `Step` moves the clocks, then fires the phases and,
 * between them, delivers letters from other threads and wakes tasks. A waiting task stands in one
 * of four queues: polled, by game time, by real time, or for the end of the frame. The turn number
 * from `Enqueue` lets `CollectDue` merge the first three into one order.
 */
#include "kit/base/tasks/frame_loop.h"

#include "kit/base/tasks/mailbox.h"
#include "kit/base/tasks/thread_pool.h"

namespace Ombrel::Kit {
namespace {

thread_local FrameLoop* currentLoop = nullptr;

/// Delays are given as floats and frames add up as doubles: 0.3 s must be over after three frames of 0.1 s.
constexpr double TimeTolerance = 1e-6;

}  // namespace

// Shadows the loop that was current, until the destructor restores it; nested loops must therefore
// go in reverse order.
FrameLoop::FrameLoop()
    : _inbox(std::make_shared<Mailbox>()),
      _pool(std::make_unique<ThreadPool>()),
      _outer(std::exchange(currentLoop, this)) {}

FrameLoop::~FrameLoop() {
    // The pool goes first: it finishes its jobs while the inbox still takes their letters, which
    // `Close` then drops unrun.
    _pool.reset();
    _inbox->Close();
    currentLoop = _outer;
}

FrameLoop& FrameLoop::Current() {
    if (!currentLoop) throw std::logic_error("This thread has no frame loop");
    return *currentLoop;
}

void FrameLoop::Step(double realSeconds) {
    ++_frame;
    _realTime += realSeconds;
    _time += realSeconds * _timeScale;
    _realDeltaTime = static_cast<float>(realSeconds);
    _deltaTime = static_cast<float>(realSeconds * _timeScale);

    Run(Phase::Input);
    _inbox->Deliver();
    Run(Phase::Tweens);
    Run(Phase::Animators);
    WakeTasks();
    Run(Phase::Update);
    Run(Phase::LateUpdate);
    Run(Phase::Layout);
    Run(Phase::Draw);
    WakeEndOfFrameTasks();
    Run(Phase::Cleanup);
}

void FrameLoop::WakeWhenOver(FrameWaiter& waiter) { Enqueue(_polled, waiter); }
void FrameLoop::WakeAfter(double seconds, FrameWaiter& waiter) { Enqueue(_alarms[_time + seconds], waiter); }
void FrameLoop::WakeAfterRealTime(double seconds, FrameWaiter& waiter) {
    Enqueue(_realAlarms[_realTime + seconds], waiter);
}
void FrameLoop::WakeAtEndOfFrame(FrameWaiter& waiter) { Enqueue(_atEndOfFrame, waiter); }

void FrameLoop::Enqueue(Chain<FrameWaiter>& chain, FrameWaiter& waiter) {
    waiter._turn = ++_turns;
    chain.PushBack(waiter);
}

void FrameLoop::CollectDue(Chain<FrameWaiter>& due) {
    std::vector<FrameWaiter*> rung;
    const auto ring = [&rung](Alarms& alarms, double now) {
        for (auto next = alarms.begin(); next != alarms.end() && next->first <= now + TimeTolerance;
             next = alarms.erase(next))
            while (FrameWaiter* waiter = next->second.PopFront()) rung.push_back(waiter);
    };
    ring(_alarms, _time);
    ring(_realAlarms, _realTime);

    std::ranges::sort(rung, {}, &FrameWaiter::_turn);
    // `_polled` is already sorted by turn, so this is a merge: polled turns 1 and 4 and an alarm
    // of turn 3 give 1, 3, 4.
    for (FrameWaiter* waiter : rung) {
        while (!_polled.IsEmpty() && _polled.Front()->_turn < waiter->_turn) due.PushBack(*_polled.PopFront());
        due.PushBack(*waiter);
    }
    due.Append(_polled);
}

void FrameLoop::WakeTasks() {
    Chain<FrameWaiter> due;
    CollectDue(due);

    // Waits that begin during this pass line up in `_polled`, behind those that are still going on.
    Chain<FrameWaiter> stillWaiting;
    // The waiter stays in `due` while it is asked, so it drops out if its condition ends the task.
    while (FrameWaiter* waiter = due.Front()) {
        const bool isOver = waiter->IsOver();
        if (waiter != due.Front()) continue;  // Its own condition ended its task.
        if (isOver)
            waiter->Wake();
        else
            stillWaiting.PushBack(*waiter);
    }
    // Older waits go before new ones, which keeps `_polled` sorted by turn for `CollectDue`.
    stillWaiting.Append(_polled);
    _polled.Append(stillWaiting);
}

void FrameLoop::WakeEndOfFrameTasks() {
    Chain<FrameWaiter> due;
    // Emptied first, so a task that waits here again is woken in the next frame, not in this loop.
    due.Append(_atEndOfFrame);
    while (FrameWaiter* waiter = due.PopFront()) waiter->Wake();
}

}  // namespace Ombrel::Kit
