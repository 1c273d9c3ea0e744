#pragma once

#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {

/// A button that does not change under the finger, and that a tutorial can point at by the name of its object.
class OmbrelButton : public Button {
public:
    OmbrelButton() : Button(1) {}
};
RECORD_DERIVED(OmbrelButton, Button)

}  // namespace Ombrel::Engine
