/*
 * Shows a tip at an item and hides it at once or after a delay. All ways go through SetVisible,
 * which drops a waiting HideLater first, so an old delay can't close a tip that was shown anew.
 */
#include "ui/components/engine/dragging/tips_component.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/covered_buttons.h"

namespace Ombrel::Engine {

COMPONENT(TipsComponent, HideTip)

void TipsComponent::ShowTip(SceneObject& target) {
    _target = &target;
    _shownAt = FrameLoop::Current().RealTime();
    SetVisible(true);
}

void TipsComponent::HideTip() {
    // Done while the tip is still on, and skipped for a hidden one, which covers nothing.
    if (_isShown) OfferWhatLiesBelow((scaleTransform ? *scaleTransform : Object()).GetOrAdd<CanvasRect>());
    SetVisible(false);
}

void TipsComponent::HideOnceRead() {
    constexpr double SecondsToRead = 2;
    // Shown at 10.0 and left at 10.5, the tip stays for another 1.5 seconds.
    const double seconds = _shownAt + SecondsToRead - FrameLoop::Current().RealTime();
    if (!_isShown || seconds <= 0) return HideTip();
    _hiding.Clear();
    _hiding.Start(HideLater(seconds));
}

Task<> TipsComponent::HideLater(double seconds) {
    co_await RealDelay(seconds);
    HideTip();
}

void TipsComponent::SetVisible(bool isVisible) {
    _hiding.Clear();
    _isShown = isVisible;
    if (isVisible) Follow();
    if (arrow) arrow->SetActive(false);
    Object().SetActive(isVisible);
}

void TipsComponent::Follow() {
    if (_target) Object().SetWorldPosition(_target->WorldPosition());
}

}  // namespace Ombrel::Engine
