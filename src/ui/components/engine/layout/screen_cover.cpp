#include "ui/components/engine/layout/screen_cover.h"

#include "kit/canvas/canvas.h"
#include "kit/canvas/image.h"
#include "kit/device/display.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

/// Of the picture's height. There it shows ceiling, sky or bare ground, which may be longer.
constexpr float EdgeShare = 0.1f;
/// The outermost pixels of a landscape may be clear.
constexpr float Overlap = 1.02f;

}  // namespace

COMPONENT(ScreenCover)

void ScreenCover::OnCreate() {
    _leastSize = OwnRect().Size();
    const auto* image = Object().Get<Image>();
    const bool hasEdges = !_growsEvenly && image && image->GetSprite() && image->GetSprite()->Border == SpriteBorder{};
    if (hasEdges) _picture = image->GetSprite();
}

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
    const Vec2 evenly = _leastSize * std::max({1.f, growth.X, _growsEvenly ? growth.Y * Overlap : 0});
    OwnRect().SetSize({evenly.X, std::max(evenly.Y, needed.Y)});
    if (_picture) StretchEdges(evenly.Y);
}

void ScreenCover::StretchEdges(float naturalHeight) {
    Image& image = *Object().Get<Image>();
    const float lacking = OwnRect().Size().Y - naturalHeight;
    if (lacking <= 0) return image.SetSprite(_picture);

    Sprite edged = *_picture;
    const float edge = edged.PixelSize().Y * EdgeShare;
    edged.Border = {.Bottom = edge, .Top = edge};
    image.SetSprite(std::make_shared<const Sprite>(std::move(edged)));
    image.SetBorderScale((naturalHeight * EdgeShare + lacking / 2) / edge * Image::PixelsPerUnit);
}

}  // namespace Ombrel::Engine
