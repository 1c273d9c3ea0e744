// What can be seen has to be within reach: nothing that draws nothing lies over it.
#include "kit/canvas/branch_walk.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/controls/control.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"
#include "ui/windows/engine/i_window_controller.h"

namespace Ombrel::Tuppet {
namespace {

/// In pixels. A picture that ends nearer to the middle of a control than this hides a good part of the control, and its
/// rectangle may well reach a little further than what it draws.
constexpr float Near = 12;

bool HasOwnPlane(const SceneObject& object) {
    return std::ranges::any_of(object.GetAll<CanvasPlane>(), &CanvasPlane::IsRunning);
}

/// The window that the object belongs to, or the plane that lifts it out of there.
SceneObject& SheetOf(SceneObject& object) {
    const bool isSheet = HasOwnPlane(object) || object.Get<IWindowController>();
    return isSheet ? object : SheetOf(*object.Parent());
}

/// All that its sheet draws after the object.
std::vector<SceneObject*> InFrontOf(SceneObject& object, const SceneObject& sheet) {
    std::vector<SceneObject*> found;
    for (SceneObject* at = &object; at != &sheet; at = at->Parent()) {
        for (SceneObject* sibling : at->Parent()->Children() | std::views::drop(at->SiblingIndex() + 1))
            if (sibling->IsActive() && !HasOwnPlane(*sibling)) found.push_back(sibling);
    }
    return found;
}

/// A shield over the whole sheet holds all taps back on purpose, as while a prize is handed over.
bool IsShield(const SceneObject& cover, const SceneObject& sheet) {
    const Rect whole = sheet.Get<CanvasRect>()->WorldBounds();
    const Vec2 left = whole.Size() - whole.Intersection(cover.Get<CanvasRect>()->WorldBounds()).Size();
    return left.X < 1 && left.Y < 1;
}

/// Whether anything of these branches can be made out near that point.
bool IsDrawnNear(Vec2 point, std::span<SceneObject* const> branches, Painter& painter) {
    Texture picture(static_cast<int>(2 * Near), static_cast<int>(2 * Near));
    painter.DrawInto(picture, {0, 0, 0, 0}, [&] {
        for (const SceneObject* root : branches) {
            Branch branch = InheritedBy(*root);
            branch.WorldToTarget = Affine::Of(Vec2{Near, Near} - point);
            painter.PushClip(branch.Clip ? branch.WorldToTarget.Bounds(*branch.Clip) : painter.Clip());
            DrawBranch(painter, *root, branch);
            painter.PopClip();
        }
    });
    return std::ranges::any_of(picture.Pixels().Pixels(), [](Pixel pixel) { return pixel.A > FaintestToTap * 255; });
}

/// What takes the presses on the middle of the object, though only the object is to be seen there. Null for nothing.
const SceneObject* UnseenCover(SceneObject& object, Vec2 middle) {
    const SceneObject& sheet = SheetOf(object);
    const std::vector<SceneObject*> inFront = InFrontOf(object, sheet);
    const SceneObject* cover = nullptr;
    for (SceneObject* branch : inFront) {
        const SceneObject* hit = FindHit(*branch, middle, InheritedBy(*branch));
        if (hit && IsShield(*hit, sheet)) return nullptr;
        if (hit) cover = hit;
    }
    if (!cover) return nullptr;

    Painter& painter = object.GetStage().GetPainter();
    const bool isSeen = IsDrawnNear(middle, std::array{&object}, painter) && !IsDrawnNear(middle, inFront, painter);
    return isSeen ? cover : nullptr;
}

std::string CoveredControls(GameDriver& game) {
    if (!game.IsAtRest()) return "";
    std::vector<std::string> faults;
    for (const Control* control : game.Get<Stage>().Root().FindAllInChildren<Control>()) {
        SceneObject& object = control->Object();
        if (!control->IsUsable() || !object.FindInParents<Canvas>()) continue;
        const Result<Target> place = PlaceOf(game, object);
        const SceneObject* cover = place ? UnseenCover(object, place->Point) : nullptr;
        if (cover)
            faults.push_back(Format("{0} lies under {1}, which draws nothing there", PathOf(object), PathOf(*cover)));
    }
    return Join(faults, "\n");
}
STORY_CHECK("covers", CoveredControls)

}  // namespace
}  // namespace Ombrel::Tuppet
