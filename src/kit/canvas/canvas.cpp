/*
 * Fits two kinds of rectangles to the display: a canvas by scale, size and position, a safe area
 * by its anchors alone. Both fit themselves when enabled and again whenever the display is
 * resized.
 */
#include "kit/canvas/canvas.h"

#include "kit/device/display.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(Canvas)
COMPONENT(SafeArea)

float Canvas::Match() const {
    const Vec2 ratio = _display->Size() / _referenceSize;
    return _match.value_or(ratio.X < ratio.Y ? 0 : 1);
}

void Canvas::SetMatch(std::optional<float> match) {
    if (Change(_match, match)) CoverScreen();
}

float Canvas::ScaleFactor() const {
    // On a display of 2560 by 720 with a reference of 1280 by 720 the ratios are 2 and 1. An unset
    // match is then 1, the height, and the factor is 1; a match of 0.5 would give about 1.41.
    const Vec2 ratio = _display->Size() / _referenceSize;
    return std::pow(ratio.X, 1 - Match()) * std::pow(ratio.Y, Match());
}

void Canvas::OnEnable() {
    CanvasPlane::OnEnable();
    KeepWhileRunning(_display->Resized.On([this] { CoverScreen(); }));
    CoverScreen();
}

void Canvas::CoverScreen() {
    if (!IsRunning()) return;
    const float factor = ScaleFactor();
    const Vec2 inherited = Object().Parent()->ToWorld().Scale();
    // A factor or an inherited scale of zero would put infinities into the divisions below. The
    // negated comparison also turns away a factor that is not a number.
    if (!(factor > 0) || inherited.X == 0 || inherited.Y == 0) return;

    // Divided by the scale from above, so that the canvas ends up at `factor` in the world
    // whatever its ancestors do.
    Object().SetLocalScale(Vec2{factor, factor} / inherited);
    OwnRect().SetSize(_display->Size() / factor);
    Object().SetWorldPosition(_display->Size() * OwnRect().Pivot());
}

void SafeArea::SetIgnored(bool isIgnored) {
    if (Change(_isIgnored, isIgnored)) Fit();
}

void SafeArea::OnEnable() {
    KeepWhileRunning(_display->Resized.On([this] { Fit(); }));
    Fit();
}

void SafeArea::Fit() {
    const Vec2 screen = _display->Size();
    if (screen.X > 0 && screen.Y > 0) FitTo(_isIgnored ? Rect{{}, screen} : _display->SafeArea(), screen);
}

// As anchors, which hold whether the canvas above has heard of the new size yet or not.
void SafeArea::FitTo(Rect safe, Vec2 screen) {
    OwnRect().SetAnchors({safe.Min / screen, safe.Max / screen});
    OwnRect().SetExtraSize({});
    OwnRect().SetOffset({});
}

}  // namespace Ombrel::Kit
