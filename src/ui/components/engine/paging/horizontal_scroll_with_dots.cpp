/*
 * Shows one page of a list at a time and slides between pages. Swipes and dots lead to
 * `SelectElement`, which wraps the index, readies the entering page and has `Slide` move both
 * pages between the left, focus and right anchors. `_slide` is the one running motion, and while
 * it plays a further choice is dropped unless it is instant. `SetupContent` has to fill the pages
 * before one can be selected.
 */
#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"

#include "kit/canvas/controls/button.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/paging/point_navigator.h"

namespace Ombrel::Engine {
namespace {

// Multiplies the placements from the ancestor down to the object. The object must be the ancestor
// or lie below it, or the climb would not end there.
Affine PlacementIn(const SceneObject& ancestor, const SceneObject& object) {
    if (&object == &ancestor) return {};
    return PlacementIn(ancestor, *object.Parent()) *
           Affine::Of(object.LocalPosition(), object.LocalScale(), object.LocalRotation());
}

// Not by way of the world, as a window that is about to pop up has no size there.
Vec2 PlaceOn(const SceneObject& anchor, const SceneObject& page) {
    // Climbs to the nearest object that holds both the page and the anchor, where their places can
    // be compared.
    const SceneObject* common = page.Parent();
    while (!anchor.IsAtOrBelow(*common)) common = common->Parent();
    // Carries the anchor into the coordinates of the page's parent: with that parent at 100 and
    // scale 2, an anchor at 300 becomes 100. A placement without an inverse, as at scale 0, is
    // replaced by the identity.
    const Affine toParent = PlacementIn(*common, *page.Parent()).Inverse().value_or(Affine{});
    return toParent.Point(PlacementIn(*common, anchor).Origin);
}

void Put(SceneObject& page, const SceneObject& anchor) { page.SetLocalPosition(PlaceOn(anchor, page)); }

}  // namespace

COMPONENT(HorizontalScrollWithDots, OnNextButtonClick, OnPrevButtonClick)

void HorizontalScrollWithDots::Initialize() {
    // Drops the earlier connections, or a second call would make one click turn two pages.
    _wiring.Clear();
    if (_eventTrigger) _wiring += _eventTrigger->DragFinished.On([this](const Gesture& gesture) { OnSwipe(gesture); });
    if (_nextButton) _wiring += _nextButton->Clicked.On([this] { OnNextButtonClick(); });
    if (_previousButton) _wiring += _previousButton->Clicked.On([this] { OnPrevButtonClick(); });
}

void HorizontalScrollWithDots::SetupContent(const Params& params, int index) {
    // Must end before the pages are replaced, as the old slide still moves the old ones.
    _slide.Kill();
    _pages.clear();
    for (IHorisontalScrollWithDotsElement* element : params.List) _pages.push_back({element, &element->PageObject()});
    const int count = static_cast<int>(_pages.size());
    // The lower bound comes last, so an empty list gives 0 and not -1; index 7 among three pages
    // gives 2.
    _currentIndex = std::max(std::min(index, count - 1), 0);

    const bool hasMany = count > 1;
    if (_previousButton) _previousButton->Object().SetActive(hasMany);
    if (_nextButton) _nextButton->Object().SetActive(hasMany);
    _pointNavigator->Object().SetActive(hasMany);
    if (hasMany) {
        for (const Page& page : _pages) {
            page.View->SetActive(false);
            Put(*page.View, *_leftAnchor);
        }
        _pointNavigator->Initialize(count, [this](int dot) { SelectElement(dot); });
        _pointNavigator->SetAsSelected(_currentIndex);
    }
    // Places the current page without switching it on. `SelectElement` does that, even when given
    // the current index.
    if (count > 0) Put(*_pages[_currentIndex].View, *_focusAnchor);
}

void HorizontalScrollWithDots::SelectElement(int index, bool instantly) {
    if (_pages.empty() || (_slide.IsPlaying() && !instantly)) return;
    // Brings a running slide to its end for an instant choice, so the page that was leaving is
    // hidden before the next one moves.
    _slide.Complete();

    const int last = static_cast<int>(_pages.size()) - 1;
    // Taken before the index wraps: from the last of five pages, index 5 counts as forward and
    // then becomes 0, so the first page still comes in from the right.
    const bool isForward = index > _currentIndex;
    if (index > last) index = 0;
    if (index < 0) index = last;
    const Page entering = _pages[index];
    if (!entering.View) return;

    const Page leaving = _pages[std::exchange(_currentIndex, index)];
    entering.Element->Reinitilize();
    entering.View->SetActive(true);
    // The current page is just refreshed. This also keeps a single page away from the dots, which
    // `SetupContent` does not set up for it.
    if (leaving.Element == entering.Element) return;

    _pointNavigator->SetAsSelected(index);
    if (!leaving.View) return Put(*entering.View, *_focusAnchor);
    Slide(*leaving.View, *entering.View, isForward);
    if (instantly) _slide.Complete();
}

PointNavigator* HorizontalScrollWithDots::GetPointNavigator() const { return _pointNavigator.Get(); }

SceneObject& HorizontalScrollWithDots::PagesParent() const { return *_focusAnchor->Parent(); }

void HorizontalScrollWithDots::OnSwipe(const Gesture& gesture) {
    const Vec2 way = gesture.Position - gesture.PressPosition;
    const float length = _isHorizontal ? way.X : way.Y;
    if (gesture.IsCancelled || _pages.size() < 2 || std::abs(length) <= MinPixelsOfPageScrollDeadZone) return;
    // A drag towards lower coordinates, such as to the left, asks for the next page; an index
    // beyond either end wraps in `SelectElement`.
    SelectElement(_currentIndex + (length < 0 ? 1 : -1));
}

void HorizontalScrollWithDots::OnWheel(Vec2 notches) {
    const int way = _wheel.Turn(notches.X - notches.Y);
    if (way == 0 || _pages.size() < 2 || !OpacityGroup::AllowsUseOf(Object())) return;
    way > 0 ? OnNextButtonClick() : OnPrevButtonClick();
}

void HorizontalScrollWithDots::Slide(SceneObject& leaving, SceneObject& entering, bool isForward) {
    // The entering page is set on the side it comes from before the tweens are built. Both targets
    // are worked out for each page's own parent, so the pages need not share one.
    Put(entering, isForward ? *_rightAnchor : *_leftAnchor);
    _slide = Tween::Sequence()
                 .Then(MoveTo(leaving, PlaceOn(isForward ? *_leftAnchor : *_rightAnchor, leaving), _timeSwipe))
                 .With(MoveTo(entering, PlaceOn(*_focusAnchor, entering), _timeSwipe))
                 .OnComplete([&leaving] { leaving.SetActive(false); })
                 .Play();
}

}  // namespace Ombrel::Engine
