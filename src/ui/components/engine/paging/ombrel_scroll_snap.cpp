#include "ui/components/engine/paging/ombrel_scroll_snap.h"

#include "core/engine/views/view_helpers.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/scrolling/scroll_bar.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {
namespace {

// Ten frames at the game's usual 30 a second, and half a frame to spare. As a time, it holds on any screen.
constexpr double FastSwipeSeconds = 10.5 / 30;
constexpr float NearEnough = 0.5f;

}  // namespace

COMPONENT(OmbrelScrollSnap, NextScreen, PreviousScreen, NextItem, PreviousItem, ChangePage)

ScrollView& OmbrelScrollSnap::ScrollRect() const { return *Ref(Object().Get<ScrollView>()); }

// The last page may lie less than an item after the one before it.
int OmbrelScrollSnap::CurrentPage() const {
    if (_pages < 2) return 0;
    const float range = Along(ScrollRect().Range());
    const float offset = std::clamp(Along(ScrollRect().Offset()), 0.0f, range);
    if (range > 0 && range - offset < NearEnough) return _pages - 1;
    return std::min(RoundEven(offset / static_cast<float>(std::max(ItemSize, 1))), _pages - 1);
}

bool OmbrelScrollSnap::NeedHorizontalScrollbar() const { return Engine::NeedHorizontalScrollbar(&ScrollRect()); }

void OmbrelScrollSnap::NextScreen() { StepFromCurrent(ScreenStep()); }
void OmbrelScrollSnap::PreviousScreen() { StepFromCurrent(-ScreenStep()); }
void OmbrelScrollSnap::NextItem() { StepFromCurrent(1); }
void OmbrelScrollSnap::PreviousItem() { StepFromCurrent(-1); }

void OmbrelScrollSnap::ChangePage(int page) {
    if (page < 0 || page >= _pages) return;
    TweenTo(page);
    PageChanged(page);
}

// An owner asks for this right after filling the list, before the layout has run.
void OmbrelScrollSnap::SpecificScreenCommand(int position) {
    LayoutRule::ApplyNow(ScrollRect().Content()->Object());
    UpdateListItemPositions();
    Step(CurrentPage(), position - CurrentPage());
}

void OmbrelScrollSnap::SetLerp(bool isOn) {
    if (isOn) return ChangePage(_targetPage);
    _moveTweener.Kill();
}

void OmbrelScrollSnap::UpdateScrollSize() {
    if (FixedScrollSize) return;
    CanvasRect& rect = ScrollRect().OwnRect();
    const float items = std::min(ItemsVisibleAtOnce, static_cast<float>(_itemsCount));
    rect.SetSize(WithLength(rect.Size(), items * static_cast<float>(ItemSize)));
}

void OmbrelScrollSnap::UpdateListItemPositions() {
    const CanvasRect& content = *Ref(ScrollRect().Content());
    const auto count = static_cast<int>(std::ranges::count_if(content.Object().Children(), &SceneObject::IsActive));
    if (_listContainerCachedSize == content.Size() && count == _itemsCount) return;

    _listContainerCachedSize = content.Size();
    _itemsCount = count;
    _pages = count == 0 ? 0 : std::max(count - ScreenStep() + 1, 1);
    UpdateScrollSize();
    if (count == 0) return;

    UpdateScrollbar(LinkScrolbarSteps);
    _startingPage = std::min(_startingPage, _pages - 1);
    ResetPage();
    PageChanged(CurrentPage());
}

void OmbrelScrollSnap::ResetPage() {
    _targetPage = _startingPage;
    ScrollRect().GlideTo(AnchorOf(_startingPage), 0);
}

void OmbrelScrollSnap::OnBeginDrag(const Gesture& gesture) { ScrollRect().OnDragStart(gesture); }
void OmbrelScrollSnap::OnDrag(const Gesture& gesture) { ScrollRect().OnDragMove(gesture); }
void OmbrelScrollSnap::OnEndDrag(const Gesture& gesture) { ScrollRect().OnDragFinish(gesture); }

void OmbrelScrollSnap::OnCreate() {
    ScrollView& scroll = ScrollRect();
    scroll.SetWheelStep(static_cast<float>(ItemSize));
    Keep(scroll.DragStarted.On([this](const Gesture& gesture) { NoteDragStart(gesture); }));
    Keep(scroll.DragFinished.On([this](const Gesture& gesture) { SnapAfterDrag(gesture); }));
    Keep(scroll.CameToRest.On([this] { SnapAfterRest(); }));
    Keep(Ref(scroll.Content())->Resized.On([this] { UpdateListItemPositions(); }));
    if (NextButton) Keep(NextButton->Clicked.On([this] { NextScreen(); }));
    if (PrevButton) Keep(PrevButton->Clicked.On([this] { PreviousScreen(); }));
}

