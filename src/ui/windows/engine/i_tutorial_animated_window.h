#pragma once

#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// A window that presents itself in a lesson.
class ITutorialAnimatedWindow {
public:
    /// The window says what each state shows. The task ends with the animation.
    virtual Task<> AnimateState(int state) = 0;

protected:
    ~ITutorialAnimatedWindow() = default;
};

}  // namespace Ombrel::Engine
