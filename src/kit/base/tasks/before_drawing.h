#pragma once

#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/frame_loop.h"

namespace Ombrel::Kit {

/// Goes on when the frame is laid out and not yet drawn: for what follows the layout, and may never be seen without.
inline Task<> BeforeDrawing() {
    const Completion<> laidOut;
    const Subscription layout = FrameLoop::Current().On(Phase::Layout, [laidOut] { laidOut.Set(); });
    co_await laidOut;
}

}  // namespace Ombrel::Kit
