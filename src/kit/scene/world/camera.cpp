/*
 * Converts between world units and pixels, and draws the world as one camera sees it. The
 * conversions share PixelsPerUnit, which looks at the height alone, so a wider picture shows more
 * at the sides. While enabled, the camera is in the scenery's list.
 */
#include "kit/scene/world/camera.h"

#include "kit/device/pictures/painter.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Kit {

COMPONENT(Camera)

bool Camera::Sees(const SceneObject& object) const {
    return _layers.empty() || std::ranges::find(_layers, object.Layer()) != _layers.end();
}

void Camera::DrawInto(Texture& target) const {
    Painter& painter = GetStage().GetPainter();
    painter.DrawInto(target, _background, [&] { GetStage().GetScenery().Draw(painter, *this); });
    MarkChanged();
}

Vec2 Camera::PixelSize() const { return _target ? _target->Size() : GetStage().ScreenSize(); }

Vec2 Camera::ScreenToWorld(Vec2 pixel) const {
    // The reverse of WorldToTarget: the picture's middle gives the object's own position.
    return Object().WorldPosition() + (pixel - PixelSize() / 2) / PixelsPerUnit(PixelSize());
}

Vec2 Camera::WorldToViewport(Vec2 point) const {
    const Vec2 pixel = WorldToScreen(point), size = PixelSize();
    return {pixel.X / size.X, pixel.Y / size.Y};
}

Rect Camera::View(Vec2 pixelSize) const {
    return Rect::Around(Object().WorldPosition(), pixelSize / PixelsPerUnit(pixelSize));
}

Affine Camera::WorldToTarget(Vec2 pixelSize) const {
    const float scale = PixelsPerUnit(pixelSize);
    return Affine::Of(pixelSize / 2 - Object().WorldPosition() * scale, {scale, scale});
}

// With a half height of 5, 1080 pixels give 1080 / 2 / 5 = 108 per unit. The lower limit prevents
// division by zero and a flipped picture.
float Camera::PixelsPerUnit(Vec2 pixelSize) const { return pixelSize.Y / 2 / std::max(_halfHeight, 0.001f); }

void Camera::OnEnable() { GetStage().GetScenery()._cameras.push_back(this); }

void Camera::OnDisable() { std::erase(GetStage().GetScenery()._cameras, this); }

}  // namespace Ombrel::Kit
