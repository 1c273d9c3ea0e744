/*
 * Turns shapes given in target pixels, with Y going up, into polygons for a `Brush`, whose rows
 * count down from the top. Quads and plain rectangles become four corners and end in
 * `DrawPolygon`, which flips Y, fades and fills. The clips are a stack whose lowest entry is the
 * whole target, and a change to it has to be followed by `ApplyClip` to reach the brush.
 * `DrawInto` swaps in a fresh target, size, opacity and stack, then puts the outer ones back.
 */
#include "kit/device/pictures/painter.h"

#include "kit/base/log.h"
#include "kit/device/display.h"
#include "kit/device/pictures/card_brush.h"
#include "kit/device/pictures/memory_brush.h"

namespace Ombrel::Kit {
namespace {

// Rounds down: a red of 200 at alpha 128 becomes 200 * 128 / 255 = 100.
Pixel Premultiplied(Pixel pixel) {
    const auto scaled = [&](std::uint8_t channel) { return static_cast<std::uint8_t>(channel * pixel.A / 255); };
    return {scaled(pixel.R), scaled(pixel.G), scaled(pixel.B), pixel.A};
}

// Goes round from the upper left corner. The area's Y rises while V falls, so `Max.Y` takes the
// top of the texture.
std::array<Vertex, 4> CornersOf(Rect area, const Affine& toTarget, Pixel tint, Vec2 topLeftUv, Vec2 lowerRightUv) {
    return {{{toTarget.Point({area.Min.X, area.Max.Y}), tint, topLeftUv},
             {toTarget.Point({area.Max.X, area.Max.Y}), tint, {lowerRightUv.X, topLeftUv.Y}},
             {toTarget.Point({area.Max.X, area.Min.Y}), tint, lowerRightUv},
             {toTarget.Point({area.Min.X, area.Min.Y}), tint, {topLeftUv.X, lowerRightUv.Y}}}};
}

}  // namespace

Pixel ToPixel(Color color) {
    const auto byte = [](float channel) {
        // Adding a half rounds to the nearest: 0.5 gives 128. NaN fails the comparison and becomes
        // 0.
        return static_cast<std::uint8_t>(channel > 0 ? std::min(channel, 1.f) * 255 + 0.5f : 0);
    };
    return {byte(color.R), byte(color.G), byte(color.B), byte(color.A)};
}

Painter::Painter(Display& display)
    : Painter(display, display.HasCard() ? std::unique_ptr<Brush>(std::make_unique<CardBrush>(display))
                                         : std::make_unique<MemoryBrush>(display)) {}

Painter::Painter(Display& display, std::unique_ptr<Brush> brush)
    : _display(display), _brush(std::move(brush)), _targetSize(display.Size()), _clips{Rect{{}, _targetSize}} {}

Painter::~Painter() = default;

void Painter::BeginFrame(Color background) {
    _brush->BeginFrame();
    _drawCalls = 0;
    _opacity = 1;
    _targetSize = _display.Size();
    _clips = {Rect{{}, _targetSize}};
    ApplyClip();
    _brush->Clear(ToPixel(background));
}

void Painter::EndFrame() { _brush->Present(); }

void Painter::DrawPolygon(const Texture* texture, std::span<const Vertex> corners, Blend blend) {
    if (Clip().IsEmpty()) return;
    // An empty `_run`, as `ApplyClip` leaves it, differs from any pair, so the first shape after a
    // clip change counts as a new call.
    if (_run != std::pair(texture, blend)) {
        _run = {texture, blend};
        ++_drawCalls;
    }
    _corners.assign(corners.begin(), corners.end());
    for (Vertex& corner : _corners) {
        corner.Position.Y = _targetSize.Y - corner.Position.Y;
        // Comes before the multiplication below, which needs the final alpha.
        if (_opacity < 1) corner.Tint.A = static_cast<std::uint8_t>(corner.Tint.A * _opacity);
        // What was drawn into a clear texture has its colours multiplied by alpha already.
        if (texture && texture->IsTarget()) corner.Tint = Premultiplied(corner.Tint);
    }
    _brush->Fill(texture, _corners, blend);
}

void Painter::DrawQuad(const Texture& texture, PixelArea source, Rect area, const Affine& toTarget, Color tint,
                       Blend blend) {
    const auto uv = [&](float x, float y) { return Vec2{x / texture.Width(), y / texture.Height()}; };
    const Vec2 lowerRight = uv(source.X + source.Width, source.Y + source.Height);
    DrawPolygon(&texture, CornersOf(area, toTarget, ToPixel(tint), uv(source.X, source.Y), lowerRight), blend);
}

void Painter::FillRect(Rect area, const Affine& toTarget, Color color) {
    DrawPolygon(nullptr, CornersOf(area, toTarget, ToPixel(color), {}, {}));
}

void Painter::PushClip(Rect area) {
    // Cutting with the present clip means that a nested one can only shrink: 50 to 200 inside 0 to
    // 100 leaves 50 to 100.
    _clips.push_back(Clip().Intersection(area));
    ApplyClip();
}

void Painter::PopClip() {
    if (_clips.size() == 1) throw std::logic_error("No clip to pop");
    _clips.pop_back();
    ApplyClip();
}

void Painter::DrawInto(Texture& target, Color background, FunctionRef<void()> draw) {
    if (!target.IsTarget()) throw std::logic_error("Only a target texture can be drawn into");
    Texture* const outerTarget = std::exchange(_target, &target);
    const Vec2 outerSize = std::exchange(_targetSize, target.Size());
    // An outer fade must not be baked into the texture, as it applies when the texture itself is
    // drawn.
    const float outerOpacity = std::exchange(_opacity, 1);
    // Built from the new `_targetSize`, so the exchange above has to come first.
    std::vector<Rect> outerClips = std::exchange(_clips, {Rect{{}, _targetSize}});
    _brush->SetTarget(&target);
    ApplyClip();
    _brush->Clear(ToPixel(background));

    Guarded("Drawing into a texture failed", draw);

    _brush->SetTarget(outerTarget);
    _target = outerTarget;
    _targetSize = outerSize;
    _opacity = outerOpacity;
    _clips = std::move(outerClips);
    ApplyClip();
}

Bitmap Painter::ReadPixels() { return _brush->Read(); }

void Painter::ApplyClip() {
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    const Rect clip = Clip();
    const int left = whole(clip.Min.X), top = whole(_targetSize.Y - clip.Max.Y);
    // The size comes from rounded edges, so clips that share an edge still meet. On a target 600
    // high, a clip from 100 to 250 gets top 350 and height 150.
    _brush->SetClip({left, top, whole(clip.Max.X) - left, whole(_targetSize.Y - clip.Min.Y) - top});
    _run.reset();
}

}  // namespace Ombrel::Kit
