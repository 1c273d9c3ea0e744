/*
 * Narrows the clip of a branch to its overlap with the rectangle's world bounds.
 */
#include "kit/canvas/clip_area.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ClipArea)

void ClipArea::Pass(Branch& branch) const {
    const Rect own = OwnRect().WorldBounds();
    branch.Clip = branch.Clip ? branch.Clip->Intersection(own) : own;
}

}  // namespace Ombrel::Kit
