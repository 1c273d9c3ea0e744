#pragma once

#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// A mask: what is on and below this object shows, and takes pointers, only within its rectangle (on a turned
/// object, within the upright rectangle around it). A `CanvasPlane` below it escapes.
class ClipArea : public Widget {
public:
    void Pass(Branch& branch) const override;
};

}  // namespace Ombrel::Kit
