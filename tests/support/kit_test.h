#pragma once

#include "kit/base/clock.h"
#include "kit/base/random.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/container.h"
#include "kit/base/wiring/signal_bus.h"
#include "support/failing_files.h"
#include "support/log_capture.h"
#include "support/temporary_folder.h"

namespace Ombrel::Kit {

/// The ground for most tests: a frame loop that the test steps, and a container in which the loop, the signal bus, a
/// clock that follows the frames, a seeded random source and the disk are bound.
class KitTest : public testing::Test {
protected:
    static constexpr double FrameSeconds = 1.0 / 30;

    KitTest();

    /// Runs frames. Work on pool threads is waited for before each, so that tests count the same frames every time.
    void Step(int frames = 1, double seconds = FrameSeconds);

    /// Runs as many frames as these seconds have.
    void Pass(double seconds);

    /// Runs frames until the condition holds; fails the test and says no after `mostFrames`.
    bool StepUntil(FunctionRef<bool()> condition, int mostFrames = 3000);

    /// Runs frames until the task is done, and gives its result or throws its error.
    template <class T>
    T Await(Task<T> task) {
        if (!StepUntil([&] { return task.IsDone(); })) throw std::runtime_error("The task never ended");
        return task.TakeResult();
    }

    LogCapture log;
    TemporaryFolder folder;
    FailingFiles files;
    ManualClock clock;
    Random random{1};
    SignalBus signals;
    FrameLoop loop;
    Container container;
};

}  // namespace Ombrel::Kit
