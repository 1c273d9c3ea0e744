#pragma once

#include "kit/canvas/controls/button.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Engine {

/// A button that does not change under the finger, and that a tutorial can point at by the name of its object.
class OmbrelButton : public Button, public IUITutorialTarget {
public:
    OmbrelButton() : Button(1) {}

    bool UpdatePosition() const override { return true; }
    Action OnClick() override { return ClickOn(this); }
};
RECORD_DERIVED(OmbrelButton, Button)

}  // namespace Ombrel::Engine
