#pragma once

#include "kit/canvas/layout/alignment.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Image;
}

namespace Ombrel::Engine {

/// Puts a point of what can be seen of a picture, without its transparent rim, on the same point of the parent.
class ImageAlignComponent : public Component {
public:
    /// Unless the template names one, the image on its own object.
    Image& GetImage();

    void Align(Alignment imageAlignment);

    /// In fractions from the lower left. An image without a sprite stays as it is.
    void Align(Vec2 point);

private:
    Ref<Image> _image;

    RECORD_FRIEND(ImageAlignComponent);
};
RECORD(ImageAlignComponent, _image)

}  // namespace Ombrel::Engine
