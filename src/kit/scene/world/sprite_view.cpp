#include "kit/scene/world/sprite_view.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

/// The strips of `whole` to the left of, to the right of, below and above `hole`.
std::array<Rect, 4> StripsAround(Rect hole, Rect whole) {
    return {{{whole.Min, {hole.Min.X, whole.Max.Y}},
             {{hole.Max.X, whole.Min.Y}, whole.Max},
             {{hole.Min.X, whole.Min.Y}, {hole.Max.X, hole.Min.Y}},
             {{hole.Min.X, hole.Max.Y}, {hole.Max.X, whole.Max.Y}}}};
}

}  // namespace

COMPONENT(MaskBox)
COMPONENT(SpriteView)

void SpriteView::SetMask(MaskBox& mask, Masking masking) {
    _mask = &mask;
    _masking = masking;
    MarkChanged();
}

void SpriteView::ClearMask() { Change(_masking, std::nullopt); }

bool SpriteView::IsSolidAt(Vec2 point) const {
    const Rect bounds = LocalBounds();
    if (bounds.IsEmpty() || !bounds.Contains(point)) return false;
    const Vec2 share = (point - bounds.Min) / bounds.Size();
    return _sprite->AlphaAt({_isMirrored ? 1 - share.X : share.X, share.Y}) >= 0.5f;
}

Rect SpriteView::LocalBounds() const {
    if (!_sprite) return {};
    const Vec2 size = _size.value_or(_sprite->PixelSize() / _sprite->PixelsPerUnit);
    const float pivotX = _isMirrored ? 1 - _sprite->Pivot.X : _sprite->Pivot.X;
    return Rect::FromSize(-size * Vec2{pivotX, _sprite->Pivot.Y}, size);
}

void SpriteView::Draw(Painter& painter, const Affine& toTarget) {
    if (!_sprite) return;
    DrawMasked(painter, toTarget, [&] { DrawSprite(painter, *_sprite, LocalBounds(), toTarget, Style()); });
}

void SpriteView::DrawBehind(Painter& painter, const Affine& toTarget) {
    const float width = OutlinePixels(toTarget);
    if (width == 0) return;
    DrawMasked(painter, toTarget,
               [&] { DrawOutline(painter, *_sprite, LocalBounds(), toTarget, Style(), OutlineColor(), width); });
}

SpriteStyle SpriteView::Style() const {
    return {.Tint = Tint(),
            .BorderScale = _size ? 1 / _sprite->PixelsPerUnit : 0,
            .Fill = _fill,
            .FillFrom = _fillOrigin,
            .FlipX = _isMirrored,
            .IsGrey = IsGrey(),
            .Blending = _blend};
}

void SpriteView::DrawMasked(Painter& painter, const Affine& toTarget, const std::invocable auto& draw) const {
    if (!_masking) return draw();
    const std::optional<Affine> fromWorld = Object().ToWorld().Inverse();
    const bool isCovering = _mask && _mask->IsRunning() && fromWorld;
    const Rect covered =
        isCovering ? (toTarget * *fromWorld * _mask->Object().ToWorld()).Bounds(_mask->LocalBounds()) : Rect{};

    const auto drawWithin = [&](Rect clip) {
        painter.PushClip(clip);
        draw();
        painter.PopClip();
    };
    if (_masking == Masking::Inside) return drawWithin(covered);
    std::ranges::for_each(StripsAround(covered, painter.Clip()), drawWithin);
}

}  // namespace Ombrel::Kit
