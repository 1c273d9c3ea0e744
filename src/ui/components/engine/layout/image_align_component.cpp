/*
 * Finds the part of an image's sprite that is not transparent, then sets pivot and anchors so that
 * a chosen point of that part lies on the same point of the parent. Aligning by name turns the
 * name into fractions and hands them to aligning by point. The sprite is measured anew on each
 * call, so a sprite set later needs another call.
 */
#include "ui/components/engine/layout/image_align_component.h"

#include "kit/canvas/image.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

/// In fractions of the sprite; all of it when nothing can be seen. Only the rim is read, from the outside inwards.
Rect VisiblePartOf(const Sprite& sprite) {
    const Vec2 size = sprite.PixelSize();
    const auto isClear = [&](int column, int row) {
        // The half pixel samples a pixel at its middle: in a sprite 4 pixels wide, column 0 is
        // read at 0.125.
        return sprite.AlphaAt((ToVec2({column, row}) + Vec2{0.5f, 0.5f}) / size) <= 0;
    };
    Vec2Int min{0, 0};
    Vec2Int max{sprite.Area.Width, sprite.Area.Height};
    const auto isClearRow = [&](int row) {
        return std::ranges::all_of(std::views::iota(min.X, max.X), [&](int column) { return isClear(column, row); });
    };
    // Reads `min` and `max` by reference, so the columns are tested over just those rows that the
    // row scans have left.
    const auto isClearColumn = [&](int column) {
        return std::ranges::all_of(std::views::iota(min.Y, max.Y), [&](int row) { return isClear(column, row); });
    };

    while (min.Y < max.Y && isClearRow(min.Y)) ++min.Y;
    // A wholly clear sprite has to leave here, since the scans below have no bound of their own
    // and stop only at a pixel that shows.
    if (min.Y == max.Y) return {{}, {1, 1}};
    while (isClearRow(max.Y - 1)) --max.Y;
    while (isClearColumn(min.X)) ++min.X;
    while (isClearColumn(max.X - 1)) --max.X;
    return {ToVec2(min) / size, ToVec2(max) / size};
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
    // Read before the anchors change and set again after them, so that the picture keeps its size.
    const Vec2 size = rect.Size();
    rect.SetPivot(VisiblePartOf(*sprite).PointAt({AsShare(point.X), AsShare(point.Y)}));
    rect.SetAnchors(Anchors::At(point));
    rect.SetSize(size);
    rect.SetOffset({});
}

}  // namespace Ombrel::Engine
