/*
 * Tells whether the HUD lies behind a point, by stepping out of the hit test while it asks again.
 */
#include "ui/windows/engine/decorations/click_catcher.h"

#include "kit/canvas/canvas_planes.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Engine {

bool ClickCatcher::IsForHud(Vec2 point) const {
    _isAside = true;
    const SceneObject* behind = _planes->HitAt(point).Object;
    _isAside = false;
    return behind && behind->FindInParents<HudController>();
}

}  // namespace Ombrel::Engine
