#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class CanvasPointers;
class CanvasRect;
class OpacityGroup;
class ScrollView;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class CustomizableScroll;
class HoverComponent;

/// On the root of a card in a `CustomizableScroll`. Dragged in the expected direction, it makes an enlarged still copy
/// of itself, which follows the finger while the card is invisible. A drag that begins in another direction scrolls the
/// row, until the finger has come so far in the expected one that it means the card: that then comes to the finger.
/// `DragItemsExtension` sets it up.
class ItemDragHelper : public Component, public IDraggable {
public:
    /// The callbacks are those of the copy's `HoverComponent`; each may be empty.
    struct HoverComponentParams {
        bool Draggable = false;
        std::function<void()> OnTouchDown;
        std::function<void()> OnTouchUp;
        std::function<void(bool)> OnDragStart;
        std::function<void(HoverComponent&, Vec2)> OnDrag;
        std::function<void(HoverComponent&, bool)> OnDragFinish;
        std::function<void(HoverComponent&)> OnBackToPosition;
        Ref<CanvasRect> DragBorderRect;
        Ref<CanvasRect> ScrollBorderRect;
    };

    /// At the end of each frame in which the card was switched on, when it has its entry.
    Event<> OnDataUpdateNeeded;

    Ref<CustomizableScroll> Scroll;
    bool ShouldDragDirectionBeLimited = false;
    Vec2 DragExpectedDirection{0, 1};
    int DragExpectedDegreesError = 30;

    void SetupItem(HoverComponentParams params) { _params = std::move(params); }

    /// The card shows again.
    void DestroyClone();

    /// The pointer that carries the copy, or carried the last one.
    int Carrier() const { return _carrier; }

protected:
    void OnEnable() override { Routines().Start(AskForDataAsync()); }
    void OnDisable() override;

private:
    bool TakesDrag(const Gesture& gesture) const override;
    void OnDragStart(const Gesture& gesture) override;
    void OnDragMove(const Gesture& gesture) override;
    void OnDragFinish(const Gesture& gesture) override;

    bool IsInExpectedDirection(Vec2 way) const;
    bool IsFarOut(const Gesture& gesture) const;
    void Lift(Gesture gesture);
    Task<> AskForDataAsync();
    HoverComponent& MakeClone();

    std::vector<Ref<SceneObject>> _objectstsToDisableOnCopy;
    Ref<OpacityGroup> _rootAlphaToHideObject;  // unless set, one on the card's root

    HoverComponentParams _params;
    Ref<HoverComponent> _hoverClone;
    Ref<ScrollView> _scrolled;  // while a drag of the card moves the row
    int _carrier = 0;
    bool _isHidden = false;
    Inject<CanvasPointers> _pointers;

    RECORD_FRIEND(ItemDragHelper);
};
RECORD(ItemDragHelper, _objectstsToDisableOnCopy, _rootAlphaToHideObject)

}  // namespace Ombrel::Engine
