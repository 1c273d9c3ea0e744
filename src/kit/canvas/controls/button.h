#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

/// A click runs the operation that the template names, and then the listeners in the order in which they came.
///
/// A button that pays, hands over, sends away or declines is a deed: its template says so. A tap on it counts only if
/// the player can have seen what it does: the finger came down at least 0.4 s after the button had come to offer that
/// deed at that place, ready for use. It knows by itself when it is switched on, becomes usable, and glides or grows.
/// Whoever gives it another deed calls `Offer`; a button with a price does so by itself.
///
/// After each tap it rests, whatever it offers next. A tap that comes too soon fades the button for a moment, and
/// begins the rest anew, though not so that calm taps would never get through.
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

    void SetDeed(bool isDeed);

    /// From the next frame on, the player can see that the button stands for another deed than before.
    void Offer();

    /// The same for all at or below `root`: a cover has gone from them, or they have come into use together.
    static void OfferAll(SceneObject& root);

    /// An impatient finger may tap here once more, though it means what was here before: rests for a second.
    void ExpectAnotherTap();

    /// Whether this is a deed for which a press would come too soon.
    bool IsResting() const;

    /// So another tap may follow that is meant for the same.
    bool WasJustTapped() const;

    /// A click by code: without a sound, and whether the button is usable or not.
    void Click();

    void Pass(Branch& branch) const override;

protected:
    explicit Button(float pressedScale) : Control(pressedScale) {}

    void OnEnable() override { Offer(); }
    void OnMoved() override;
    void OnOffered() override { Offer(); }
    bool AnswersPress() const override { return Control::AnswersPress() && !IsResting(); }
    void OnTap(const Gesture& gesture) override;
    void OnStrayTap() override { Rest(_restSeconds); }

    /// No for a button that has made its sound at the press.
    virtual bool SoundsAtTap() const { return true; }

private:
    Task<> BeSeen();
    void Rest(double seconds);
    /// In real time. Presses that begin earlier don't count.
    double CountsFrom() const { return std::max(_seenFrom, _restsUntil); }
    void ShowRest();

    OperationCall _onClick;
    bool _isDeed = false;
    /// After each tap. Where the same is done in a row, less will do.
    float _restSeconds = 0.35f;
    Subscriptions _listeners;

    double _seenFrom = 0;
    double _restsUntil = 0;
    double _lastRest = 0;
    TaskScope _appearing;
    Rect _place;
    float _faded = 0;

    RECORD_FRIEND(Button);
};
RECORD_DERIVED(Button, Control, _onClick, _isDeed, _restSeconds)

}  // namespace Ombrel::Kit
