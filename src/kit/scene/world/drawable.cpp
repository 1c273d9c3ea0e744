/*
 * Works out where things stand in the drawing order, and has the scenery file drawables again or
 * remove them. Changes of look, movement and enabling all lead to MarkBoundsChanged, which does
 * nothing unless the drawable runs. Switching a group makes the same call for the drawables below
 * it.
 */
#include "kit/scene/world/drawable.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Kit {
namespace {

std::vector<Drawable*> AllDrawablesOf(SceneObject& object) {
    return object.FindAllInChildren<Drawable>(Search::InactiveToo);
}

}  // namespace

COMPONENT(DrawGroup)

float Sorted::GroundLine() const { return Object().WorldPosition().Y + _depth + (_footprint.X + _footprint.Y) / 4; }

Rect Sorted::CellsCovered() const {
    const Vec2 corner = Object().WorldPosition() + Vec2{0, _depth};
    // One cell to the upper right is (1, 0.5) in the world: 0.5 + 0.5 = 1 in x, 0.5 - 0.5 = 0 in
    // y.
    return Rect::FromSize({corner.Y + corner.X / 2, corner.Y - corner.X / 2}, _footprint);
}

void DrawGroup::OnEnable() { RegroupMembers(); }

void DrawGroup::OnDisable() { RegroupMembers(); }

void DrawGroup::RegroupMembers() {
    for (Drawable* member : Object().FindAllInChildren<Drawable>()) member->MarkBoundsChanged();
}

Rect Drawable::WorldBounds() const { return Object().ToWorld().Bounds(LocalBounds()); }

void Drawable::OnDisable() { GetStage().GetScenery().Remove(*this); }

void Drawable::SetOutline(Color color, float width) {
    ChangeLook(_outlineColor, color);
    ChangeLook(_outlineWidth, width);
}

float Drawable::OutlinePixels(const Affine& toTarget) const {
    // Dividing by the object's scale leaves pixels per world unit: width 0.1 at 200 pixels per
    // local unit and scale 2 gives 10 pixels, however large the object is.
    return _outlineWidth > 0 && IsBody() ? _outlineWidth * toTarget.Scale().Y / Object().ToWorld().Scale().Y : 0;
}

void Drawable::MarkBoundsChanged() {
    if (IsRunning()) GetStage().GetScenery().FileAgain(*this);
}

std::optional<Rect> WorldBoundsOfSprites(SceneObject& object) {
    std::optional<Rect> bounds;
    for (const Drawable* part : object.FindAllInChildren<Drawable>()) {
        if (!part->IsRunning() || !part->IsBody()) continue;
        // The first part starts the box, so it isn't stretched to the origin.
        bounds = bounds ? bounds->Union(part->WorldBounds()) : part->WorldBounds();
    }
    return bounds;
}

void SetTintOfSprites(SceneObject& object, Color tint) {
    for (Drawable* part : AllDrawablesOf(object)) part->SetTint(tint);
}

void SetAlphaOfSprites(SceneObject& object, float alpha) {
    for (Drawable* part : AllDrawablesOf(object)) part->SetAlpha(alpha);
}

void SetGreyOfSprites(SceneObject& object, bool isGrey) {
    for (Drawable* part : AllDrawablesOf(object)) part->SetGrey(isGrey);
}

void SetOutlineOfSprites(SceneObject& object, Color color, float width) {
    for (Drawable* part : AllDrawablesOf(object)) part->SetOutline(color, width);
}

}  // namespace Ombrel::Kit
