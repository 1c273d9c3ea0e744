#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

/// A button of the HUD that opens one window, always with the same parameters.
class BaseGeneralButtonController : public Component {
public:
    virtual void OpenWindow();

    /// Shows the button while its condition holds.
    virtual void UpdateIconStatus() { Object().SetActive(_isforciblyTurnOn || IsActivatedCondition()); }

protected:
    /// A subclass calls it once it knows its window, and may call it again.
    void Initialize(std::string windowName, std::shared_ptr<BaseWindowParams> params = nullptr);

    virtual bool IsActivatedCondition() const { return true; }

    Inject<SignalBus> _signals;

private:
    Ref<Button> _button;  // optional
    bool _isforciblyTurnOn = false;

    std::string _templateName;
    std::shared_ptr<BaseWindowParams> _params;
    Subscription _clicked;

    RECORD_FRIEND(BaseGeneralButtonController);
};
RECORD(BaseGeneralButtonController, _button, _isforciblyTurnOn)

}  // namespace Ombrel::Engine
