#pragma once

#include "kit/base/color.h"
#include "kit/base/function_ref.h"
#include "kit/device/pictures/affine.h"
#include "kit/device/pictures/texture.h"

namespace Ombrel::Kit {

class Brush;
class Display;

enum class Blend { Normal, Additive };

/// A corner of a shape. `Uv` is a place in the texture, from (0, 0) at its TOP left to (1, 1) at its lower right.
struct Vertex {
    Vec2 Position;
    Pixel Tint;
    Vec2 Uv;
};

Pixel ToPixel(Color color);

/// The one way onto the screen. Shapes are drawn in the order of the calls. Positions are pixels of the target, origin
/// at the lower left. A null texture draws plain colour.
class Painter {
public:
    explicit Painter(Display& display);
    Painter(Display& display, std::unique_ptr<Brush> brush);
    ~Painter();

    void BeginFrame(Color background);
    void EndFrame();

    /// The size of what is being drawn into: the screen, or the texture of `DrawInto`.
    Vec2 TargetSize() const { return _targetSize; }

    /// A convex shape, its corners in order around it.
    void DrawPolygon(const Texture* texture, std::span<const Vertex> corners, Blend blend = Blend::Normal);

    /// The part `source` of a texture over `area`, which `toTarget` carries to the target.
    void DrawQuad(const Texture& texture, PixelArea source, Rect area, const Affine& toTarget, Color tint,
                  Blend blend = Blend::Normal);
    void FillRect(Rect area, const Affine& toTarget, Color color);

    /// Fades all that is drawn until it is set back to 1.
    void SetOpacity(float opacity) { _opacity = opacity; }

    /// Until the matching pop, nothing is drawn outside `area` nor outside the clips pushed before it.
    void PushClip(Rect area);
    void PopClip();

    /// What can be drawn on at present: whatever lies outside may be skipped.
    Rect Clip() const { return _clips.back(); }

    /// Clears a target texture and sends all that `draw` paints into it. Works inside and outside of a frame.
    void DrawInto(Texture& target, Color background, FunctionRef<void()> draw);

    /// What has been drawn into the present target. Slow: for screenshots.
    Bitmap ReadPixels();

    /// Since `BeginFrame`: runs of shapes with one texture, blend and clip, which a graphics card draws at once.
    int DrawCalls() const { return _drawCalls; }

private:
    void ApplyClip();

    Display& _display;
    const std::unique_ptr<Brush> _brush;
    Texture* _target = nullptr;
    Vec2 _targetSize;
    std::vector<Rect> _clips;
    float _opacity = 1;
    std::vector<Vertex> _corners;  // of the shape that is being drawn

    int _drawCalls = 0;
    std::optional<std::pair<const Texture*, Blend>> _run;
};

}  // namespace Ombrel::Kit
