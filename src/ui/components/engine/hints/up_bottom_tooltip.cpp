#include "ui/components/engine/hints/up_bottom_tooltip.h"

#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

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
    _upRect->SetActive(isActive && IsInLowerHalf());
    _bottomRect->SetActive(isActive && !IsInLowerHalf());
}

bool UpBottomTooltip::IsInLowerHalf() const {
    // On a screen canvas a world position is a pixel already.
    const Camera* camera = Object().FindInParents<Canvas>() ? nullptr : GetStage().GetScenery().MainCamera();
    const Vec2 position = Object().WorldPosition();
    return (camera ? camera->WorldToViewport(position) : position / GetStage().ScreenSize()).Y < 0.5f;
}

}  // namespace Ombrel::Engine
