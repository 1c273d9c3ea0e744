#pragma once

#include "kit/base/records/record.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/scene/component.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class Button;
class ScrollBar;
class ScrollView;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Makes the `ScrollView` on its object a paged list. The content rests only on pages, which lie one item apart; a
/// flick or an arrow moves it by a screen, which is as many pages as whole items are visible. The items are the
/// content's active children, and they are counted anew whenever the content's size changes.
class OmbrelScrollSnap : public Component {
public:
    enum class ScrollDirection { Horizontal, Vertical };

    /// With the page that the list is on or is going to; it may tell the same page again.
    Event<int> OnPageChange;

    ScrollView& ScrollRect() const;
    int CurrentPage() const;
    bool NeedHorizontalScrollbar() const;

    void NextScreen();
    void PreviousScreen();
    void NextItem();
    void PreviousItem();

    /// Ignores a page that there is not.
    void ChangePage(int page);

    /// Brings the item of this index into sight: to the start of the viewport, or as near as the list's end allows.
    void SpecificScreenCommand(int position);

    /// Off leaves the content where it is; on sends it on to the page that it was going to.
    void SetLerp(bool isOn);

    // For an owner that has changed the content and can't wait for the layout.
    void UpdateScrollSize();
    void UpdateListItemPositions();
    void ResetPage();

    // For an item that passes its own gesture on.
    void OnBeginDrag(const Gesture& gesture);
    void OnDrag(const Gesture& gesture);
    void OnEndDrag(const Gesture& gesture);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;

private:
    void NoteDragStart(const Gesture& gesture);
    void SnapAfterDrag(const Gesture& gesture);
    void SnapAfterRest();
    void StepFromCurrent(int pages);
    bool Step(int from, int pages);
    void TweenTo(int page);
    void PageChanged(int currentPage);
    void UpdateScrollbar(bool linkSteps);

    int ScreenStep() const { return std::max(static_cast<int>(ItemsVisibleAtOnce), 1); }
    float Along(Vec2 pair) const { return direction == ScrollDirection::Horizontal ? pair.X : pair.Y; }
    Vec2 WithLength(Vec2 pair, float length) const;
    Vec2 AnchorOf(int page) const;

    Ref<Button> NextButton;
    Ref<Button> PrevButton;
    float ItemsVisibleAtOnce = 1;
    int ItemSize = 100;            // from one page to the next
    bool FixedScrollSize = false;  // otherwise the rectangle is sized to the visible items
    bool LinkScrolbarSteps = false;
    bool UseFastSwipe = true;
    int FastSwipeThreshold = 100;  // screen pixels
    ScrollDirection direction = ScrollDirection::Horizontal;
    float speed = 7.5f;  // canvas units a second; a move longer than an item is `ItemsVisibleAtOnce` times as fast

    Ref<ScrollBar> _scrollBar;
    int _pages = 0;
    int _itemsCount = 0;
    int _startingPage = 0;
    int _targetPage = 0;
    std::optional<Vec2> _listContainerCachedSize;
    Tween _moveTweener;
    Vec2 _positionOnDragStart;
    int _pageOnDragStart = 0;
    double _timeOnDragStart = 0;
    bool fastSwipe = false;

    RECORD_FRIEND(OmbrelScrollSnap);
};
ENUM_NAMES(OmbrelScrollSnap::ScrollDirection, Horizontal, Vertical)
RECORD(OmbrelScrollSnap, NextButton, PrevButton, ItemsVisibleAtOnce, ItemSize, FixedScrollSize, LinkScrolbarSteps,
       UseFastSwipe, FastSwipeThreshold, direction, speed)

/// Makes a drag of a scroll bar end on a page too. The snap puts it on the bar.
class OmbrelScrollSnapScrollbarHelper : public Component, public IDraggable {
public:
    void Serve(OmbrelScrollSnap& snap) { _snap = &snap; }

private:
    void OnDragStart(const Gesture& gesture) override;
    void OnDragFinish(const Gesture& gesture) override;

    Ref<OmbrelScrollSnap> _snap;
};

}  // namespace Ombrel::Engine
