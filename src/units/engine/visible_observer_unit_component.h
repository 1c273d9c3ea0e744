#pragma once

#include "kit/base/geometry.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// Tells how far its object is from the middle of the screen. It measures when it is asked, and costs nothing between.
class VisibleObserverUnitComponent : public Component {
public:
    /// On a new child of `parent`.
    static VisibleObserverUnitComponent& CreateInstance(SceneObject& parent);

    /// 0 in the middle, 1 on the screen's border, more outside it.
    float DistanceToScreenCenter() const;

    /// From the object to the point that is measured, in the world.
    void SetOffset(Vec2 offset) { _offset = offset; }

private:
    Vec2 _offset;
};

}  // namespace Ombrel::Engine
