#pragma once

#include <thread>

#include "kit/base/tasks/frame_loop.h"

namespace Ombrel::Kit {

/// For tests with real peers, which take real time: runs a frame of `frameSeconds` about every millisecond until the
/// condition holds. After ten minutes, which a busy machine may need, it fails the test and says no.
inline bool RunUntil(FunctionRef<bool()> condition, double frameSeconds = 0.005) {
    const auto deadline = std::chrono::steady_clock::now() + 10min;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > deadline) {
            ADD_FAILURE() << "Still waiting after ten minutes";
            return false;
        }
        std::this_thread::sleep_for(1ms);
        FrameLoop::Current().Step(frameSeconds);
    }
    return true;
}

template <class T>
T RunToEnd(Task<T> task) {
    if (!RunUntil([&] { return task.IsDone(); })) throw std::runtime_error("The task never ended");
    return task.TakeResult();
}

}  // namespace Ombrel::Kit
