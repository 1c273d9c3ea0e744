#include "kit/canvas/pointer/drag_item.h"

#include "kit/base/waits.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(DropArea)
COMPONENT(DragItem)

bool DragItem::TakesDrag(const Gesture& gesture) const {
    if (_home || !OpacityGroup::AllowsUseOf(Object())) return false;
    return _directions == DragDirections::Any || gesture.IsSideways() == (_directions == DragDirections::Sideways);
}

void DragItem::OnDragStart(const Gesture& gesture) {
    if (_home) return;
    _pointerId = gesture.PointerId;
    _home = Object().LocalPosition();
    _grip = Object().WorldPosition() - gesture.ScreenToWorld.Point(gesture.Position - gesture.Delta);
    _hasNewParent = false;
    if (Object().FindInParents<Canvas>()) {
        _lift = &Object().Add<CanvasPlane>();
        _lift->SetOrder(CarriedOrder);
    }
    PickedUp.Fire();
}

void DragItem::OnDragMove(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId) return;
    Object().SetWorldPosition(gesture.WorldPosition() + _grip);
    Carried.Fire(AreaUnder(gesture));
}

void DragItem::OnDragFinish(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId) return;
    _pointerId.reset();
    const Ref<DropArea> area = gesture.IsCancelled ? nullptr : AreaUnder(gesture);
    LetGo.Fire(area.Get());
    if (area) area->Dropped.Fire(*this);

    if (!_home) return;
    if (_hasNewParent) return Settle();
    Routines().Start(FlyBackAsync());
}

void DragItem::OnDisable() {
    _pointerId.reset();
    Settle();
}

DropArea* DragItem::AreaUnder(const Gesture& gesture) const {
    const Canvas* canvas = Object().FindInParents<Canvas>();
    if (!canvas) return nullptr;

    DropArea* foremost = nullptr;
    for (DropArea* area : canvas->Object().FindAllInChildren<DropArea>()) {
        const bool accepts = area->IsRunning() && (area->Kind().empty() || area->Kind() == _kind);
        if (accepts && area->OwnRect().Contains(gesture.WorldPosition())) foremost = area;
    }
    return foremost;
}

Task<> DragItem::FlyBackAsync() {
    const Vec2 from = Object().LocalPosition();
    for (float elapsed = 0; elapsed < _returnSeconds; elapsed += FrameLoop::Current().RealDeltaTime()) {
        const float left = 1 - elapsed / _returnSeconds;
        Object().SetLocalPosition(*_home + (from - *_home) * (left * left));
        co_await NextFrame();
    }
    Settle();
    Returned.Fire();
}

void DragItem::Settle() {
    if (_home && !_hasNewParent) Object().SetLocalPosition(*_home);
    _home.reset();
    if (_lift) _lift->Destroy();
}

}  // namespace Ombrel::Kit
