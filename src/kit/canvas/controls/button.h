#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

/// A click runs the operation that the template names, and then the listeners in the order in which they came.
///
/// A button that pays, hands over, sends away or declines is a deed. It passes over a tap that follows another at its
/// place within a moment: that one was meant for what lay there before. The templates of such buttons say so.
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

    void MakeDeed() { _isDeed = true; }

    /// A click by code: without a sound, and whether the button is usable or not.
    void Click();

protected:
    explicit Button(float pressedScale) : Control(pressedScale) {}

    void OnTap(const Gesture& gesture) override;

    /// No for a button that has made its sound at the press.
    virtual bool SoundsAtTap() const { return true; }

private:
    OperationCall _onClick;
    bool _isDeed = false;
    Subscriptions _listeners;

    RECORD_FRIEND(Button);
};
RECORD_DERIVED(Button, Control, _onClick, _isDeed)

}  // namespace Ombrel::Kit
