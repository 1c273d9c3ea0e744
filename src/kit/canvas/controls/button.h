#pragma once

#include "kit/canvas/controls/control.h"
#include "kit/canvas/pointer/canvas_pointers.h"

namespace Ombrel::Kit {

/// A click runs the operation that the template names, and then the listeners in the order in which they came.
///
/// A button that pays, hands over, sends away or declines is a deed: its template says so. A tap on it counts only if
/// the player can have seen what it does: the finger came down at least 0.4 s after the button had come to offer that
/// deed at that place, ready for use. It knows by itself when it is switched on, becomes usable, and glides or grows.
/// Whoever gives it another deed calls `Offer`, or tells it the price. Nor does a stroke count there, or a tap that was
/// to close a hint. All other buttons answer at once.
///
/// After each tap it rests, whatever it offers next. A tap that comes too soon fades the button for a moment, and
/// begins the rest anew, though not so that calm taps would never get through, and never for more than 3 s in all.
///
/// Nor does a steady finger pay for what comes under it. A price that appears where one has been tapping waits until
/// that finger has paused for 1.5 s or tapped elsewhere, or the price has been in view for 3 s. Whoever has just tapped
/// for the same, at no lower price, goes on at once, also where the same purchase has a second button.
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

    bool IsDeed() const { return _isDeed; }
    void SetDeed(bool isDeed);

    /// From the next frame on, the player can see that the button stands for another deed than before.
    void Offer();

    /// The same for all at or below `root`: a cover has gone from them, or they have come into use together.
    static void OfferAll(SceneObject& root);

    /// The press that has just begun means something else.
    virtual void PassOver();

    /// Nothing until told. Another thing, or a higher price, is another deed. All buttons that sell the same thing
    /// name it alike.
    using Price = CanvasPointers::Price;
    void SetPrice(Price price);
    bool HasPrice() const { return _price.Amount > 0; }

    /// Whether this is a deed for which a press would come too soon.
    bool IsResting() const;

    /// A click by code: without a sound, and whether the button is usable or not.
    void Click();

    void Pass(Branch& branch) const override;

protected:
    explicit Button(float pressedScale) : Control(pressedScale) {}

    void OnEnable() override { Offer(); }
    void OnMoved() override;
    void OnOffered() override { Offer(); }
    bool AnswersPress() const override { return Control::AnswersPress() && !IsResting(); }
    void OnPress(const Gesture& gesture) override;
    void OnTap(const Gesture& gesture) override;
    void OnStrayTap() override { Rest(_restSeconds); }

    /// No for a button that has made its sound at the press.
    virtual bool SoundsAtTap() const { return true; }

private:
    Task<> BeSeen();
    void Rest(double seconds);
    void StayAtRest();
    /// Since when the player can see this deed there.
    double CameAt() const;
    /// For a press that began at that real time.
    bool IsTooSoon(double pressTime) const;
    bool HasComeUnderFinger(double pressTime) const;
    void ShowRest();

    OperationCall _onClick;
    bool _isDeed = false;
    /// After each tap. Where the same is done in a row, less will do.
    float _restSeconds = 0.35f;
    Subscriptions _listeners;

    Price _price;
    double _seenFrom = 0;
    double _restsUntil = 0;
    double _restsSince = 0;
    TaskScope _appearing;
    Rect _place;
    float _faded = 0;

    RECORD_FRIEND(Button);
};
RECORD_DERIVED(Button, Control, _onClick, _isDeed, _restSeconds)

}  // namespace Ombrel::Kit
