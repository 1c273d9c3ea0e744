/*
 * Runs one finger's gesture on an item that can scroll its list or be carried out of it.
 * OnPointerDown takes the finger into _touch, and OnBeginDrag sets _handling to InList and starts
 * the list's own drag if that can scroll. DragMove turns InList into Lifted once the item leaves
 * the area, and Release turns either into LetGo before it sends the item home. OnEndDrag and
 * OnDisable put the state back to None, without which TakesDrag would refuse a new drag of a held
 * item. Moves of a finger other than the one in _touch are dropped.
 */
#include "ui/components/engine/dragging/hover_component.h"

#include "kit/canvas/canvas.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"
#include "ui/components/engine/paging/ombrel_scroll_snap.h"

namespace Ombrel::Engine {
namespace {

// A missing or switched-off area counts as an empty rectangle, and the strict comparisons in
// IsInside then find no point within it.
Rect BoundsOf(const Ref<CanvasRect>& area) { return area && area->Object().IsActive() ? area->WorldBounds() : Rect{}; }

bool IsInside(Vec2 point, const Ref<CanvasRect>& area) {
    const Rect bounds = BoundsOf(area);
    return point.X > bounds.Min.X && point.X < bounds.Max.X && point.Y > bounds.Min.Y && point.Y < bounds.Max.Y;
}

}  // namespace

COMPONENT(HoverComponent, ReleaseItem)

void HoverComponent::Init(CanvasRect* scrollArea, CanvasRect* dropTarget, OmbrelScrollSnap* snap) {
    _scrollBoundaryRect = scrollArea;
    if (dropTarget) _dragBoundaryRect = dropTarget;
    if (!_scrollRect) _scrollRect = snap;
}

void HoverComponent::Listen(HoverCallbacks callbacks) {
    const auto listen = [this](auto& event, auto& callback) {
        // An empty std::function is not subscribed, because calling it would throw.
        if (callback) Keep(event.On(std::move(callback)));
    };
    listen(OnTouchDownHandler, callbacks.OnTouchDown);
    listen(OnTouchUpHandler, callbacks.OnTouchUp);
    listen(OnDragStartHandler, callbacks.OnDragStart);
    listen(OnDragHandler, callbacks.OnDrag);
    listen(OnDragFinishHandler, callbacks.OnDragFinish);
    listen(OnBackToPositionHandler, callbacks.OnBackToPosition);
}

void HoverComponent::SetActive(bool isActive) {
    if (!isActive && !InDroptargetRect) return;
    // The release must come before the switch-off: OnDisable sets _handling to None, and Release
    // would then return without telling the owner or starting the flight home.
    if (!isActive) Release(true);
    SetEnabled(isActive);
}

void HoverComponent::OnPointerDown(const Gesture& gesture) {
    if (IsFlyingBack() || _touch || !OpacityGroup::AllowsUseOf(Object())) return;
    _touch = gesture;
    SetRaised(true);
    Highlight(true);
    OnTouchDownHandler.Fire();
}

void HoverComponent::OnPointerUp(const Gesture& gesture) {
    if (!_touch || _touch->PointerId != gesture.PointerId) return;
    _touch.reset();
    // A carried item stays raised here, since it still has its way home before it.
    if (!IsCarried() && !IsFlyingBack()) SetRaised(false);
    Highlight(false);
    OnTouchUpHandler.Fire();
}

void HoverComponent::OnBeginDrag(const Gesture& gesture) {
    if (!TakesDrag(gesture)) return;
    // The press may have gone to a button on the item.
    if (!_touch) OnPointerDown(gesture);
    _handling = Handling::InList;
    _isInScrollRect = true;
    InDroptargetRect = false;
    if (DragDisabled) SetRaised(false);
    if (!DragDisabled) PickUp(gesture);

    const bool canScroll = _scrollRect && _scrollRect->ScrollRect().IsDraggable();
    _scroll = canScroll && _scrollRect->NeedHorizontalScrollbar() ? _scrollRect : nullptr;
    // The page is read before the list hears of the drag, so that Release can bring back the one
    // the player started from.
    _pageBefore = _scroll ? std::optional(_scroll->CurrentPage()) : std::nullopt;
    if (_scroll) _scroll->OnBeginDrag(gesture);
    OnDragBeginHandler.Fire();
}

void HoverComponent::OnDrag(const Gesture& gesture) {
    if (!_touch || _touch->PointerId != gesture.PointerId) return;
    _touch = gesture;
    if (_scroll) _scroll->OnDrag(gesture);
    // This lets go of the item only. Release leaves _scroll set, so the list goes on following the
    // finger until OnEndDrag.
    if (_scroll && _handling == Handling::InList && IsScrollGesture(gesture)) ReleaseItem();
    if (IsCarried() && _handling != Handling::LetGo) DragMove(gesture);
}

void HoverComponent::OnEndDrag(const Gesture& gesture) {
    if (!_touch || _touch->PointerId != gesture.PointerId) return;
    // A cancelled gesture is no drop, so the flag is cleared before the listeners of the release
    // can read it.
    if (gesture.IsCancelled) InDroptargetRect = false;
    OnPointerUp(gesture);
    // The list ends its drag before the item is released, so the page that Release may restore is
    // set last.
    FinishScroll(gesture, gesture.IsCancelled);
    if (IsCarried()) ReleaseItem();
    _handling = Handling::None;
}

// The rest of the gesture will not be heard, so the list and the owner must not be left waiting for it.
void HoverComponent::OnDisable() {
    DragItem::OnDisable();
    _handling = Handling::None;
    InDroptargetRect = false;
    if (!_touch) return;

    const Gesture last = *_touch;
    FinishScroll(last, true);
    if (!Object().IsDestroyed()) OnPointerUp(last);
}

bool HoverComponent::TakesDrag(const Gesture& gesture) const {
    if (!_touch) return !IsFlyingBack() && OpacityGroup::AllowsUseOf(Object());
    return _touch->PointerId == gesture.PointerId && _handling == Handling::None;
}

void HoverComponent::OnReturned() {
    _isInScrollRect = true;
    DragItem::OnReturned();
    OnItemBackToPosition();
}

bool HoverComponent::IsScrollGesture(const Gesture& gesture) const {
    // Where one slow frame holds both, the finger has left the list before it came so far sideways.
    const Canvas* canvas = Object().FindInParents<Canvas>();
    // The limit is in canvas units and the way in screen pixels: 155 units at a scale factor of 2
    // make 310 pixels.
    const float lockPixels = _horizontalDistanceToLockDrag * (canvas ? canvas->ScaleFactor() : 1);
    const Vec2 way = gesture.Position - gesture.PressPosition;
    if (std::abs(way.X) < lockPixels) return false;
    // Takes the way as a straight line and tests the height at which it crossed the limit. With a
    // limit of 155 and a way of 200 across and 100 up or down, that is 100 * 155 / 200 = 77.5 from
    // home, not 100.
    return !IsCarried() ||
           IsInside(PlaceInList(HomePlace().Y + way.Y * lockPixels / std::abs(way.X)), _scrollBoundaryRect);
}

// Its own place slides along with the list, and may go out of sight. The item then waits at the list's end.
Vec2 HoverComponent::PlaceInList(float y) const {
    const Rect list = BoundsOf(_scrollBoundaryRect);
    const float reach = OwnRect().WorldBounds().Width() / 2;
    // Keeps the whole width within the list: for a list from 0 to 600 and an item 100 wide, a home
    // at 700 gives 550 and one at -80 gives 50. In a list narrower than the item, the left end
    // wins.
    return {std::max(std::min(HomePlace().X, list.Max.X - reach), list.Min.X + reach), y};
}

void HoverComponent::DragMove(const Gesture& gesture) {
    const Vec2 underFinger = PlaceUnder(gesture);
    const Vec2 inList = _scroll ? PlaceInList(underFinger.Y) : underFinger;
    _isInScrollRect = IsInside(inList, _scrollBoundaryRect);
    const bool leaves = !_isInScrollRect && _handling == Handling::InList;
    if (leaves) {
        _handling = Handling::Lifted;
        // The way to the target is no flick of the list.
        FinishScroll(gesture, true);
    }

    const Vec2 place = _handling == Handling::Lifted ? underFinger : inList;
    CarryTo(place);
    // Set before the events below, whose listeners may read it. A target that is given but
    // switched off contains nothing, whereas a null one makes the whole outside count.
    InDroptargetRect = _dragBoundaryRect ? IsInside(place, _dragBoundaryRect) : !_isInScrollRect;
    if (leaves) OnDragStartHandler.Fire(false);
    if (_handling == Handling::Lifted) OnDragHandler.Fire(*this, gesture.Position);
}

void HoverComponent::FinishScroll(Gesture gesture, bool isCancelled) {
    gesture.IsCancelled = isCancelled;
    // The exchange empties _scroll first, so the list hears one end for each drag, whichever of
    // the callers comes first.
    if (const Ref<OmbrelScrollSnap> snap = std::exchange(_scroll, nullptr)) snap->OnEndDrag(gesture);
}

// A listener may release, disable or destroy the item once more.
void HoverComponent::Release(bool isForced) {
    if (_handling == Handling::None || _handling == Handling::LetGo) return;
    // Set before the event, so that a listener's own call to release the item returns at the check
    // above and the event is not fired again.
    _handling = Handling::LetGo;
    OnDragFinishHandler.Fire(*this, isForced);
    if (Object().IsDestroyed()) return;

    // Whoever drops the item where it belongs meant the item, and wants to find the next one where it was.
    if (InDroptargetRect && _pageBefore && _scrollRect) _scrollRect->ChangePage(*_pageBefore);
    BackToStartPosition();
    InDroptargetRect = false;
    Highlight(false);
}

void HoverComponent::Highlight(bool isOn) {
    if (auto* behaviour = Object().FindInChildren<IHighlightBehaviour>()) behaviour->Highlight(isOn);
}

}  // namespace Ombrel::Engine
