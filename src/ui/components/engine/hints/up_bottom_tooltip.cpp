/*
 * Picks one of two prepared sides of a tooltip by where it stands on the screen, and slides that
 * side sideways when its text would leave the safe area. Setup writes the same texts to both
 * sides, so SetActive can choose either. The choice is made anew in each call of SetActive and not
 * in between.
 */
#include "ui/components/engine/hints/up_bottom_tooltip.h"

#include "kit/canvas/canvas.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "ui/components/engine/rect_transform_utils.h"

namespace Ombrel::Engine {

COMPONENT(UpBottomTooltip, SetActive)

void UpBottomTooltip::Setup(std::string_view header, std::string_view message) {
    for (const Ref<BindLocale>& text : {_headerUp, _headerBottom}) {
        if (!text) continue;
        text->Object().SetActive(!header.empty());
        text->Localize(header);
    }
    _messadeUp->Localize(message);
    _messadeBottom->Localize(message);
}

void UpBottomTooltip::SetActive(bool isActive) {
    const bool isAbove = IsInLowerHalf();
    _upRect->SetActive(isActive && isAbove);
    _bottomRect->SetActive(isActive && !isAbove);
    const Ref<CanvasRect>& tail = isAbove ? _upTail : _bottomTail;
    if (isActive && tail) KeepOnScreen(isAbove ? *_upRect : *_bottomRect, *tail);
}

// The text may only move as far as the tail still joins it.
void UpBottomTooltip::KeepOnScreen(SceneObject& side, CanvasRect& tail) {
    constexpr float ScreenMargin = 8, CornerRadius = 16;
    const CanvasRect& text = *side.Get<CanvasRect>();
    // Going back to X = 0 undoes the shift of an earlier call, and the layout runs at once so that
    // the width measured below is that of the current text.
    side.SetLocalPosition({0, side.LocalPosition().Y});
    LayoutRule::ApplyNow(side);

    const Rect span = RectTransformUtils::GetScreenRect(text);
    const float scale = span.Size().X / text.Size().X;
    // Written as a negation so that NaN, from 0 / 0 for a text without width, returns here as
    // well.
    if (!(scale > 0)) return;
    const Rect safeArea = GetStage().GetDisplay().SafeArea();
    const float wanted = RectTransformUtils::ShiftIntoSafeArea(span, safeArea, ScreenMargin * scale) / scale;
    // A text 200 wide over a tail of 20 may move (200 - 20) / 2 - 16 = 74 either way. The floor of
    // 0 keeps the bounds of the clamp in order for a narrow text.
    const float leeway = std::max((text.Size().X - tail.Size().X) / 2 - CornerRadius, 0.f);
    const float shift = std::clamp(wanted, -leeway, leeway);
    side.SetLocalPosition({shift, side.LocalPosition().Y});
    tail.Object().SetLocalPosition({-shift, tail.Object().LocalPosition().Y});
}

bool UpBottomTooltip::IsInLowerHalf() const {
    // On a screen canvas a world position is a pixel already.
    const Camera* camera = Object().FindInParents<Canvas>() ? nullptr : GetStage().GetScenery().MainCamera();
    const Vec2 position = Object().WorldPosition();
    return (camera ? camera->WorldToViewport(position) : position / GetStage().ScreenSize()).Y < 0.5f;
}

}  // namespace Ombrel::Engine
