/*
 * Binds the fixture's own members into its container and moves clock and frame loop together, so
 * that time passes only when a test steps.
 */
#include "support/kit_test.h"

#include "kit/base/tasks/thread_pool.h"

namespace Ombrel::Kit {

KitTest::KitTest() {
    container.BindInstance(files).As<Files>();
    container.BindInstance(clock).As<Clock>();
    container.BindInstance(random);
    container.BindInstance(signals);
    container.BindInstance(loop);
}

void KitTest::Step(int frames, double seconds) {
    for (int frame = 0; frame < frames; ++frame) {
        loop.Pool().WaitUntilIdle();
        // Rounded up to whole ticks, so the clock never advances by less than the loop is told.
        clock.Skip(std::chrono::ceil<TimeSpan>(std::chrono::duration<double>(seconds)));
        loop.Step(seconds);
    }
}

// Rounded to the nearest frame: 1 second gives 30 frames, 0.01 seconds gives none.
void KitTest::Pass(double seconds) { Step(static_cast<int>(std::lround(seconds / FrameSeconds))); }

bool KitTest::StepUntil(FunctionRef<bool()> condition, int mostFrames) {
    // The condition is asked before the first frame, so one that already holds costs no frame.
    for (int frame = 0; !condition(); ++frame) {
        if (frame == mostFrames) {
            ADD_FAILURE() << "Still waiting after " << mostFrames << " frames";
            return false;
        }
        Step();
    }
    return true;
}

}  // namespace Ombrel::Kit
