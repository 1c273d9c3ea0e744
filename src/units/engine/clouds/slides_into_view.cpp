/*
 * Works out how far a bubble's body reaches into the side columns of the safe area, moves it by an
 * offset in its own units, and returns in world units what the offset could not cover.
 */
#include "units/engine/clouds/slides_into_view.h"

#include "kit/canvas/canvas_rect.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {

COMPONENT(SlidesIntoView)

float SlidesIntoView::Slide() {
    constexpr float RoomOfTail = 30;
    // In the HUD's units.
    constexpr float Column = 110;
    constexpr Vec2 HudSize{1280, 720};
    CanvasRect& body = *Object().Get<CanvasRect>();
    const Rect bounds = body.WorldBounds();
    // A bubble that is only popping up has no size yet.
    const float scale = bounds.Width() / body.Size().X;
    const float reach = body.Size().X / 2 - RoomOfTail;
    const Camera* camera = GetStage().GetScenery().MainCamera();
    // A zero scale must stop here, as it divides below.
    if (!camera || scale <= 0 || reach <= 0) return 0;

    const Rect safe = GetStage().GetDisplay().SafeArea();
    const Vec2 low = camera->ScreenToWorld(safe.Min), high = camera->ScreenToWorld(safe.Max);
    const float column = Column * std::min((high.X - low.X) / HudSize.X, (high.Y - low.Y) / HudSize.Y);
    const Vec2 offset = body.Offset();
    // Adding the present offset measures from the unslid place. A body that needed 20 and has
    // moved by 20 gets 0 + 20 again, so it does not spring back.
    const float beyondLeft = (low.X + column - bounds.Min.X) / scale + offset.X;
    const float beyondRight = (bounds.Max.X - high.X + column) / scale - offset.X;
    const float wanted = std::max(beyondLeft, 0.f) - std::max(beyondRight, 0.f);
    // A body 200 wide may slide 200 / 2 - 30 = 70. If 90 is wanted, 20 times the scale is
    // returned.
    const float shift = std::clamp(wanted, -reach, reach);
    if (shift != offset.X) body.SetOffset({shift, offset.Y});
    return (wanted - shift) * scale;
}

}  // namespace Ombrel::Engine
