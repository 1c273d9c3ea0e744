#pragma once

#include "kit/device/pictures/painter.h"

namespace Ombrel::Kit {

/// What the painter draws with: a graphics card or, where there is none, the processor. Positions are pixels of the
/// target from its TOP left corner. What was drawn into a clear texture has its colours multiplied by alpha.
class Brush {
public:
    virtual ~Brush() = default;

    virtual void BeginFrame() {}

    /// A convex shape. Without a texture it has plain colour. What is drawn of the texture must stay the same until the
    /// target changes or is shown or read.
    virtual void Fill(const Texture* texture, std::span<const Vertex> corners, Blend blend) = 0;
    virtual void Clear(Pixel background) = 0;

    /// Nothing is drawn outside, until the target changes.
    virtual void SetClip(PixelArea area) = 0;

    /// Null: the screen, which is then as large as the display.
    virtual void SetTarget(Texture* target) = 0;
    virtual Bitmap Read() = 0;

    /// Shows the screen.
    virtual void Present() = 0;
};

}  // namespace Ombrel::Kit
