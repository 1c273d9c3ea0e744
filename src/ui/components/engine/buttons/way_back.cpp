#include "ui/components/engine/buttons/way_back.h"

#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/device/input.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

Vec2 MiddleOf(SceneObject& button) { return button.GetOrAdd<CanvasRect>().WorldBounds().Centre(); }

}  // namespace

COMPONENT(WayBack)

bool WayBack::Tap(SceneObject& place) {
    const std::vector<WayBack*> ways = place.FindAllInChildren<WayBack>();
    if (ways.empty()) return false;
    SceneObject& button = ways.back()->Object();
    const SceneObject* hit = Inject<CanvasPlanes>()->HitAt(MiddleOf(button)).Object;
    if (hit && hit->IsAtOrBelow(button)) TapAsFinger(button);
    return true;
}

void TapAsFinger(SceneObject& button) {
    const Inject<Input> input;
    for (const PointerPhase phase : {PointerPhase::Down, PointerPhase::Up})
        input->Post(PointerEvent{phase, MiddleOf(button)});
}

}  // namespace Ombrel::Engine
