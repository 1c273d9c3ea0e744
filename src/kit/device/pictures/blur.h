#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Kit {

class Painter;
class Texture;

/// Softens an opaque target texture: sideways into `spare`, a target of the same size, and up and down back again.
/// A pixel is mixed with those twice `spread` pixels away. For more, blur again with a growing spread.
void Blur(Painter& painter, Texture& picture, Texture& spare, float spread);

}  // namespace Ombrel::Kit
