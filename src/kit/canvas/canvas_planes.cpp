/*
 * Draws the planes of the screen and finds what a pointer hits, first on them and then on canvases
 * in the world. Drawing and searching share one sorted list, which the search reads backwards. A
 * plane starts with what its ancestors pass down except their clip, while a canvas in the world
 * keeps that too.
 */
#include "kit/canvas/canvas_planes.h"

#include "kit/canvas/branch_walk.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/world_canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Kit {
namespace {

// The sibling indices on the way down from the root. Vectors compare item by item, so a parent at
// [0] sorts before its child at [0, 2], and both before [1].
std::vector<int> PlaceInTree(const SceneObject& object) {
    if (!object.Parent()) return {};
    std::vector<int> place = PlaceInTree(*object.Parent());
    place.push_back(object.SiblingIndex());
    return place;
}

Branch UnclippedBranch(const CanvasPlane& plane) {
    Branch branch = InheritedBy(plane.Object());
    branch.Clip.reset();
    return branch;
}

bool TakesNothing(const SceneObject& hit) {
    const auto* button = hit.FindInParents<Button>();
    return button && !button->IsDeed();
}

// Compared from left to right, and the greater is in front. The ground line is negated, so with
// equal layer and order a canvas at 2 lies before one at 5.
auto DrawingPlace(const WorldCanvas& canvas) {
    return std::tuple(canvas.GetSortingLayer(), canvas.Order(), -canvas.GroundLine());
}

}  // namespace

void CanvasPlanes::Draw(Painter& painter) const {
    for (const CanvasPlane* plane : FromBackToFront()) DrawBranch(painter, plane->Object(), UnclippedBranch(*plane));
}

CanvasPlanes::Hit CanvasPlanes::HitAt(Vec2 screenPoint) const {
    std::vector<CanvasPlane*> planes = FromBackToFront();
    std::ranges::reverse(planes);
    // A picture that is hit does not end the search. Its parent is kept as the answer unless the
    // next hit on a plane that is no picture belongs to a button that takes nothing.
    SceneObject* behindPicture = nullptr;
    for (const CanvasPlane* plane : planes) {
        SceneObject* hit = FindHit(plane->Object(), screenPoint, UnclippedBranch(*plane));
        if (!hit) continue;
        if (plane->IsPicture())
            behindPicture = plane->Object().Parent();
        else
            return {behindPicture && !TakesNothing(*hit) ? behindPicture : hit, false, {}};
    }
    return behindPicture ? Hit{behindPicture, false, {}} : HitInWorld(screenPoint);
}

std::vector<CanvasPlane*> CanvasPlanes::FromBackToFront() const {
    std::vector<CanvasPlane*> planes = _onScreen;
    std::ranges::sort(planes, {},
                      [](const CanvasPlane* plane) { return std::pair(plane->Order(), PlaceInTree(plane->Object())); });

    // Of two planes on one object, the higher one draws it.
    for (auto plane = planes.begin(); plane != planes.end();) {
        const auto sharesObject = [&plane](const CanvasPlane* other) {
            return &other->Object() == &(*plane)->Object();
        };
        // `erase` returns the plane that followed, so the loop steps on only past those it keeps.
        plane = std::any_of(plane + 1, planes.end(), sharesObject) ? planes.erase(plane) : plane + 1;
    }
    return planes;
}

CanvasPlanes::Hit CanvasPlanes::HitInWorld(Vec2 screenPoint) const {
    const Camera* camera = _inWorld.empty() ? nullptr : _stage->GetScenery().MainCamera();
    if (!camera) return {};

    Hit foremost{nullptr, true, camera->WorldToTarget(camera->PixelSize()).Inverse().value_or(Affine{})};
    const Vec2 point = foremost.ScreenToWorld.Point(screenPoint);
    const WorldCanvas* owner = nullptr;
    for (const WorldCanvas* canvas : _inWorld) {
        if (!canvas->TakesPointers()) continue;
        if (!camera->Sees(canvas->Object()) || !canvas->WorldBounds().Contains(point)) continue;
        // What lies behind the present owner needs no search. At an equal place the later canvas
        // in the list wins.
        if (owner && DrawingPlace(*canvas) < DrawingPlace(*owner)) continue;
        if (SceneObject* hit = FindHit(canvas->Object(), point, InheritedBy(canvas->Object()))) {
            foremost.Object = hit;
            owner = canvas;
        }
    }
    return owner ? foremost : Hit{};
}

}  // namespace Ombrel::Kit
