#include "ui/components/engine/dragging/item_drag_helper.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/still_copy.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/hover_component.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Engine {
namespace {

constexpr float CloneScale = 1.2f;

}  // namespace

COMPONENT(ItemDragHelper)

void ItemDragHelper::DestroyClone() {
    if (_hoverClone) _hoverClone->Object().Destroy();
    if (std::exchange(_isHidden, false) && _rootAlphaToHideObject) _rootAlphaToHideObject->SetAlpha(1);
}

bool ItemDragHelper::TakesDrag(const Gesture& gesture) const {
    if (!_params.Draggable || !Scroll || _hoverClone || !OpacityGroup::AllowsUseOf(Object())) return false;
    if (!ShouldDragDirectionBeLimited) return true;

    const Vec2 shares = gesture.Delta * DragExpectedDirection / std::max(gesture.Delta.Length(), 1e-5f);
    return shares.X + shares.Y >= 1 - static_cast<float>(DragExpectedDegreesError) / 90;
}

void ItemDragHelper::OnDragStart(const Gesture& gesture) {
    if (!TakesDrag(gesture)) return;
    _hoverClone = &MakeClone();
    _carrier = gesture.PointerId;
    if (!_rootAlphaToHideObject) _rootAlphaToHideObject = &Object().GetOrAdd<OpacityGroup>();
    _rootAlphaToHideObject->SetAlpha(0);
    _isHidden = true;

    _hoverClone->OnPointerDown(gesture);
    if (_hoverClone) _pointers->HandDragTo(gesture.PointerId, _hoverClone->Object());
}

Task<> ItemDragHelper::AskForDataAsync() {
    co_await EndOfFrame();
    OnDataUpdateNeeded.Fire();
}

HoverComponent& ItemDragHelper::MakeClone() {
    SceneObject& copy = StillCopyOf(Object(), Scroll->Object(), _objectstsToDisableOnCopy);
    copy.SetName("DraggedCard");
    copy.SetLocalRotation(0);
    copy.SetLocalScale(copy.LocalScale() * CloneScale);

    HoverComponent& hover = copy.Add<HoverComponent>();
    hover.Init(_params.ScrollBorderRect.Get(), _params.DragBorderRect.Get());
    hover.Listen({_params.OnTouchDown, _params.OnTouchUp, _params.OnDragStart, _params.OnDrag, _params.OnDragFinish,
                  _params.OnBackToPosition});
    hover.Keep(hover.OnBackToPositionHandler.On([this] { DestroyClone(); }));
    return hover;
}

}  // namespace Ombrel::Engine
