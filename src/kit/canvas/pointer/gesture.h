#pragma once

#include "kit/device/pictures/affine.h"

namespace Ombrel::Kit {

class SceneObject;

/// What a finger or the mouse is doing on the interface. Positions are screen pixels, origin at the lower left.
struct Gesture {
    int PointerId = 0;
    Vec2 Position;
    Vec2 Delta;  ///< since the last event; a drag's first move reaches back to the press, so nothing is lost
    Vec2 PressPosition;
    bool IsPressed = false;
    bool IsCancelled = false;  ///< it ends without the player's will: focus was lost, or another object took it over
    Affine ScreenToWorld;      ///< changes nothing, except for a canvas in the world
    double PressTime = 0;      ///< the earliest real time at which it can have begun

    Vec2 WorldPosition() const { return ScreenToWorld.Point(Position); }
    Vec2 PositionIn(const SceneObject& space) const;
    Vec2 DeltaIn(const SceneObject& space) const;

    /// Whether it has come further sideways than up or down.
    bool IsSideways() const;
};

// A component hears of pointers by implementing these. An event goes to the object that was hit or else to its nearest
// ancestor with a running component of the fitting kind, and there to all such components.

class IPressable {
public:
    virtual void OnPress(const Gesture&) {}

    /// Follows every press: when the pointer is lifted, or when its drag goes to another object.
    virtual void OnRelease(const Gesture&) {}

    /// After the release, if that was on this object and there was no drag.
    virtual void OnTap(const Gesture&) {}

    /// In its place, for the second of two quick taps that were both meant for what lay there before.
    virtual void OnStrayTap() {}

    /// Whether a tap may be meant for what can be seen through it.
    virtual bool IsMereArea() const { return false; }

protected:
    ~IPressable() = default;
};

/// Also hears a finger that was put down elsewhere and sweeps over the object.
class IHoverable {
public:
    virtual void OnEnter(const Gesture&) {}
    virtual void OnLeave(const Gesture&) {}

protected:
    ~IHoverable() = default;
};

/// A drag stays with the object that took it, wherever the two go.
class IDraggable {
public:
    /// Asked when the pointer has left the place of its press. No passes the drag on to the ancestors.
    virtual bool TakesDrag(const Gesture&) const { return true; }

    /// Yes starts the drag with the press itself.
    virtual bool DragsAtOnce() const { return false; }

    /// A press on or below this object, which may become a drag. Reaches all draggable ancestors.
    virtual void OnGrasp() {}
    virtual void OnDragStart(const Gesture&) {}
    virtual void OnDragMove(const Gesture&) {}
    virtual void OnDragFinish(const Gesture&) {}

protected:
    ~IDraggable() = default;
};

class IWheelable {
public:
    virtual void OnWheel(Vec2 notches) = 0;

protected:
    ~IWheelable() = default;
};

/// One object at most is selected: by a press on it, until a press anywhere else.
class ISelectable {
public:
    /// The loss is told before anyone hears of the press that caused it.
    virtual void OnSelectionChanged(bool isSelected) = 0;

protected:
    ~ISelectable() = default;
};

}  // namespace Ombrel::Kit
