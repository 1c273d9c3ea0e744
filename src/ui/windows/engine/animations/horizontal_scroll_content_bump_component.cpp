/*
 * Shifts a list's content sideways and tightens the gap between its items. The shift happens at
 * once, the gap is animated, and the optional callback is tied to the end of the gap's tween.
 */
#include "ui/windows/engine/animations/horizontal_scroll_content_bump_component.h"

#include "kit/canvas/layout/layout_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(HorizontalScrollContentBumpComponent)

void HorizontalScrollContentBumpComponent::Bump(std::function<void()> onComplete) {
    // A screen 1080 wide gives 1080 / 15 = 72 by default. The divisor must not be 0.
    const float nudge = GetStage().ScreenSize().X / _offsetAfterCreateContentX;
    Object().SetLocalPosition(Object().LocalPosition() + Vec2{nudge, 0});

    LayoutGroup& row = *Ref(Object().Get<LayoutGroup>());
    // Widens the gap first, so the tween has a distance to cover: from 19 to 17 by default.
    row.SetGap(_beginSpacing);
    _tweener.Kill();
    _tweener = TweenOf(row, &LayoutGroup::Gap, &LayoutGroup::SetGap, _endSpacing, _offsetAfterCreateContentTime);
    if (onComplete) _tweener.OnComplete(std::move(onComplete));
    _tweener.Play();
}

}  // namespace Ombrel::Engine
