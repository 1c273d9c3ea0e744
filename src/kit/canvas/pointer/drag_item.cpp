/*
 * Carries an object under the pointer and brings it home again. `_home`, the local position before
 * the drag, is set from pick-up until `Settle` and marks the item as away: meanwhile it takes no
 * new drag. `_pointerId` is set only while a pointer holds it, so the flight back has a home but
 * no pointer.
 */
#include "kit/canvas/pointer/drag_item.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(DropArea)
COMPONENT(DragItem)

bool DragItem::TakesDrag(const Gesture& gesture) const {
    // A tie counts as up and down: 10 pixels each way starts no sideways drag.
    if (_home || !OpacityGroup::AllowsUseOf(Object())) return false;
    return _directions == DragDirections::Any || gesture.IsSideways() == (_directions == DragDirections::Sideways);
}

void DragItem::SetRaised(bool isRaised) {
    if (!isRaised && _lift) _lift->Destroy();
    if (!isRaised || _lift || !Object().FindInParents<Canvas>()) return;
    _lift = &Object().Add<CanvasPlane>();
    _lift->SetOrder(CarriedOrder);
}

void DragItem::PickUp(const Gesture& gesture) {
    _pointerId = gesture.PointerId;
    _home = Object().LocalPosition();
    // Measured from the press, since the first delta reaches back to it. Pressed at x = 100 and
    // now at 112, an object at 90 gets a grip of -10 and moves to 102.
    _grip = Object().WorldPosition() - gesture.ScreenToWorld.Point(gesture.Position - gesture.Delta);
    _hasNewParent = false;
    SetRaised(true);
    PickedUp.Fire();
}

Vec2 DragItem::HomePlace() const {
    return _home ? Object().Parent()->ToWorld().Point(*_home) : Object().WorldPosition();
}

void DragItem::CarryTo(Vec2 place) {
    Object().SetWorldPosition(place);
    // Each call replaces the former pin, so only the latest place is held.
    _pinned = FrameLoop::Current().On(Phase::LateUpdate, [this, place] {
        if (Object().WorldPosition() != place) Object().SetWorldPosition(place);
    });
}

void DragItem::FlyBack(float seconds) {
    _pointerId.reset();
    // The pin would otherwise undo each step of the flight.
    _pinned.Reset();
    if (IsFlyingBack()) return;
    const Vec2 home = _home.value_or(Object().LocalPosition());
    _flight = MoveTo(Object(), home, seconds).InRealTime().BoundTo(*this).OnComplete([this] {
        Settle();
        OnReturned();
    });
    _flight.Play();
}

void DragItem::OnDragStart(const Gesture& gesture) {
    if (!_home) PickUp(gesture);
}

void DragItem::OnDragMove(const Gesture& gesture) {
    if (!IsCarriedBy(gesture)) return;
    CarryTo(PlaceUnder(gesture));
    Carried.Fire(AreaUnder(gesture));
}

void DragItem::OnDragFinish(const Gesture& gesture) {
    if (!IsCarriedBy(gesture)) return;
    // Cleared first, so listeners of `LetGo` and `Dropped` find the item no longer carried.
    _pointerId.reset();
    const Ref<DropArea> area = gesture.IsCancelled ? nullptr : AreaUnder(gesture);
    LetGo.Fire(area.Get());
    if (area) area->Dropped.Fire(*this);

    // A listener may have disabled the item, which settles it at once.
    if (!_home) return;
    if (_hasNewParent) return Settle();
    FlyBack(_returnSeconds);
}

// A flight that has begun goes on to its end.
void DragItem::OnDisable() {
    _pointerId.reset();
    if (!IsFlyingBack()) Settle();
}

DropArea* DragItem::AreaUnder(const Gesture& gesture) const {
    const Canvas* canvas = Object().FindInParents<Canvas>();
    if (!canvas) return nullptr;

    DropArea* foremost = nullptr;
    for (DropArea* area : canvas->Object().FindAllInChildren<DropArea>()) {
        const bool accepts = area->IsRunning() && (area->Kind().empty() || area->Kind() == _kind);
        // Where several areas overlap, the last one found wins.
        if (accepts && area->OwnRect().Contains(gesture.WorldPosition())) foremost = area;
    }
    return foremost;
}

void DragItem::Settle() {
    // Under a new parent the old local position means nothing, so the item stays where it was put.
    if (_home && !_hasNewParent) Object().SetLocalPosition(*_home);
    _home.reset();
    _pinned.Reset();
    SetRaised(false);
}

}  // namespace Ombrel::Kit
