#include "kit/canvas/layout/content_fit.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ContentFit)
COMPONENT(RatioFit)

void ContentFit::SetLimits(Vec2 smallest, Vec2 largest) {
    ChangeLayout(_smallest, smallest);
    ChangeLayout(_largest, largest);
}

void ContentFit::Apply() {
    const IMeasurable* content = Object().Get<IMeasurable>();
    if (!content) return;

    Vec2 size = OwnRect().Size();
    const Vec2 needed = content->Measure(_sides == FittedSides::Height ? size.X : _largest.X);
    if (_sides != FittedSides::Height) size.X = std::max(std::min(needed.X, _largest.X), _smallest.X);
    if (_sides != FittedSides::Width) size.Y = std::max(std::min(needed.Y, _largest.Y), _smallest.Y);
    OwnRect().SetSize(size);
}

// Anchored to all sides of the parent, the rectangle is resized with it, which brings this rule back.
void RatioFit::Apply() {
    const CanvasRect* parent = OwnRect().ParentRect();
    if (!parent || !(_ratio > 0)) return;

    const Vec2 room = parent->Size();
    const float width = _covers ? std::max(room.X, room.Y * _ratio) : std::min(room.X, room.Y * _ratio);
    OwnRect().SetAnchors(Anchors::Fill());
    OwnRect().SetSize({width, width / _ratio});
}

}  // namespace Ombrel::Kit
