/*
 * Places the children of an object by collecting their claims and handing them to an Arrangement.
 * Measure and Apply share FindMembers and Plan, so both count the same children. A LayoutItem on a
 * child changes its claim and marks the parent's rules stale when that changes.
 */
#include "kit/canvas/layout/layout_group.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(LayoutGroup)
COMPONENT(LayoutItem)

Vec2 LayoutGroup::Measure(float width) const { return Plan().Measure(FindMembers().Claims, width); }

void LayoutGroup::Apply() {
    const Members members = FindMembers();
    const std::vector<Rect> places = Plan().Arrange(members.Claims, OwnRect().Area());
    // Rects and Claims are filled in step, so a place has the index of its rectangle.
    for (std::size_t index = 0; index < places.size(); ++index) members.Rects[index]->PlaceAt(places[index]);
}

LayoutGroup::Members LayoutGroup::FindMembers() const {
    Members members;
    for (const SceneObject* child : Object().Children()) {
        CanvasRect* rect = child->IsActive() ? child->Get<CanvasRect>() : nullptr;
        const LayoutItem* item = child->Get<LayoutItem>();
        // A disabled LayoutItem counts as none: the child takes part and does not grow.
        const bool isSpecial = item && item->IsEnabled();
        if (!rect || (isSpecial && item->IsIgnored())) continue;
        members.Rects.push_back(rect);
        members.Claims.push_back({rect->Size(), isSpecial ? item->Grow() : 0});
    }
    return members;
}

Arrangement LayoutGroup::Plan() const {
    return {_flow, {_gap, _rowGap.value_or(_gap)}, _padding, _align, _stretches, _columns};
}

void LayoutItem::SetIgnored(bool isIgnored) {
    if (Change(_isIgnored, isIgnored)) TellGroup();
}

void LayoutItem::TellGroup() const {
    if (const SceneObject* parent = Object().Parent()) LayoutRule::MarkStale(*parent);
}

}  // namespace Ombrel::Kit
