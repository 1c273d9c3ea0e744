/*
 * Sets a picture's grey flag and outline; TextColor plays no part here.
 */
#include "ui/components/engine/switches/image_material.h"

#include "kit/canvas/image.h"

namespace Ombrel::Engine {

void ImageMaterial::ApplyTo(Image& image) const {
    image.SetGrey(IsGrey);
    image.SetOutlineWidth(OutlineWidth);
    image.SetOutlineColor(OutlineColor);
}

}  // namespace Ombrel::Engine
