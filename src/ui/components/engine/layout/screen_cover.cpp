#include "ui/components/engine/layout/screen_cover.h"

#include "kit/canvas/canvas.h"
#include "kit/device/display.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ScreenCover)

void ScreenCover::OnEnable() {
    KeepWhileRunning(_display->Resized.On([this] { Cover(); }));
    Cover();
}

// Windows stand in the middle of the safe area, which a notch moves away from the middle of the screen.
void ScreenCover::Cover() {
    const auto* canvas = Object().FindInParents<Canvas>();
    if (!canvas) return;
    const Vec2 shift = _display->SafeArea().Centre() - _display->Size() / 2;
    const Vec2 needed = (_display->Size() + Vec2{std::abs(shift.X), std::abs(shift.Y)} * 2) / canvas->ScaleFactor();
    const Vec2 growth = needed / _leastSize;
    OwnRect().SetSize(_leastSize * std::max({1.f, growth.X, growth.Y}));
}

}  // namespace Ombrel::Engine
