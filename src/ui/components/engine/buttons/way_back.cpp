/*
 * Finds the last back button below a place and, if a hit test at its middle reaches it, posts a
 * press and a release there, as a finger would.
 */
#include "ui/components/engine/buttons/way_back.h"

#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/device/input.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(WayBack)

bool WayBack::Tap(SceneObject& place) {
    const std::vector<WayBack*> ways = place.FindAllInChildren<WayBack>();
    if (ways.empty()) return false;
    SceneObject& button = ways.back()->Object();
    const Vec2 middle = button.GetOrAdd<CanvasRect>().WorldBounds().Centre();
    const SceneObject* hit = Inject<CanvasPlanes>()->HitAt(middle).Object;
    // Still true, though nothing is posted: the answer says that a way back exists.
    if (!hit || !hit->IsAtOrBelow(button)) return true;

    const Inject<Input> input;
    for (const PointerPhase phase : {PointerPhase::Down, PointerPhase::Up}) input->Post(PointerEvent{phase, middle});
    return true;
}

}  // namespace Ombrel::Engine
