#pragma once

#include "kit/base/color.h"
#include "kit/base/records/record.h"

namespace Ombrel::Kit {
class Image;
}

namespace Ombrel::Engine {

/// A way to draw a picture, as in `{ "isGrey": true }`. The empty one, `{}`, is the usual way.
struct ImageMaterial {
    bool IsGrey = false;
    float OutlineWidth = 0;
    Color OutlineColor;
    /// For the texts that are switched together with pictures.
    Color TextColor;

    void ApplyTo(Image& image) const;
};
RECORD(ImageMaterial, IsGrey, OutlineWidth, OutlineColor, TextColor)

}  // namespace Ombrel::Engine