// A list that was switched off under the finger has stopped between two pages.
void OmbrelScrollSnap::OnEnable() {
    if (_pages > 0) ResetPage();
}

void OmbrelScrollSnap::OnStart() {
    for (const SceneObject* child : Object().Children()) {
        if (ScrollBar* bar = child->Get<ScrollBar>()) _scrollBar = bar;
    }
    if (_scrollBar) _scrollBar->Object().GetOrAdd<OmbrelScrollSnapScrollbarHelper>().Serve(*this);

    UpdateListItemPositions();
    if (_moveTweener.IsPlaying()) return;
    UpdateScrollbar(LinkScrolbarSteps);
    PageChanged(CurrentPage());
}

void OmbrelScrollSnap::NoteDragStart(const Gesture& gesture) {
    UpdateScrollbar(false);
    _timeOnDragStart = FrameLoop::Current().RealTime();
    _positionOnDragStart = gesture.Position - gesture.Delta;
    _pageOnDragStart = CurrentPage();
}

void OmbrelScrollSnap::SnapAfterDrag(const Gesture& gesture) {
    const Vec2 way = gesture.Position - _positionOnDragStart;
    const float travel = Along({-way.X, way.Y});
    const bool isQuick = FrameLoop::Current().RealTime() - _timeOnDragStart <= FastSwipeSeconds;
    fastSwipe =
        UseFastSwipe && !gesture.IsCancelled && isQuick && std::abs(travel) > static_cast<float>(FastSwipeThreshold);

    if (fastSwipe && Step(_pageOnDragStart, travel > 0 ? ScreenStep() : -ScreenStep())) return;
    if (_pages > 0) TweenTo(CurrentPage());
}

// The wheel and the owner's own scrolling end here as well.
void OmbrelScrollSnap::SnapAfterRest() {
    if (_pages == 0) return;
    const int page = CurrentPage();
    if ((ScrollRect().Offset() - AnchorOf(page)).Length() > NearEnough) return TweenTo(page);
    UpdateScrollbar(LinkScrolbarSteps);
    PageChanged(page);
}

// A second press on an arrow counts from where the first one is going.
void OmbrelScrollSnap::StepFromCurrent(int pages) {
    UpdateListItemPositions();
    Step(_moveTweener.IsPlaying() ? _targetPage : CurrentPage(), pages);
}

bool OmbrelScrollSnap::Step(int from, int pages) {
    const int page = std::max(std::min(from + pages, _pages - 1), 0);
    if (page != from) ChangePage(page);
    return page != from;
}

void OmbrelScrollSnap::TweenTo(int page) {
    _targetPage = page;
    const Vec2 anchor = AnchorOf(page);
    const float distance = (anchor - ScrollRect().Offset()).Length();
    const float pace = distance > static_cast<float>(ItemSize) ? speed * ItemsVisibleAtOnce : speed;
    _moveTweener = ScrollRect().MoveTo(anchor, pace > 0 ? distance / pace : 0);
}

void OmbrelScrollSnap::PageChanged(int currentPage) {
    _startingPage = currentPage;
    const auto show = [this](const Ref<Button>& arrow, bool leadsOn) {
        if (!arrow) return;
        arrow->SetInteractable(leadsOn);
        arrow->Object().SetActive(ItemsVisibleAtOnce < static_cast<float>(_itemsCount));
    };
    show(NextButton, currentPage < _pages - 1);
    show(PrevButton, currentPage > 0);
    OnPageChange.Fire(currentPage);
}

void OmbrelScrollSnap::UpdateScrollbar(bool linkSteps) {
    if (_scrollBar) _scrollBar->SetSteps(linkSteps ? _pages : 0);
}

Vec2 OmbrelScrollSnap::WithLength(Vec2 pair, float length) const {
    return direction == ScrollDirection::Horizontal ? Vec2{length, pair.Y} : Vec2{pair.X, length};
}

Vec2 OmbrelScrollSnap::AnchorOf(int page) const {
    return ScrollRect().Clamped(WithLength(ScrollRect().Offset(), static_cast<float>(ItemSize * page)));
}

void OmbrelScrollSnapScrollbarHelper::OnDragStart(const Gesture&) {
    if (_snap) _snap->SetLerp(false);
}

void OmbrelScrollSnapScrollbarHelper::OnDragFinish(const Gesture&) {
    if (_snap) _snap->ChangePage(_snap->CurrentPage());
}

}  // namespace Ombrel::Engine
