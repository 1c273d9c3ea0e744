#pragma once

#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

class CanvasRect;

/// A still picture of what lies on and below an object of the interface, cut to its rectangle, on a clear ground and
/// as sharp as it is on the screen. The object must be running. What its ancestors do to it, a fade or a clip, is left
/// out, and so are the planes below it.
SpriteRef PictureOfBranch(const CanvasRect& root);

}  // namespace Ombrel::Kit
