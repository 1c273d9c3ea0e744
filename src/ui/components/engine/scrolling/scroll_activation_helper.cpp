/*
 * Compares the content with the viewport along one axis, at the start and whenever the content is
 * resized, and switches the touch mask and dragging when the answer changes. Content exactly as
 * long as the viewport counts as fitting.
 */
#include "ui/components/engine/scrolling/scroll_activation_helper.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ScrollActivationHelper)

void ScrollActivationHelper::OnStart() {
    Keep(Object().Get<CanvasRect>()->Resized.On([this] { CheckScroll(); }));
    // CheckScroll acts only on a change and the flag starts as false, so without this call short
    // content would never be switched off.
    UpdateScroll();
    CheckScroll();
}

void ScrollActivationHelper::CheckScroll() {
    const Vec2 content = Object().Get<CanvasRect>()->Size(), room = viewport->Size();
    const bool isTooLong = direction == ScrollDirection::Horizontal ? content.X > room.X : content.Y > room.Y;
    if (std::exchange(isScrollActive, isTooLong) != isTooLong) UpdateScroll();
}

void ScrollActivationHelper::UpdateScroll() {
    contentTouchMask->SetEnabled(isScrollActive);
    // Switched off by its directions, the view would no longer place short content.
    if (!isScrollActive) scrollRect->SetPosition({1, 1});
    scrollRect->SetDraggable(isScrollActive);
}

}  // namespace Ombrel::Engine
