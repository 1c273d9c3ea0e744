#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/world/drawable.h"
#include "kit/scene/world/tap_shape.h"

namespace Ombrel::Kit {

class CanvasPlanes;

/// The root of an interface that stands in the world, as a bubble over a building does: cameras draw it as one thing
/// among the sprites. Scale its object so that canvas units become world units. Its rectangle must hold all its
/// parts, since it decides whether the canvas is in view and under a pointer.
class WorldCanvas : public Drawable, public IDrawsBranch {
public:
    WorldCanvas() : Drawable(SortingLayer::OverUnit) {}

    /// Off unless told, so that the map can be dragged from a bubble. A `TapShape` makes it a thing of the map.
    bool TakesPointers() const { return _takesPointers; }
    void SetTakesPointers(bool takesPointers) { _takesPointers = takesPointers; }

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Inject<CanvasPlanes> _planes;
    bool _takesPointers = false;

    RECORD_FRIEND(WorldCanvas);
};
RECORD_DERIVED(WorldCanvas, Sorted, _takesPointers)

/// A tap box that is always the rectangle of its object, whatever size a layout gives that.
class TapRect : public TapBox {
protected:
    void OnEnable() override;
};
RECORD_DERIVED(TapRect, TapBox)

}  // namespace Ombrel::Kit
