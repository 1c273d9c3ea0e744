#pragma once

#include "kit/base/wiring/event.h"

namespace Ombrel::Engine {

class IUITutorialTarget;

/// A window in which the tutorial leads the player along several targets, such as the crates of a truck.
class IHighlightableWindow {
public:
    /// The player has done what there is to do with this target.
    Event<IUITutorialTarget&> ActionDone;

protected:
    ~IHighlightableWindow() = default;
};

}  // namespace Ombrel::Engine
