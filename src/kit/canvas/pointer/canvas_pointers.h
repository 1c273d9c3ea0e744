#pragma once

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "kit/canvas/pointer/gesture.h"

namespace Ombrel::Kit {

class CanvasPlanes;
class Display;
class Input;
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

    /// Whether a tap there would follow another at that place, on the map or on the interface, before anybody can have
    /// seen what lies under the finger now.
    bool IsHurried(Vec2 screenPoint) const;

    /// The same for a tap on the map after one on the interface, which may just have left the place under the finger.
    bool IsHurriedPastInterface(Vec2 screenPoint) const;

    /// For a control that does not work for a hurried tap: whether this one is. Whoever hammers on it has one tap, and
    /// a steady finger gets through now and then.
    bool PassesOver(const Gesture& tap);

    /// Whether what runs now answers a hurried tap, on whatever control.
    bool IsAnsweringHurriedTap() const { return _isAnsweringHurriedTap; }

    SceneObject* Selected() const { return _selected.Get(); }
    void Select(SceneObject* object);

private:
    /// What one pointer is busy with.
    struct Track {
        Gesture Now;
        bool BeganOnInterface = false;
        bool BeganInWorld = false;
        bool HasLeftPress = false;
        Ref<SceneObject> Origin;
        Ref<SceneObject> Pressed;
        Ref<SceneObject> Dragged;
        Ref<SceneObject> Hovered;
    };

    struct Tap {
        double Time;
        double HurriesUntil;
        Vec2 Place;
        bool IsOnMap;
        /// What lay under the finger.
        Ref<SceneObject> Target;
    };

    void OnPointer(PointerEvent& event);
    void OnWheel(WheelEvent& event);
    void Press(Track& track, SceneObject* hit);
    void Move(Track& track);
    void Lift(Track& track, SceneObject* hit);
    void Hover(Track& track, SceneObject* hit);
    void StartDrag(Track& track, SceneObject& receiver);
    void RememberTap(const Track& track, Ref<SceneObject> target);
    bool IsHurriedAfter(const Tap& tap, Vec2 screenPoint) const;
    /// The second of two quick taps there, like the first one, on the interface.
    bool IsSecondTapAfter(const Tap& tap, Vec2 screenPoint) const;
    /// Whether the first tap's target has gone, so that the second would go to what lay behind.
    bool MeantWhatHasGone(Vec2 screenPoint) const;
    /// That many inches in pixels, which are fewer than `least` on no screen.
    float PixelsIn(float inches, float least) const;

    Inject<Input> _input;
    Inject<Display> _display;
    Inject<CanvasPlanes> _planes;
    std::map<int, Track> _tracks;
    Ref<SceneObject> _selected;
    std::vector<Tap> _lastTaps;
    bool _wasPassedOver = false;
    bool _isAnsweringHurriedTap = false;
    Subscription _pointerEvents;
    Subscription _wheelEvents;
};

}  // namespace Ombrel::Kit
