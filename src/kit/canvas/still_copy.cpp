/*
 * Copies a branch of the scene with only the components that show something, then fixes the copy
 * where the original stands. The filtered copy is made first; the objects left out are then found
 * by walking both trees side by side. Size and place are read from the original, not from the
 * copy.
 */
#include "kit/canvas/still_copy.h"

#include "kit/canvas/clip_area.h"
#include "kit/canvas/grey_group.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {
namespace {

// By the exact class, as a subclass may do more than show something.
template <class... Looks>
bool IsOneOf(const Component& component) {
    return ((typeid(component) == typeid(Looks)) || ...);
}

bool OnlyShows(const Component& component) {
    return IsOneOf<CanvasRect, Image, Label, OpacityGroup, GreyGroup, ClipArea>(component) ||
           (dynamic_cast<const Drawable*>(&component) && !dynamic_cast<const IDrawsBranch*>(&component));
}

// Twins are matched by child index alone, so the copy must have the children of the original in
// the same order.
void SwitchOff(std::span<const Ref<SceneObject>> leftOut, const SceneObject& original, SceneObject& copy) {
    if (std::ranges::any_of(leftOut, [&](const auto& object) { return object == &original; })) copy.SetActive(false);
    for (std::size_t index = 0; index < copy.Children().size(); ++index)
        SwitchOff(leftOut, *original.Children()[index], *copy.Children()[index]);
}

}  // namespace

SceneObject& StillCopyOf(SceneObject& original, SceneObject& parent, std::span<const Ref<SceneObject>> leftOut) {
    SceneObject& copy = PartialCopyOf(original, parent, [](const Component& part) { return OnlyShows(part); });
    SwitchOff(leftOut, original, copy);
    copy.GetOrAdd<OpacityGroup>().SetTakesPointers(false);
    if (const CanvasRect* rect = original.Get<CanvasRect>()) {
        CanvasRect& copied = *copy.Get<CanvasRect>();
        copied.SetAnchors({});
        copied.SetSize(rect->Size());
        copied.SetOffset({});
    }

    // The place of the original as seen from `parent`. A parent without an inverse, as one scaled
    // to 0, counts as the identity.
    const Affine toParent = parent.ToWorld().Inverse().value_or(Affine{}) * original.ToWorld();
    copy.SetLocalPosition(toParent.Origin);
    copy.SetLocalScale(toParent.Scale());
    copy.SetLocalRotation(toParent.Degrees());
    // Must follow SwitchOff: the copy shows even if `original` itself is in `leftOut`.
    copy.SetActive(true);
    return copy;
}

}  // namespace Ombrel::Kit
