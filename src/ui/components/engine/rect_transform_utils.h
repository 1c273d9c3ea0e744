#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Kit {
class CanvasRect;
}

namespace Ombrel::Engine {

/// Places a rectangle by one of its corners. Its size, and changes of it around the pivot, are `CanvasRect`'s own.
namespace RectTransformUtils {

void SetDefaultScale(CanvasRect& rect);

/// The pivot and all anchors become this one point.
void SetPivotAndAnchors(CanvasRect& rect, Vec2 point);

/// Positions are in the parent's space.
void SetPivotPosition(CanvasRect& rect, Vec2 position);
void SetLeftBottomPosition(CanvasRect& rect, Vec2 position);
void SetLeftTopPosition(CanvasRect& rect, Vec2 position);
void SetRightBottomPosition(CanvasRect& rect, Vec2 position);
void SetRightTopPosition(CanvasRect& rect, Vec2 position);

/// In pixels from the screen's UPPER left, as the platform counts. One on a canvas in the world is seen through the
/// main camera.
Rect GetScreenRect(const CanvasRect& rect);

/// How far a span of the screen must move sideways to lie `margin` pixels inside the safe area. Of one that is too
/// wide, the right end does.
float ShiftIntoSafeArea(Rect span, Rect safeArea, float margin);

}  // namespace RectTransformUtils

}  // namespace Ombrel::Engine
