#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// Turns a view that was made for the map into one for the interface.
class SpritesToUIConverter : public Component {
public:
    /// Every sprite on and below the object becomes an image of its natural size, in the same order of drawing.
    void Convert();
};

}  // namespace Ombrel::Engine
