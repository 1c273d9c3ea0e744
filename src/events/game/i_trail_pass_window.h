#pragma once

#include "kit/base/tasks/task.h"

namespace Ombrel::Tuppet {

/// What the tutorial does with the trail pass's window. Both end with the scroll of its track.
class ITrailPassWindow {
public:
    virtual Task<> ScrollToEnd(bool instantly) = 0;
    /// To the first that has not been taken.
    virtual Task<> ScrollToReward(bool instantly) = 0;

protected:
    ~ITrailPassWindow() = default;
};

}  // namespace Ombrel::Tuppet
