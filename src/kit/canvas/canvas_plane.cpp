/*
 * Signs a plane on with `CanvasPlanes` when it is enabled, and off when it is disabled.
 */
#include "kit/canvas/canvas_plane.h"

#include "kit/canvas/canvas_planes.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(CanvasPlane)

void CanvasPlane::OnEnable() { _planes->_onScreen.push_back(this); }

void CanvasPlane::OnDisable() { std::erase(_planes->_onScreen, this); }

}  // namespace Ombrel::Kit
