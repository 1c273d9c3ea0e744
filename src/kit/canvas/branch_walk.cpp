/*
 * Walks the tree below an object, to draw it or to find what stops a pointer. At each object the
 * running widgets first change a copy of the `Branch` from above, which then goes down to the
 * children, so siblings can't affect each other. Children are drawn from first to last but
 * searched from last to first, so that what lies on top is also hit first.
 */
#include "kit/canvas/branch_walk.h"

#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/controls/control.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {
namespace {

// By index, as a widget may add its missing rectangle meanwhile.
template <class Visitor>
void ForEachWidget(const SceneObject& object, Visitor visit) {
    for (std::size_t index = 0; index < object.Components().size(); ++index) {
        auto* widget = dynamic_cast<Widget*>(object.Components()[index].get());
        if (widget && widget->IsRunning()) visit(*widget);
    }
}

Branch PassedBy(const SceneObject& object, Branch branch) {
    ForEachWidget(object, [&branch](const Widget& widget) { widget.Pass(branch); });
    return branch;
}

void DrawWorldThings(Painter& painter, const SceneObject& object, const Branch& branch) {
    if (!object.Get<Drawable>() || object.Get<IDrawsBranch>()) return;
    painter.SetOpacity(branch.Alpha);
    for (Drawable* drawable : object.GetAll<Drawable>()) {
        if (!drawable->IsRunning()) continue;
        const Affine toTarget = branch.WorldToTarget * object.ToWorld();
        drawable->DrawBehind(painter, toTarget);
        drawable->Draw(painter, toTarget);
    }
    // The painter keeps its opacity between calls, so it is put back for whatever is drawn next.
    painter.SetOpacity(1);
}

/// What can be made out as a control is never tapped through, also while its branch lets pointers pass.
bool Stops(const Widget& widget, const Branch& branch, Vec2 worldPoint) {
    // Where pointers pass, a control at an alpha of 0.5 is still asked and a plain widget is not;
    // at 0.2 neither is.
    const bool isAsked =
        branch.TakesPointers || (branch.Alpha >= FaintestToTap && dynamic_cast<const Control*>(&widget));
    return isAsked && widget.StopsPointer(worldPoint) && widget.OwnRect().Contains(worldPoint);
}

bool BelongsToParentsPlane(const SceneObject& object) {
    return object.IsActive() && std::ranges::none_of(object.GetAll<CanvasPlane>(), &CanvasPlane::IsRunning);
}

}  // namespace

void DrawBranch(Painter& painter, const SceneObject& root, const Branch& inherited) {
    const Branch branch = PassedBy(root, inherited);
    // Leaves before a clip is pushed, so that each push below keeps its pop.
    if (branch.Alpha <= 0) return;

    // A clip equal to the inherited one is not pushed again.
    const bool clips = branch.Clip && branch.Clip != inherited.Clip;
    if (clips) painter.PushClip(branch.WorldToTarget.Bounds(*branch.Clip));
    ForEachWidget(root, [&](Widget& widget) { widget.Draw(painter, branch); });
    DrawWorldThings(painter, root, branch);
    for (const SceneObject* child : root.Children()) {
        if (BelongsToParentsPlane(*child)) DrawBranch(painter, *child, branch);
    }
    ForEachWidget(root, [&](Widget& widget) { widget.DrawOver(painter, branch); });
    if (clips) painter.PopClip();
}

SceneObject* FindHit(SceneObject& root, Vec2 worldPoint, const Branch& inherited) {
    const Branch branch = PassedBy(root, inherited);
    // The clip holds for all that is walked below, so a point outside it rules out the whole
    // branch.
    if (branch.Clip && !branch.Clip->Contains(worldPoint)) return nullptr;

    for (std::size_t index = root.Children().size(); index-- > 0;) {
        SceneObject& child = *root.Children()[index];
        if (SceneObject* hit = BelongsToParentsPlane(child) ? FindHit(child, worldPoint, branch) : nullptr) return hit;
    }
    // The object's own widgets come last, as the children are drawn over them.
    bool isHit = false;
    ForEachWidget(root, [&](const Widget& widget) { isHit = isHit || Stops(widget, branch, worldPoint); });
    return isHit ? &root : nullptr;
}

// Climbs to the root first and applies the widgets on the way back down. The object's own are left
// out, since both walks apply those themselves.
Branch InheritedBy(const SceneObject& object) {
    const SceneObject* parent = object.Parent();
    return parent ? PassedBy(*parent, InheritedBy(*parent)) : Branch{};
}

}  // namespace Ombrel::Kit
