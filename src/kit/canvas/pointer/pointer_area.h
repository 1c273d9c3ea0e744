#pragma once

#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// An invisible rectangle that stops pointers and tells code what they do: a blocker, a board to draw on, or extra
/// ears beside a control. It takes a drag only while somebody listens for one.
class PointerArea : public Widget, public IPressable, public IHoverable, public IDraggable {
public:
    Event<const Gesture&> Pressed;
    Event<const Gesture&> Released;
    Event<const Gesture&> Tapped;
    Event<const Gesture&> Entered;
    Event<const Gesture&> Left;
    Event<const Gesture&> DragStarted;
    Event<const Gesture&> DragMoved;
    Event<const Gesture&> DragFinished;

private:
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }
    bool TakesDrag(const Gesture&) const override;

    void OnPress(const Gesture& gesture) override { Pressed.Fire(gesture); }
    void OnRelease(const Gesture& gesture) override { Released.Fire(gesture); }
    void OnTap(const Gesture& gesture) override { Tapped.Fire(gesture); }
    void OnEnter(const Gesture& gesture) override { Entered.Fire(gesture); }
    void OnLeave(const Gesture& gesture) override { Left.Fire(gesture); }
    void OnDragStart(const Gesture& gesture) override { DragStarted.Fire(gesture); }
    void OnDragMove(const Gesture& gesture) override { DragMoved.Fire(gesture); }
    void OnDragFinish(const Gesture& gesture) override { DragFinished.Fire(gesture); }
};
RECORD(PointerArea)

}  // namespace Ombrel::Kit
