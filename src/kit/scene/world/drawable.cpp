#include "kit/scene/world/drawable.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Kit {

COMPONENT(DrawGroup)

float Sorted::GroundLine() const { return Object().WorldPosition().Y + _depth; }

void DrawGroup::OnEnable() { RegroupMembers(); }

void DrawGroup::OnDisable() { RegroupMembers(); }

void DrawGroup::RegroupMembers() {
    for (Drawable* member : Object().FindAllInChildren<Drawable>()) member->MarkBoundsChanged();
}

Rect Drawable::WorldBounds() const { return Object().ToWorld().Bounds(LocalBounds()); }

void Drawable::OnDisable() { GetStage().GetScenery().Remove(*this); }

void Drawable::MarkBoundsChanged() {
    if (!IsRunning()) return;
    MarkChanged();
    GetStage().GetScenery().FileAgain(*this);
}

}  // namespace Ombrel::Kit
