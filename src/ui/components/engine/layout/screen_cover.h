#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {
class Display;
}

namespace Ombrel::Engine {

/// For the picture behind a window that fills the screen: grows evenly where a screen is wider or higher than the
/// picture, so that the town never shows beside it. What lies on the picture keeps its size.
class ScreenCover : public Widget {
protected:
    void OnCreate() override { _leastSize = OwnRect().Size(); }
    void OnEnable() override;

private:
    void Cover();

    Vec2 _leastSize;
    Inject<Display> _display;
};

}  // namespace Ombrel::Engine
