#include "ui/components/engine/rect_transform_utils.h"

#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine::RectTransformUtils {
namespace {

void PlaceCorner(CanvasRect& rect, Vec2 corner, Vec2 position) {
    SetPivotPosition(rect, position + (rect.Pivot() - corner) * rect.Size());
}

}  // namespace

void SetDefaultScale(CanvasRect& rect) { rect.Object().SetLocalScale({1, 1}); }

void SetPivotAndAnchors(CanvasRect& rect, Vec2 point) {
    rect.SetPivot(point);
    rect.SetAnchors(Anchors::At(point));
}

void SetPivotPosition(CanvasRect& rect, Vec2 position) { rect.Object().SetLocalPosition(position); }
void SetLeftBottomPosition(CanvasRect& rect, Vec2 position) { PlaceCorner(rect, {0, 0}, position); }
void SetLeftTopPosition(CanvasRect& rect, Vec2 position) { PlaceCorner(rect, {0, 1}, position); }
void SetRightBottomPosition(CanvasRect& rect, Vec2 position) { PlaceCorner(rect, {1, 0}, position); }
void SetRightTopPosition(CanvasRect& rect, Vec2 position) { PlaceCorner(rect, {1, 1}, position); }

Rect GetScreenRect(const CanvasRect& rect) {
    const Stage& stage = rect.GetStage();
    const Camera* camera = rect.Object().FindInParents<Canvas>() ? nullptr : stage.GetScenery().MainCamera();
    const auto onScreen = [&](Vec2 corner) {
        if (camera) corner = camera->WorldToScreen(corner);
        return Vec2{corner.X, stage.ScreenSize().Y - corner.Y};
    };
    const auto [lowerLeft, upperLeft, upperRight, lowerRight] = rect.WorldCorners();
    return {onScreen(upperLeft), onScreen(lowerRight)};
}

float ShiftIntoSafeArea(Rect span, Rect safeArea, float margin) {
    return std::min(std::max(safeArea.Min.X + margin - span.Min.X, 0.f), safeArea.Max.X - margin - span.Max.X);
}

}  // namespace Ombrel::Engine::RectTransformUtils
