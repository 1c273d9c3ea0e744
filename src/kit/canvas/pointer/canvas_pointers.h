#pragma once

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "kit/canvas/pointer/gesture.h"

namespace Ombrel::Kit {

class CanvasPlanes;
class Display;
class Input;
class Widget;
struct PointerEvent;
struct WheelEvent;

/// Turns the events of mouse and fingers into the presses, taps and drags of gesture.h, and keeps from the map
/// whatever begins on the interface.
class CanvasPointers {
public:
    CanvasPointers();

    /// A control was used and asks for the sound of this name. The game's sound listens here.
    Event<const std::string&> SoundWanted;

    bool IsOverInterface(Vec2 screenPoint) const;

    /// Sends the rest of a press to `receiver` as a drag: to the scroll view around a card, or to a copy just made.
    /// The drag's former owner hears a cancelled finish. Does nothing for a pointer that is not pressed.
    void HandDragTo(int pointerId, SceneObject& receiver);

    /// Whether a press that begins there now is the second of two quick taps, and what the first was for no longer lies
    /// there: it has gone or moved on, or something has covered it. Such a tap means nothing to what is there now, on
    /// the interface or on the map. The map tells what lies at a point of its own, and when its view last flew
    /// somewhere: where it did so since the first tap, the second may come as late as 1.5 s after that, unless the
    /// finger has pressed elsewhere meanwhile, or has stroked or zoomed. After a tap on a window or the HUD it may do
    /// so only until the view stands still.
    bool MeansAnother(Vec2 screenPoint, const std::function<const SceneObject*(Vec2)>& onMap = {},
                      double lastFlight = -std::numeric_limits<double>::infinity());

    /// What the last tap there was for, as long as that can be seen somewhere.
    const SceneObject* LastTapped(Vec2 screenPoint) const;

    /// The last window has closed: what lies at and below `root` comes back, and so does the town. One tap too many on
    /// that window reaches neither: for half a second a press at the place of the last tap still belongs to that one,
    /// and so do quick ones after it, for a second in all.
    void RememberReturn(const SceneObject& root);

    /// Whether a finger that taps twice can mean one place by these two.
    bool IsSamePlace(Vec2 one, Vec2 other) const;

    /// Whether the finger has come further from its press than any slips, though it may be back there.
    bool IsStroke(const Gesture& gesture) const;

    /// For an object that the pointer enters: whether a stroke of an empty hand passes over it, wherever that began.
    /// Neither does a mouse with no button down, nor a finger that comes down there, which presses it.
    bool IsSweep(const Gesture& gesture) const;

    /// What a tap takes, and for what.
    struct Price {
        std::string For;
        int Amount = 0;

        /// Whoever has meant this one means the other, too.
        bool Covers(const Price& other) const { return For == other.For && Amount >= other.Amount; }
    };

    /// Since when a finger has been tapping where `control` lies: on and on, without a pause of 1.5 s, and nowhere else
    /// meanwhile. Infinite while none does, and for one whose last press was meant for `price`, on whatever control.
    /// The one tap on the map that opens a window does not count.
    double TappedSince(const Widget& control, const Price& price) const;

    /// That press is meant for what it takes.
    void RememberPrice(const Gesture& press, const Price& price);

    /// That tap has been answered, so its finger now taps for something new: `TappedSince` counts from there.
    void RememberAnswer(const Gesture& tap);

    /// For a tap on the map that is about to act on `target`. Those on the interface are remembered by themselves.
    void RememberTap(Vec2 screenPoint, const SceneObject& target);

    SceneObject* Selected() const { return _selected.Get(); }
    void Select(SceneObject* object);

private:
    /// What one pointer is busy with.
    struct Track {
        Gesture Now;
        bool BeganOnInterface = false;
        bool HasLeftPress = false;
        bool IsStroke = false;
        bool MeansAnother = false;
        Ref<SceneObject> Origin;
        Ref<SceneObject> Pressed;
        Ref<SceneObject> Dragged;
        Ref<SceneObject> Hovered;
    };

    struct Tap {
        double Time;
        Vec2 Place;
        Ref<const SceneObject> Target;
        /// It was aimed at a window, and not at the town that can be seen through a mere area.
        bool IsOverTown;
    };

    /// A finger that goes on tapping at one place.
    struct Tapping {
        Vec2 Place;
        double Since;
        double Last;
        Ref<const SceneObject> Target;
        Price Meant;
    };

    void OnPointer(PointerEvent& event);
    void OnWheel(WheelEvent& event);
    void FollowTapping(const Gesture& press, const SceneObject* target, bool isOnMap);
    /// Whether what lies there now is what windows hide.
    bool HasComeBack(Vec2 screenPoint, const Tap& tap) const;
    void Press(Track& track, SceneObject* hit);
    void Move(Track& track);
    void Lift(Track& track, SceneObject* hit);
    void Hover(Track& track, SceneObject* hit);
    void HoverAlongWay(Track& track);
    void StartDrag(Track& track, SceneObject& receiver);
    /// That many inches in pixels, which are fewer than `least` on no screen.
    float PixelsIn(float inches, float least) const;

    Inject<Input> _input;
    Inject<Display> _display;
    Inject<CanvasPlanes> _planes;
    std::map<int, Track> _tracks;
    Ref<SceneObject> _selected;
    std::vector<Tap> _lastTaps;
    Ref<const SceneObject> _returned;
    double _returnTime = 0;
    std::vector<Tapping> _tappings;
    Subscription _pointerEvents;
    Subscription _wheelEvents;
};

}  // namespace Ombrel::Kit
