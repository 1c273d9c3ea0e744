#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Button;
}

namespace Ombrel::Engine {

/// Marks an element of the interface that a tutorial can point at.
struct UITutorialTarget : Component {
    /// Pressed on the tutorial's behalf.
    Ref<Kit::Button> Button;
};

}  // namespace Ombrel::Engine
