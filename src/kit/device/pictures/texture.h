#pragma once

#include "kit/base/geometry.h"
#include "kit/device/pictures/bitmap.h"

namespace Ombrel::Kit {

struct CardCopy;

/// A picture that the `Painter` can draw. It needs no display: it goes to the graphics card when it is first drawn.
class Texture {
public:
    /// `halved` is the same picture at half the size, where that has been made ahead.
    explicit Texture(Bitmap pixels, std::optional<Bitmap> halved = {});

    /// A texture without pixels of its own, to be filled by `Painter::DrawInto`. A side below 1 counts as 1.
    Texture(int width, int height);

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {static_cast<float>(_width), static_cast<float>(_height)}; }
    bool IsTarget() const { return _isTarget; }

    /// Of a target: empty, or what was drawn into it where there is no graphics card.
    const Bitmap& Pixels() const { return _pixels; }

    /// The pixels, for a change within `area` that shows from the next use on (a new glyph on a page, say).
    Bitmap& Edit(PixelArea area);

    /// Other looks of one area, as small textures of their own that are made at first use. Not for a target.
    const Texture& Grey(PixelArea area) const;
    const Texture& Silhouette(PixelArea area) const;  ///< white, with the picture's alpha: what outlines are made of

    /// Half the size, for pictures that are drawn much smaller than they are. A target answers with itself.
    const Texture& Halved() const;

private:
    friend class CardBrush;
    friend class MemoryBrush;

    using Looks = std::map<PixelArea, std::unique_ptr<Texture>>;
    const Texture& Derived(Looks& looks, PixelArea area, Pixel (*derive)(Pixel)) const;

    int _width;
    int _height;
    bool _isTarget;
    Bitmap _pixels;
    mutable Looks _grey, _silhouette;
    mutable std::unique_ptr<Texture> _halved;

    // The copy on the graphics card, which its brush keeps up, and lets go of when it is long unseen.
    mutable std::shared_ptr<CardCopy> _copy;
    mutable std::optional<PixelArea> _edited;
};

}  // namespace Ombrel::Kit
