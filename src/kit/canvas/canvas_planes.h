#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/device/pictures/affine.h"

namespace Ombrel::Kit {

class CanvasPlane;
class Painter;
class SceneObject;
class Stage;
class WorldCanvas;

/// All running canvases and planes, which sign on and off by themselves. Planes of equal order follow the tree.
class CanvasPlanes {
public:
    struct Hit {
        SceneObject* Object = nullptr;
        bool IsInWorld = false;
        Affine ScreenToWorld;
    };

    /// The planes of the screen; cameras draw the canvases in the world.
    void Draw(Painter& painter) const;

    /// What stops a pointer at this pixel: on the screen's planes, or else on a canvas that the main camera sees.
    Hit HitAt(Vec2 screenPoint) const;

private:
    friend class CanvasPlane;
    friend class WorldCanvas;

    std::vector<CanvasPlane*> FromBackToFront() const;
    Hit HitInWorld(Vec2 screenPoint) const;

    std::vector<CanvasPlane*> _onScreen;
    std::vector<WorldCanvas*> _inWorld;
    Inject<Stage> _stage;
};

}  // namespace Ombrel::Kit
