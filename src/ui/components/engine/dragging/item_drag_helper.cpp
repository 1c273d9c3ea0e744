/*
 * Lets a card be dragged out of its row by means of a copy. OnDragStart either lifts the card at
 * once or passes the drag to the row in _scrolled, and OnDragMove lifts it later when the finger
 * has come far enough. Lift makes the copy, hides the card, plays the press and the start of the
 * drag on the copy and then hands it the pointer. When the copy is back home, DestroyClone removes
 * it and shows the card, and until then TakesDrag refuses another drag.
 */
#include "ui/components/engine/dragging/item_drag_helper.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/canvas/still_copy.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/hover_component.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Engine {
namespace {

constexpr float CloneScale = 1.2f;

/// What lies on it begins at that distance, and follows.
void GlideInto(SceneObject& place, Vec2 distance) {
    constexpr float Seconds = 0.12f;
    for (SceneObject* part : place.Children()) {
        const Vec2 end = part->LocalPosition();
        // The distance is divided by the scale because local positions are multiplied by it: at a
        // scale of 1.2, a distance of 60 needs 50 here.
        part->SetLocalPosition(end + distance / place.LocalScale());
        MoveTo(*part, end, Seconds).InRealTime().Play();
    }
}

}  // namespace

COMPONENT(ItemDragHelper)

void ItemDragHelper::DestroyClone() {
    if (_hoverClone) _hoverClone->Object().Destroy();
    // The alpha is restored only if Lift had hidden the card, since this also runs whenever the
    // card is switched off.
    if (std::exchange(_isHidden, false) && _rootAlphaToHideObject) _rootAlphaToHideObject->SetAlpha(1);
}

void ItemDragHelper::OnDisable() {
    DestroyClone();
    // The card hears no more of the gesture, and the row must not be left waiting for its end.
    OnDragFinish({.PointerId = _carrier, .IsCancelled = true});
}

bool ItemDragHelper::TakesDrag(const Gesture& /*gesture*/) const {
    return _params.Draggable && Scroll && !_hoverClone && !_scrolled && OpacityGroup::AllowsUseOf(Object());
}

void ItemDragHelper::OnDragStart(const Gesture& gesture) {
    if (!TakesDrag(gesture)) return;
    _carrier = gesture.PointerId;
    if (!ShouldDragDirectionBeLimited || IsInExpectedDirection(gesture.Delta)) return Lift(gesture);
    _scrolled = &Scroll->View();
    _scrolled->OnDragStart(gesture);
}

void ItemDragHelper::OnDragMove(const Gesture& gesture) {
    if (!_scrolled) return;
    if (!IsFarOut(gesture)) return _scrolled->OnDragMove(gesture);
    Lift(gesture);
    // Lift has only begun the copy's drag, so this move is passed on as well.
    if (_hoverClone) _hoverClone->OnDrag(gesture);
}

void ItemDragHelper::OnDragFinish(const Gesture& gesture) {
    if (const Ref<ScrollView> row = std::exchange(_scrolled, nullptr)) row->OnDragFinish(gesture);
}

bool ItemDragHelper::IsInExpectedDirection(Vec2 way) const {
    const Vec2 shares = way * DragExpectedDirection / std::max(way.Length(), 1e-5f);
    // With the direction (0, 1) and an error of 30, the limit is 1 - 30 / 90 = 0.67: a way of (3,
    // 4) has a share of 0.8 and lifts the card, while (4, 3) has 0.6 and scrolls. A way of zero
    // has no share, and the lower bound on the length avoids a division by zero.
    return shares.X + shares.Y >= 1 - static_cast<float>(DragExpectedDegreesError) / 90;
}

bool ItemDragHelper::IsFarOut(const Gesture& gesture) const {
    constexpr float ShareOfCard = 1 / 3.f;
    const Vec2 way = (gesture.Position - gesture.PressPosition) * DragExpectedDirection;
    const Vec2 card = Object().Get<CanvasRect>()->WorldBounds().Size() * DragExpectedDirection;
    // Only the way along the expected direction counts, and the opposite way is negative. For the
    // direction (0, 1), a card 300 high is lifted after 100.
    return way.X + way.Y >= ShareOfCard * card.Length();
}

void ItemDragHelper::Lift(Gesture gesture) {
    _hoverClone = &MakeClone();
    if (!_rootAlphaToHideObject) _rootAlphaToHideObject = &Object().GetOrAdd<OpacityGroup>();
    _rootAlphaToHideObject->SetAlpha(0);
    _isHidden = true;

    _hoverClone->OnPointerDown(gesture);
    // A listener of the press may already have destroyed the copy.
    if (!_hoverClone) return;
    // Its middle comes to the finger, so that it leaves the row together with that.
    gesture.Delta = gesture.Position - Object().WorldPosition();
    GlideInto(_hoverClone->Object(), -gesture.Delta);
    _hoverClone->OnBeginDrag(gesture);
    _pointers->HandDragTo(gesture.PointerId, _hoverClone->Object());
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
