// What the input needs of a thing on the map. It is a component on the object of a `TapShape`, or on one above it.
#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Component;
class Scenery;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

struct TouchSignal;

class IInputHandler {
public:
    /// Of the handlers under a finger, the one with the lowest answer gets the press.
    virtual float GetY() const = 0;

protected:
    ~IInputHandler() = default;
};

class ITouchable : public virtual IInputHandler {
public:
    virtual void OnTouchDown() = 0;

protected:
    ~ITouchable() = default;
};

class IClickable : public virtual IInputHandler {
public:
    virtual void OnClick() = 0;

protected:
    ~IClickable() = default;
};

class IDragable : public virtual IInputHandler {
public:
    virtual void OnStartDrag() = 0;
    virtual void OnDrag() = 0;
    virtual void OnFinishDrag() = 0;

protected:
    ~IDragable() = default;
};

/// The `IInputHandler` that a press on this pixel gets, or null.
Component* InputHandlerAt(const Scenery& scenery, Vec2 pixel);

/// Tells everybody of a tap, by a `ClickSignal`, and then the thing that was hit, if it is an `IClickable`.
void TellOfClick(SignalBus& signals, const TouchSignal& touch, const Ref<Component>& handler);

}  // namespace Ombrel::Engine
