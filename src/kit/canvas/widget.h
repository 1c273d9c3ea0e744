#pragma once

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {

class Painter;

/// What an object on a canvas inherits from those above it.
struct Branch {
    Affine WorldToTarget;
    float Alpha = 1;
    bool IsGrey = false;
    bool TakesPointers = true;
    std::optional<Rect> Clip;  ///< in the world
};

/// The base of all components on a canvas. The canvas walks its objects in the order of the tree and asks each
/// running widget the questions below; none of the answers may change the tree.
class Widget : public Component {
public:
    /// The object's rectangle, which is added if it has none.
    CanvasRect& OwnRect() const;

    /// Changes what this object and all below it inherit.
    virtual void Pass(Branch& /*branch*/) const {}
    virtual void Draw(Painter& /*painter*/, const Branch& /*branch*/) {}

    /// After the object and all below it have been drawn.
    virtual void DrawOver(Painter& /*painter*/, const Branch& /*branch*/) {}

    /// Whether a pointer within the rectangle stops here.
    virtual bool StopsPointer(Vec2 /*worldPoint*/) const { return false; }

protected:
    /// Size or pivot of this object's rectangle, or of a child's, has changed. Also reaches widgets that don't run.
    virtual void OnResized() {}
    virtual void OnChildResized() {}

private:
    friend class CanvasRect;

    mutable Ref<CanvasRect> _rect;
};

}  // namespace Ombrel::Kit
