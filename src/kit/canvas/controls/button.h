#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

/// A click runs the operation that the template names, and then the listeners in the order in which they came.
class Button : public Control {
public:
    Button() : Button(0.94f) {}

    /// For listeners that keep their own subscription. `RemoveAllListeners` leaves them.
    Event<> Clicked;

    /// A tap on a button that is not interactable: the chance to tell the player why.
    Event<> Refused;

    /// The listener stays until it is removed or the button goes, so it may capture a view that owns the button.
    void AddListener(std::function<void()> listener);
    void SetOnlyListener(std::function<void()> listener);
    void RemoveAllListeners() { _listeners.Clear(); }

    /// A click by code: without a sound, and whether the button is usable or not.
    void Click();

protected:
    explicit Button(float pressedScale) : Control(pressedScale) {}

    void OnTap(const Gesture& gesture) override;

    /// No for a button that has made its sound at the press.
    virtual bool SoundsAtTap() const { return true; }

private:
    OperationCall _onClick;
    Subscriptions _listeners;

    RECORD_FRIEND(Button);
};
RECORD_DERIVED(Button, Control, _onClick)

}  // namespace Ombrel::Kit
