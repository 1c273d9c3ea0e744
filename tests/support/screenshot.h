#pragma once

#include "kit/device/pictures/bitmap.h"

namespace Ombrel::Kit {

/// Compares a picture with tests/screenshots/NAME.txt, which holds the mean colour of each square of 40 pixels.
/// A picture that differs is kept as build/screenshots/NAME.png, beside the NAME.txt that would accept it:
/// look at the picture, and if it is right, copy that file over the old one.
testing::AssertionResult LooksAsRecorded(const Bitmap& picture, const std::string& name);

}  // namespace Ombrel::Kit
