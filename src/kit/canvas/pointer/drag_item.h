#pragma once

#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"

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

private:
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }
    void Pass(Branch& branch) const override { branch.TakesPointers &= !_home; }
    bool TakesDrag(const Gesture& gesture) const override;
    void OnDragStart(const Gesture& gesture) override;
    void OnDragMove(const Gesture& gesture) override;
    void OnDragFinish(const Gesture& gesture) override;
    void OnDisable() override;
    void OnParentChanged(bool /*keptWorldPlace*/) override { _hasNewParent = true; }

    DropArea* AreaUnder(const Gesture& gesture) const;
    Task<> FlyBackAsync();
    void Settle();

    std::string _kind;
    DragDirections _directions = DragDirections::Any;  // the other ones are left to a scroll view around the item
    float _returnSeconds = 0.2f;

    std::optional<int> _pointerId;
    std::optional<Vec2> _home;  // while it is away
    Vec2 _grip;
    bool _hasNewParent = false;
    Ref<CanvasPlane> _lift;

    RECORD_FRIEND(DragItem);
};
RECORD(DragItem, _kind, _directions, _returnSeconds)

}  // namespace Ombrel::Kit
