#pragma once

#include "kit/base/color.h"
#include "kit/base/records/record.h"
#include "kit/device/pictures/affine.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

class Texture;

/// Looks straight at the world, centred on its object, and draws it over the whole screen or into a texture.
/// The main camera's background clears the screen; further cameras draw over its picture.
class Camera : public Component {
public:
    /// Half of the world units that are seen from bottom to top: smaller is closer.
    float HalfHeight() const { return _halfHeight; }
    void SetHalfHeight(float halfHeight) { Change(_halfHeight, halfHeight); }

    int Order() const { return _order; }
    void SetOrder(int order) { Change(_order, order); }
    Color Background() const { return _background; }
    void SetBackground(Color color) { Change(_background, color); }

    /// The layers of the objects that it draws; none means all.
    void SetLayers(std::vector<int> layers) { Change(_layers, layers); }
    bool Sees(const SceneObject& object) const;

    /// A target texture to draw into instead of the screen, for as long as the camera runs.
    const std::shared_ptr<Texture>& Target() const { return _target; }
    void SetTarget(std::shared_ptr<Texture> target) { Change(_target, target); }

    /// Draws one picture now, also while the camera is switched off.
    void DrawInto(Texture& target) const;

    /// Of the screen as it is now, or of the target.
    Vec2 PixelSize() const;

    /// The part of the world that is seen.
    Rect View() const { return View(PixelSize()); }

    Vec2 WorldToScreen(Vec2 point) const { return WorldToTarget(PixelSize()).Point(point); }
    Vec2 ScreenToWorld(Vec2 pixel) const;

    /// From (0, 0) at the lower left of the view to (1, 1) at its upper right.
    Vec2 WorldToViewport(Vec2 point) const;

    Rect View(Vec2 pixelSize) const;
    Affine WorldToTarget(Vec2 pixelSize) const;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override { MarkChanged(); }

private:
    float PixelsPerUnit(Vec2 pixelSize) const;

    float _halfHeight = 5;
    int _order = 0;
    Color _background{0, 0, 0, 0};
    std::vector<int> _layers;
    std::shared_ptr<Texture> _target;

    RECORD_FRIEND(Camera);
};
RECORD(Camera, _halfHeight, _order, _background, _layers)

}  // namespace Ombrel::Kit
