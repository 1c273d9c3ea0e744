#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Kit {
class CanvasPlanes;
}

namespace Ombrel::Engine {

/// Behind a window's content, it takes the clicks beside that.
class ClickCatcher : public Button {
public:
    /// For a window that lets the HUD shine: its counters can be tapped as if the catcher were not there. Whatever else
    /// lies behind, such as another window, stays out of reach.
    void LetHudThrough(bool letsThrough) { _letsHudThrough = letsThrough; }

    bool StopsPointer(Vec2 point) const override { return !_isAside && !(_letsHudThrough && IsForHud(point)); }

private:
    bool IsForHud(Vec2 point) const;

    bool _letsHudThrough = false;
    mutable bool _isAside = false;
    Inject<CanvasPlanes> _planes;
};

}  // namespace Ombrel::Engine
