#include "ui/components/engine/layout/image_align_component.h"

#include "kit/canvas/image.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

/// In fractions of the sprite; all of it when nothing can be seen.
Rect VisiblePartOf(const Sprite& sprite) {
    const Vec2 size = sprite.PixelSize();
    const Vec2 pixel = Vec2{1, 1} / size;
    std::optional<Rect> part;
    for (int row = 0; row < sprite.Area.Height; ++row) {
        for (int column = 0; column < sprite.Area.Width; ++column) {
            const Rect spot = Rect::FromSize(ToVec2({column, row}) / size, pixel);
            if (sprite.AlphaAt(spot.Centre()) > 0) part = spot.Union(part.value_or(spot));
        }
    }
    return part.value_or(Rect{{}, {1, 1}});
}

}  // namespace

COMPONENT(ImageAlignComponent)

Image& ImageAlignComponent::GetImage() {
    if (!_image) _image = Object().Get<Image>();
    return *_image;
}

void ImageAlignComponent::Align(Alignment imageAlignment) {
    if (imageAlignment < Alignment::BottomLeft || imageAlignment > Alignment::TopRight)
        throw std::out_of_range("imageAlignment");
    Align(FractionsOf(imageAlignment));
}

void ImageAlignComponent::Align(Vec2 point) {
    const SpriteRef& sprite = GetImage().GetSprite();
    if (!sprite) return;
    CanvasRect& rect = GetImage().OwnRect();
    const Vec2 size = rect.Size();
    rect.SetPivot(VisiblePartOf(*sprite).PointAt({AsShare(point.X), AsShare(point.Y)}));
    rect.SetAnchors(Anchors::At(point));
    rect.SetSize(size);
    rect.SetOffset({});
}

}  // namespace Ombrel::Engine
