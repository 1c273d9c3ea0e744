/*
 * Ties a HUD button to one window. A subclass passes the window's name to the protected
 * constructor, and from OnCreate on a click fires the signal for it; OpenWindow does the same
 * without a click.
 */
#pragma once

#include "kit/base/inject.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// A button of the HUD that opens a window.
class BaseGeneralButtonController : public Component {
public:
    void OpenWindow();

protected:
    explicit BaseGeneralButtonController(std::string windowName) : _windowName(std::move(windowName)) {}

    void OnCreate() override;

private:
    std::string _windowName;
    Ref<Button> _button;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BaseGeneralButtonController);
};
RECORD(BaseGeneralButtonController, _button)

}  // namespace Ombrel::Engine
