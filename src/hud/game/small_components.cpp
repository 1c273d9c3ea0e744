/*
 * Gives small view components their behaviour: an image that toggles between two sprites, a camera
 * picture shown on the canvas, and a curved text that is rebuilt after a delay. They don't depend
 * on each other, apart from the signal-driven switcher, which uses the toggle of its base.
 */
#include "hud/game/small_components.h"

#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/pictures/texture.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BaseSpriteSwitcherComponent, Switch)
COMPONENT(SpriteSwitcherComponent)
COMPONENT(View3D, Pause, Resume)
COMPONENT(CurveRichTextRebuilder)

void BaseSpriteSwitcherComponent::Show(bool isSwitched) {
    _switched = isSwitched;
    _targetImage->SetSprite(isSwitched ? _switchedSprite : _defaultSprite);
}

// Both signals toggle, so the picture follows the buildings as long as hiding and showing
// alternate.
void SpriteSwitcherComponent::OnEnable() {
    KeepWhileRunning(_signals->On<HideUnitsSignal>([this] { Switch(); }));
    KeepWhileRunning(_signals->On<ShowUnitsSignal>([this] { Switch(); }));
}

void View3D::OnEnable() {
    const Vec2 size = Object().GetOrAdd<CanvasRect>().Size();
    // Fractions are cut off: a width of 200.7 gives 200 pixels.
    const auto texture = std::make_shared<Texture>(static_cast<int>(size.X), static_cast<int>(size.Y));
    _rawImage->SetSprite(Sprite::Of(texture));
    _rawImage->Object().SetActive(true);
    // The target is set before the camera is switched on, so its first picture already goes into
    // the texture.
    _targetCamera->SetTarget(texture);
    _targetCamera->SetEnabled(true);
}

void View3D::OnDisable() {
    // When a scene is taken down, a linked object may be gone before this one.
    if (!_targetCamera || !_rawImage) return;
    _targetCamera->SetEnabled(false);
    _targetCamera->SetTarget(nullptr);
    _rawImage->SetSprite(nullptr);
    _rawImage->Object().SetActive(false);
}

Task<> CurveRichTextRebuilder::RebuildLater() {
    constexpr int FramesToSettle = 8;
    // The count starts when the component is enabled, and each pass gives up one frame.
    for (int frame = 0; frame < FramesToSettle; ++frame) co_await NextFrame();
    _curvingTool->RebuildMesh();
}

}  // namespace Ombrel::Tuppet
