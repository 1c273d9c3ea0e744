/*
 * Lets a drag pass on to the ancestors unless one of its three drag events has a listener.
 */
#include "kit/canvas/pointer/pointer_area.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(PointerArea)

bool PointerArea::TakesDrag(const Gesture&) const {
    return DragStarted.HasListeners() || DragMoved.HasListeners() || DragFinished.HasListeners();
}

}  // namespace Ombrel::Kit
