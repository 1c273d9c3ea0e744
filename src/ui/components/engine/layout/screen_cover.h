#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/widget.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {
class Display;
}

namespace Ombrel::Engine {

/// For the picture behind a window that fills the screen, so that the town never shows beside it. Where a screen is
/// wider than the picture, that grows evenly. Where it is higher, only the upper and lower edges of the picture
/// stretch: what stands before it keeps its size and its place, such as its feet on the floor. A landscape with peaks
/// or houses at an edge, on which nothing stands, `_growsEvenly` there too.
class ScreenCover : public Widget {
protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    void Cover();
    /// As far as the picture is not high enough.
    void StretchEdges(float naturalHeight);

    Vec2 _leastSize;
    bool _growsEvenly = false;
    SpriteRef _picture;  // whose edges stretch; none for a plain colour
    Inject<Display> _display;

    RECORD_FRIEND(ScreenCover);
};
RECORD(ScreenCover, _growsEvenly)

}  // namespace Ombrel::Engine
