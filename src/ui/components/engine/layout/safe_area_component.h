#pragma once

#include "kit/canvas/canvas.h"

namespace Ombrel::Engine {

/// A safe area that keeps the same margin on the left and the right, and gives a little of the margins back.
class SafeAreaComponent : public SafeArea {
private:
    void FitTo(Rect safe, Vec2 screen) override;

    bool _conformX = true;
    bool _conformY = true;
    bool _xBorderIsMirror = true;
    int antiSafeX = 30;  // pixels given back on each side
    int antiSafeY = 25;  // pixels by which the panel moves down when there is a margin below it

    RECORD_FRIEND(SafeAreaComponent);
};
RECORD_DERIVED(SafeAreaComponent, SafeArea, _conformX, _conformY, _xBorderIsMirror, antiSafeX, antiSafeY)

/// Chooses once, by the shape of the screen, how far the `Canvas` on its object follows the width or the height.
class ScaleWindowCanvasComponent : public Component {
protected:
    void OnStart() override;

private:
    float tallMatch = 0.1f;
    float middleMatch = 0.5f;
    float wideMatch = 0.9f;

    RECORD_FRIEND(ScaleWindowCanvasComponent);
};
RECORD(ScaleWindowCanvasComponent, tallMatch, middleMatch, wideMatch)

}  // namespace Ombrel::Engine
