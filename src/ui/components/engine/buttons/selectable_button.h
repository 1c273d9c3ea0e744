#pragma once

#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {

/// A button that also tells of a finger that goes down on it or slides in. It never looks pressed.
class SelectableButton : public Button {
public:
    Event<> OnSelected;

protected:
    void OnPress(const Gesture& /*gesture*/) override;
    void OnEnter(const Gesture& gesture) override;
};
RECORD_DERIVED(SelectableButton, Button)

}  // namespace Ombrel::Engine
