#include "units/engine/clouds/slides_into_view.h"

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Engine {

COMPONENT(SlidesIntoView)

void SlidesIntoView::OnLateUpdate() {
    constexpr float RoomOfTail = 30;
    CanvasRect& body = *Object().Get<CanvasRect>();
    const Rect bounds = body.WorldBounds();
    // A bubble that is only popping up has no size yet.
    const float scale = bounds.Width() / body.Size().X;
    const float reach = body.Size().X / 2 - RoomOfTail;
    const Camera* camera = GetStage().GetScenery().MainCamera();
    if (!camera || scale <= 0 || reach <= 0) return;

    const Rect view = camera->View();
    const Vec2 offset = body.Offset();
    const float beyondLeft = (view.Min.X - bounds.Min.X) / scale + offset.X;
    const float beyondRight = (bounds.Max.X - view.Max.X) / scale - offset.X;
    const float shift = std::clamp(std::max(beyondLeft, 0.f) - std::max(beyondRight, 0.f), -reach, reach);
    if (shift != offset.X) body.SetOffset({shift, offset.Y});
}

}  // namespace Ombrel::Engine
