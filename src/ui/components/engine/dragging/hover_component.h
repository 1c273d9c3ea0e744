#pragma once

#include "kit/canvas/pointer/drag_item.h"

namespace Ombrel::Engine {

class HoverComponent;
class IHighlightBehaviour;
class OmbrelScrollSnap;

/// Listeners for the events of a `HoverComponent`; each may be empty.
struct HoverCallbacks {
    std::function<void()> OnTouchDown;
    std::function<void()> OnTouchUp;
    std::function<void(bool)> OnDragStart;
    std::function<void(HoverComponent&, Vec2)> OnDrag;
    std::function<void(HoverComponent&, bool)> OnDragFinish;
    std::function<void(HoverComponent&)> OnBackToPosition;
};

/// An item that the player pulls out of a list and drops on a target. While it is within the area of a list that has
/// more than fits, the finger's sideways way scrolls that list and only the rest moves the item; a long sideways way
/// makes the gesture a mere scroll. Once the item has left the area it follows the finger freely. It always flies back:
/// what a drop brings about is the owner's work, in `OnDragFinishHandler`, where `InDroptargetRect` tells whether the
/// item is over the target. If that still holds afterwards, the list returns to where it was before the drag.
///
/// Put it on a child of the object that the list lays out. The item's position is what lies inside an area or not.
class HoverComponent : public DragItem, public IPressable {
public:
    Event<> OnTouchDownHandler;
    Event<> OnTouchUpHandler;
    /// A drag has begun, of the item or of the list.
    Event<> OnDragBeginHandler;
    /// The item has left the list's area, once in a drag: it may pass over the list again. The flag is always false.
    Event<bool> OnDragStartHandler;
    /// The lifted item has moved; with the pointer's screen position.
    Event<HoverComponent&, Vec2> OnDragHandler;
    /// The item is let go, once in a drag. The flag tells that `SetActive` took it from the player.
    Event<HoverComponent&, bool> OnDragFinishHandler;
    Event<HoverComponent&> OnBackToPositionHandler;

    /// Drags then only scroll the list.
    bool DragDisabled = false;

    /// Without a drop target, anywhere outside the list's area counts.
    bool InDroptargetRect = false;

    /// A snap that the template has named stays, and so does a former drop target when none is given.
    void Init(CanvasRect* scrollArea, CanvasRect* dropTarget = nullptr, OmbrelScrollSnap* snap = nullptr);

    /// For as long as the item lives.
    void Listen(HoverCallbacks callbacks);

    bool IsInOriginContainer() const { return _isInScrollRect; }

    /// Off concerns only an item that is over the drop target: it flies back, and hears no pointers until it is on
    /// again.
    void SetActive(bool isActive);

    /// Takes the item from the finger and sends it home.
    virtual void ReleaseItem() { Release(false); }

    // Public, so that a gesture can be started on an item that was just made.
    virtual void OnPointerDown(const Gesture& gesture);
    virtual void OnPointerUp(const Gesture& gesture);
    virtual void OnBeginDrag(const Gesture& gesture);
    virtual void OnDrag(const Gesture& gesture);
    virtual void OnEndDrag(const Gesture& gesture);

protected:
    virtual void BackToStartPosition() { FlyBack(ReturnSeconds()); }
    virtual void OnItemBackToPosition() { OnBackToPositionHandler.Fire(*this); }
    void OnDisable() override;

private:
    enum class Handling { None, InList, Lifted, LetGo };

    bool TakesDrag(const Gesture& gesture) const override;
    void OnPress(const Gesture& gesture) override { OnPointerDown(gesture); }
    void OnRelease(const Gesture& gesture) override { OnPointerUp(gesture); }
    void OnDragStart(const Gesture& gesture) override { OnBeginDrag(gesture); }
    void OnDragMove(const Gesture& gesture) override { OnDrag(gesture); }
    void OnDragFinish(const Gesture& gesture) override { OnEndDrag(gesture); }
    void OnReturned() override;

    bool IsScrollGesture(const Gesture& gesture) const;
    Vec2 PlaceInList(float y) const;
    void DragMove(const Gesture& gesture);
    void FinishScroll(Gesture gesture, bool isCancelled);
    void Release(bool isForced);
    void Highlight(bool isOn);

    /// That way, in canvas units. Where a careless drop does nothing, it can be longer than any screen.
    float _horizontalDistanceToLockDrag = 155;
    Ref<OmbrelScrollSnap> _scrollRect;

    Ref<CanvasRect> _scrollBoundaryRect;
    Ref<CanvasRect> _dragBoundaryRect;
    Ref<OmbrelScrollSnap> _scroll;   // while this gesture moves the list
    std::optional<int> _pageBefore;  // of a list that can scroll
    std::optional<Gesture> _touch;   // the one finger that the item obeys
    Handling _handling = Handling::None;
    bool _isInScrollRect = true;

    RECORD_FRIEND(HoverComponent);
};
RECORD_DERIVED(HoverComponent, DragItem, _horizontalDistanceToLockDrag, _scrollRect)

}  // namespace Ombrel::Engine
