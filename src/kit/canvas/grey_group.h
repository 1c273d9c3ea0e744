#pragma once

#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// While it is enabled, the images and labels on and below its object are drawn in grey. They keep their own colours.
class GreyGroup : public Widget {
public:
    void Pass(Branch& branch) const override { branch.IsGrey = true; }
};

}  // namespace Ombrel::Kit
