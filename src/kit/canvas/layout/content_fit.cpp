/*
 * Sizes the rectangle to what the measurable content on the same object asks for, within limits.
 */
#include "kit/canvas/layout/content_fit.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ContentFit)

void ContentFit::Apply() {
    const IMeasurable* content = Object().Get<IMeasurable>();
    if (!content) return;

    Vec2 size = OwnRect().Size();
    const Vec2 needed = content->Measure(_sides == FittedSides::Height ? size.X : _largest.X);
    // The smallest size is applied last and wins if the two limits contradict each other.
    if (_sides != FittedSides::Height) size.X = std::max(std::min(needed.X, _largest.X), _smallest.X);
    if (_sides != FittedSides::Width) size.Y = std::max(std::min(needed.Y, _largest.Y), _smallest.Y);
    OwnRect().SetSize(size);
}

}  // namespace Ombrel::Kit
