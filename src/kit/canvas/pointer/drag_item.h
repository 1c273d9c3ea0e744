#pragma once

#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {

class CanvasPlane;
class DragItem;

/// A rectangle on which items of the same canvas can be dropped.
class DropArea : public Widget {
public:
    Event<DragItem&> Dropped;

    /// Empty accepts all items.
    const std::string& Kind() const { return _kind; }

private:
    std::string _kind;

    RECORD_FRIEND(DropArea);
};
RECORD(DropArea, _kind)

enum class DragDirections { Any, Sideways, UpAndDown };
ENUM_NAMES(DragDirections, Any, Sideways, UpAndDown)

/// Lets the player pick its object up and carry it, over all else and out of any clip. When it is let go it flies
/// back, unless a listener has given it another parent or destroyed it. Disable the component to forbid dragging.
class DragItem : public Widget, public IDraggable {
public:
    static constexpr int CarriedOrder = 1000;

    Event<> PickedUp;

    /// With the area under the pointer, or null.
    Event<DropArea*> Carried;
    Event<DropArea*> LetGo;
    Event<> Returned;

    bool IsCarried() const { return _pointerId.has_value(); }
    bool IsFlyingBack() const { return _flight.IsPlaying(); }

protected:
    // The steps of a drag, for a subclass that decides on them by rules of its own.

    /// Draws the object over all else, and out of any clip.
    void SetRaised(bool isRaised);
    void PickUp(const Gesture& gesture);
    bool IsCarriedBy(const Gesture& gesture) const { return _pointerId == gesture.PointerId; }

    /// Where the object would be if it followed the pointer, and where it lay. Both are in the world.
    Vec2 PlaceUnder(const Gesture& gesture) const { return gesture.WorldPosition() + _grip; }
    Vec2 HomePlace() const;

    /// It stays at this place in the world, also when its parent moves on.
    void CarryTo(Vec2 place);
    void FlyBack(float seconds);
    float ReturnSeconds() const { return _returnSeconds; }
    virtual void OnReturned() { Returned.Fire(); }

    bool TakesDrag(const Gesture& gesture) const override;
    void OnDisable() override;

private:
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }
    void Pass(Branch& branch) const override { branch.TakesPointers &= !_home; }
    void OnDragStart(const Gesture& gesture) override;
    void OnDragMove(const Gesture& gesture) override;
    void OnDragFinish(const Gesture& gesture) override;
    void OnParentChanged(bool /*keptWorldPlace*/) override { _hasNewParent = true; }

    DropArea* AreaUnder(const Gesture& gesture) const;
    void Settle();

    std::string _kind;
    DragDirections _directions = DragDirections::Any;  // the other ones are left to a scroll view around the item
    float _returnSeconds = 0.2f;

    std::optional<int> _pointerId;
    std::optional<Vec2> _home;  // while it is away
    Vec2 _grip;
    bool _hasNewParent = false;
    Ref<CanvasPlane> _lift;
    Subscription _pinned;
    Tween _flight;

    RECORD_FRIEND(DragItem);
};
RECORD(DragItem, _kind, _directions, _returnSeconds)

}  // namespace Ombrel::Kit
