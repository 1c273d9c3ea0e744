/*
 * Turns a path into objects on the stage and an object into a point on the screen, and tells
 * whether a press at that point would reach it. FindAll searches the active objects piece by
 * piece; PlaceOf refuses what a player could not see and gives a Target, which CheckUncovered
 * compares with what the canvases report under that point. AllMonkeySpots puts its candidates
 * through the same cover check. No state is kept here between calls, so a Target describes the
 * stage only as it was when asked.
 */
#include "stories/runner/sight.h"

#include "kit/base/numbers.h"
#include "kit/canvas/branch_walk.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/pointer/drag_item.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/sprite_view.h"
#include "ui/components/engine/dragging/item_drag_helper.h"

namespace Ombrel::Tuppet {
namespace {

using Objects = std::vector<SceneObject*>;

constexpr float FaintestAlpha = 0.05f;

Objects ActiveBelow(const Objects& roots, FunctionRef<bool(SceneObject&)> matches) {
    Objects found;
    for (SceneObject* root : roots) {
        root->Visit(Search::ActiveOnly, [&](SceneObject& object) {
            // Roots may lie inside one another, and then the same object is met more than once.
            // Without the count it would be listed twice and shift the numbers after "#".
            if (&object != root && matches(object) && std::ranges::count(found, &object) == 0) found.push_back(&object);
        });
    }
    return found;
}

bool Shows(const SceneObject& object, std::string_view name) {
    const Image* image = object.Get<Image>();
    const Label* label = object.Get<Label>();
    // The key is compared, not the text on the screen, so a path holds in every language.
    return (image && image->GetSprite() && image->GetSprite()->Name == name) || (label && label->TextKey() == name);
}

Objects Matching(const Objects& roots, std::string_view piece) {
    const std::size_t hash = piece.rfind('#');
    const std::string_view name = piece.substr(0, hash);
    Objects found = ActiveBelow(roots, [&](SceneObject& object) { return object.Name() == name; });
    // One active object of that name, even a transparent one, is enough to keep this second search
    // from running.
    if (found.empty()) found = ActiveBelow(roots, [&](SceneObject& object) { return Shows(object, name); });
    if (hash == piece.npos) return found;

    const int number = ParseInt(piece.substr(hash + 1)).value_or(0);
    if (number < 1) throw std::invalid_argument(Format("\"{0}\" needs a number from 1 after the #", piece));
    // Rows go from the highest Y down, and within a row from left to right. Rounding keeps a row
    // together: at Y 100.2 and 99.8 both count as 100, so X decides.
    std::ranges::stable_sort(found, {}, [](const SceneObject* object) {
        return std::pair(-std::round(object->WorldPosition().Y), object->WorldPosition().X);
    });
    // The number counts through the finds below all roots together, not below each. One that is
    // too high finds nothing, which lets Following try another split.
    return number <= std::ssize(found) ? Objects{found[number - 1]} : Objects();
}

// A name may have slashes of its own, as that of a window in a folder has.
Objects Following(const Objects& roots, std::string_view path) {
    if (roots.empty()) return {};
    for (std::size_t slash = path.find('/'); slash != path.npos; slash = path.find('/', slash + 1)) {
        // The shortest first piece is tried first. "Shop/Main/Close" is read as "Shop" and the
        // rest, then as "Shop/Main" and "Close", and at last as one single name.
        const Objects found = Following(Matching(roots, path.substr(0, slash)), path.substr(slash + 1));
        if (!found.empty()) return found;
    }
    return Matching(roots, path);
}

/// What is passed down to the object's own widgets. A plane of its own escapes the clips around it.
Branch BranchAt(const SceneObject& object) {
    // The recursion starts at the topmost parent, so each object changes what its ancestors have
    // already passed down. The clip has to go before the object's own widgets have their turn, or
    // one that they set would be lost too.
    Branch branch = object.Parent() ? BranchAt(*object.Parent()) : Branch();
    if (const auto* plane = object.Get<CanvasPlane>(); plane && plane->IsRunning()) branch.Clip.reset();
    for (const Widget* widget : object.GetAll<Widget>())
        if (widget->IsRunning()) widget->Pass(branch);
    return branch;
}

Result<Target> OnScreen(GameDriver& game, Target target) {
    if (Rect::FromSize({}, game.Get<Stage>().ScreenSize()).Contains(target.Point)) return target;
    // Failures here are worded as the end of a sentence: FindShown puts the path in front.
    return Failure(Format("is off the screen, at {0:0} {1:0}", target.Point.X, target.Point.Y));
}

bool HearsPointers(const SceneObject& object) { return object.Get<IPressable>() || object.Get<IDraggable>(); }

/// Who hears of a press on this object.
const SceneObject* ReceiverOf(const SceneObject* object) {
    while (object && !HearsPointers(*object)) object = object->Parent();
    return object;
}

}  // namespace

std::vector<SceneObject*> FindAll(GameDriver& game, std::string_view path) {
    return Following({&game.Get<Stage>().Root()}, path);
}

Result<SceneObject*> FindShown(GameDriver& game, std::string_view path) {
    std::string reason = "is not on the stage, or is switched off";
    for (SceneObject* object : FindAll(game, path)) {
        const Result<Target> place = PlaceOf(game, *object);
        if (place) return object;
        // When several objects match and none can be seen, the reason of the last one is reported.
        reason = place.error();
    }
    return Failure(Format("{0} {1}", path, reason));
}

Result<Target> PlaceOf(GameDriver& game, SceneObject& object) {
    if (!object.IsActiveInScene()) return Failure("is switched off");
    const CanvasRect* rect = object.Get<CanvasRect>();
    // With neither a rect nor a canvas above it, this is a thing of the map. Its target names no
    // object, so for CheckUncovered any interface at that point covers it.
    if (!rect && !object.FindInParents<Canvas>()) {
        const std::optional<Rect> bounds = WorldBoundsOfSprites(object);
        return PlaceOnMap(game, bounds ? bounds->Centre() : object.WorldPosition());
    }

    const Vec2 middle = rect ? rect->WorldBounds().Centre() : object.WorldPosition();
    const Branch branch = BranchAt(object);
    if (branch.Alpha < FaintestAlpha) return Failure("is hidden: it is transparent");
    if (!object.ToWorld().Inverse()) return Failure("is hidden: its scale is 0");
    // Only the middle counts: an item half scrolled out of its list passes as long as its middle
    // is inside.
    if (branch.Clip && !branch.Clip->Contains(middle)) return Failure("is hidden: it lies outside its list or clip");
    if (object.FindInParents<Canvas>()) return OnScreen(game, {middle, object});
    const Result<Target> inWorld = PlaceOnMap(game, middle);
    // A rect outside any canvas is placed through the camera, but the target still names the
    // object, so that a hit on the object itself is not taken for a cover.
    return inWorld ? Target{inWorld->Point, object} : inWorld;
}

Result<Target> PlaceOnMap(GameDriver& game, Vec2 worldPoint) {
    const Camera* camera = game.Get<Stage>().GetScenery().MainCamera();
    if (!camera) return Failure("is seen by no camera");
    return OnScreen(game, {.Point = camera->WorldToScreen(worldPoint), .IsOnMap = true});
}

Result<> CheckUncovered(GameDriver& game, const Target& target) {
    // A bare point of the screen expects nothing in particular beneath it, so nothing can cover
    // it.
    if (!target.Object && !target.IsOnMap) return {};
    const SceneObject* hit = game.Get<CanvasPlanes>().HitAt(target.Point).Object;
    if (!hit) return target.IsOnMap ? Result<>() : Failure("takes no presses");
    if (target.Object) {
        const SceneObject* receiver = ReceiverOf(hit);
        // A hit on a label inside the wanted button counts, and so does one on the button's
        // background when its icon was wanted, as both presses go to the same receiver. Two
        // objects without a receiver must not pass as equal, hence the null check.
        if (hit->IsAtOrBelow(*target.Object) || (receiver && receiver == ReceiverOf(target.Object.Get()))) return {};
        // The press fell through to an ancestor, so nothing lies on top; the object itself does
        // not catch it.
        if (target.Object->IsAtOrBelow(*hit)) return Failure("takes no presses");
    }
    return Failure("is covered by " + PathOf(*hit));
}

std::vector<MonkeySpot> AllMonkeySpots(GameDriver& game) {
    std::vector<MonkeySpot> spots;
    game.Get<Stage>().Root().Visit(Search::ActiveOnly, [&](SceneObject& object) {
        if (!HearsPointers(object)) return;
        const Result<Target> place = PlaceOf(game, object);
        // The monkey drags these in about half of its moves on them, and other spots in about a
        // sixth.
        const bool isCarried = object.Get<DragItem>() || object.Get<ItemDragHelper>();
        if (place && CheckUncovered(game, *place)) spots.push_back({place->Point, PathOf(object), isCarried});
    });
    for (const auto& [name, offer] : Registered<MonkeySpots>()) {
        for (const MonkeySpot& spot : offer(game)) {
            // These points are already on the screen and do not go through the camera.
            const Result<Target> place = OnScreen(game, {.Point = spot.Point, .IsOnMap = true});
            if (place && CheckUncovered(game, *place)) spots.push_back(spot);
        }
    }
    return spots;
}

InputField* EditedField(GameDriver& game) {
    const SceneObject* selected = game.Get<CanvasPointers>().Selected();
    InputField* field = selected ? selected->Get<InputField>() : nullptr;
    // A field can be selected without being edited, so both are asked.
    return field && field->IsEditing() ? field : nullptr;
}

std::string PathOf(const SceneObject& object) {
    const SceneObject* parent = object.Parent();
    // The root is left out, since FindAll searches only below it and would not find its name.
    return parent && parent->Parent() ? PathOf(*parent) + "/" + object.Name() : object.Name();
}

}  // namespace Ombrel::Tuppet
