#pragma once

#include "kit/canvas/canvas_plane.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

class Display;

/// The root of an interface. It covers the screen and is drawn over the world. It scales its object so that views can
/// be made for one reference size, while a world position below it is a screen pixel.
class Canvas : public CanvasPlane, public IDrawsBranch {
public:
    /// What the scale follows: 0 is the screen's width, 1 its height, between them both. Unless it is set, it is
    /// whichever of the two keeps the whole reference size on the screen.
    float Match() const;
    void SetMatch(std::optional<float> match);

    /// Screen pixels for each canvas unit.
    float ScaleFactor() const;

protected:
    void OnEnable() override;
    void OnParentChanged(bool /*keptWorldPlace*/) override { CoverScreen(); }

private:
    void CoverScreen();

    Vec2 _referenceSize{1280, 720};
    std::optional<float> _match;
    Inject<Display> _display;

    RECORD_FRIEND(Canvas);
};
RECORD_DERIVED(Canvas, CanvasPlane, _referenceSize, _match)

/// Keeps its rectangle on the part of the screen that no notch or system bar covers.
class SafeArea : public Widget {
public:
    /// While ignored, the rectangle covers the whole screen.
    void SetIgnored(bool isIgnored);

protected:
    void OnEnable() override;

    /// Given the safe part of a screen of this size, in pixels.
    virtual void FitTo(Rect safe, Vec2 screen);

private:
    void Fit();

    bool _isIgnored = false;
    Inject<Display> _display;

    RECORD_FRIEND(SafeArea);
};
RECORD(SafeArea, _isIgnored)

}  // namespace Ombrel::Kit
