// What a task can wait for on the frame loop, beside `BeforeDrawing`, which has a header of its own: before_drawing.h.
// Each of these really waits: the task never goes on inside the call.
#pragma once

#include "kit/base/tasks/frame_loop.h"

namespace Ombrel::Kit {

/// Goes on in the frame that begins `count` frames after this one.
class [[nodiscard]] Frames : public FrameWaiter {
public:
    explicit Frames(int count) : _loop(FrameLoop::Current()), _last(_loop.Frame() + count) {}

    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        _task = &waiting.promise();
        _loop.WakeWhenOver(*this);
    }
    void await_resume() const noexcept {}

private:
    bool IsOver() override { return _loop.Frame() >= _last; }

    FrameLoop& _loop;
    std::int64_t _last;
};

inline Frames NextFrame() { return Frames(1); }

/// Goes on after layout and drawing.
class [[nodiscard]] EndOfFrame : public FrameWaiter {
public:
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        _task = &waiting.promise();
        FrameLoop::Current().WakeAtEndOfFrame(*this);
    }
    void await_resume() const noexcept {}
};

namespace Detail {

template <void (FrameLoop::*SetAlarm)(double, FrameWaiter&)>
class [[nodiscard]] Sleep : public FrameWaiter {
public:
    explicit Sleep(double seconds) : _seconds(seconds > 0 ? seconds : 0) {}

    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        _task = &waiting.promise();
        (FrameLoop::Current().*SetAlarm)(_seconds, *this);
    }
    void await_resume() const noexcept {}

private:
    double _seconds;
};

}  // namespace Detail

/// Goes on in the first frame at or past so many seconds of game time. A sleeping task costs nothing.
using Delay = Detail::Sleep<&FrameLoop::WakeAfter>;

/// As `Delay`, whatever the time scale is.
using RealDelay = Detail::Sleep<&FrameLoop::WakeAfterRealTime>;

/// Tests the condition exactly once a frame, the first time when tasks next go on. Its error is thrown in the task.
/// With a limit in seconds of game time it gives up then; `co_await` tells whether the condition came true.
template <std::predicate Condition>
class [[nodiscard]] Until : public FrameWaiter {
public:
    explicit Until(Condition condition, double limit = std::numeric_limits<double>::infinity())
        : _condition(std::move(condition)), _loop(FrameLoop::Current()), _deadline(_loop.Time() + limit) {}

    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) {
        _task = &waiting.promise();
        _loop.WakeWhenOver(*this);
    }
    bool await_resume() const {
        if (_error) std::rethrow_exception(_error);
        return _isMet;
    }

private:
    bool IsOver() override {
        bool isOver = true;
        _task->RunInside([&] {
            try {
                _isMet = _condition();
                isOver = _isMet || _loop.Time() >= _deadline;
            } catch (...) {
                _error = std::current_exception();
            }
        });
        return isOver;
    }

    Condition _condition;
    FrameLoop& _loop;
    double _deadline;
    std::exception_ptr _error;
    bool _isMet = false;
};

}  // namespace Ombrel::Kit
