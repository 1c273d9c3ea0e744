#include "kit/canvas/scrolling/scroll_view.h"

#include "kit/base/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

constexpr float UnitsPerNotch = 90;
constexpr float Tolerance = 0.01f;
constexpr float WheelSeconds = 0.2f;

float ShareOf(const ScrollMotion& motion) { return motion.Range() > 0 ? motion.Offset() / motion.Range() : 0; }

}  // namespace

COMPONENT(ScrollView)

Vec2 ScrollView::ViewportSize() const {
    return _content && _content->ParentRect() ? _content->ParentRect()->Size() : OwnRect().Size();
}

void ScrollView::SetDirections(bool isHorizontal, bool isVertical) {
    ChangeLayout(_isHorizontal, isHorizontal);
    ChangeLayout(_isVertical, isVertical);
}

void ScrollView::SetDraggable(bool isDraggable) {
    _isDraggable = isDraggable;
    if (!isDraggable) LetGo();
}

Vec2 ScrollView::Range() const {
    const Vec2 beyond = _content ? _content->Size() - ViewportSize() : Vec2{};
    return {std::max(beyond.X, 0.0f), std::max(beyond.Y, 0.0f)};
}

Vec2 ScrollView::Position() const { return {ShareOf(_across), 1 - ShareOf(_down)}; }

void ScrollView::SetPosition(Vec2 shares) { JumpTo(Range() * Vec2{AsShare(shares.X), 1 - AsShare(shares.Y)}); }

void ScrollView::JumpTo(Vec2 offset) {
    ReadLengths();
    _across.JumpTo(offset.X);
    _down.JumpTo(offset.Y);
    PlaceContent();
    KeepMoving();
}

void ScrollView::GlideTo(Vec2 offset, float seconds) {
    ReadLengths();
    _coasts = false;
    _across.GlideTo(offset.X, IsRunning() ? seconds : 0);
    _down.GlideTo(offset.Y, IsRunning() ? seconds : 0);
    PlaceContent();
    KeepMoving();
}

void ScrollView::Stop() {
    _across.Stop();
    _down.Stop();
}

void ScrollView::OnDragStart(const Gesture& gesture) {
    if (!ObeysPlayer()) return;
    _pointerId = gesture.PointerId;
    ReadLengths();
    if (_isHorizontal) _across.Grab();
    if (_isVertical) _down.Grab();
    KeepMoving();
}

void ScrollView::OnDragMove(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId || !_content) return;
    const Vec2 delta = gesture.DeltaIn(*_content->Object().Parent());
    _across.Pull(-delta.X);
    _down.Pull(delta.Y);
    PlaceContent();
}

void ScrollView::OnDragFinish(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId) return;
    LetGo();
    if (gesture.IsCancelled) Stop();
    DragFinished.Fire();
}

void ScrollView::OnEnable() {
    LayoutRule::OnEnable();
    if (_content) KeepWhileRunning(_content->Resized.On([this] { MarkStale(); }));
}

// Nothing moves it while it is off, so it goes at once to where it was heading.
void ScrollView::OnDisable() {
    _isStepping = false;
    LetGo();
    if (!Object().IsDestroyed()) GlideTo(_coasts ? Offset() : RestingOffset(), 0);
}

void ScrollView::Apply() {
    ReadLengths();
    PlaceContent();
    KeepMoving();
}

// A drag across the direction of scrolling is left to a scroll view further out, if there is one.
bool ScrollView::TakesDrag(const Gesture& gesture) const {
    if (!ObeysPlayer()) return false;
    return (gesture.IsSideways() ? _isHorizontal : _isVertical) || !Object().Parent()->FindInParents<ScrollView>();
}

void ScrollView::OnGrasp() {
    if (_coasts) Stop();
}

void ScrollView::OnWheel(Vec2 notches) {
    if (!ObeysPlayer() || _pointerId) return;
    const Vec2 way = _isVertical ? Vec2{_isHorizontal ? notches.X : 0, -notches.Y} : Vec2{notches.X - notches.Y, 0};
    GlideTo((_coasts ? Offset() : RestingOffset()) + way * UnitsPerNotch, WheelSeconds);
}

bool ScrollView::ObeysPlayer() const {
    return _isDraggable && (_isHorizontal || _isVertical) && IsRunning() && OpacityGroup::AllowsUseOf(Object());
}

void ScrollView::LetGo() {
    if (!std::exchange(_pointerId, std::nullopt)) return;
    _across.Release();
    _down.Release();
    _coasts = true;
}

void ScrollView::ReadLengths() {
    if (!_content) return;
    _across.SetLengths(_content->Size().X, ViewportSize().X);
    _down.SetLengths(_content->Size().Y, ViewportSize().Y);
    _across.SetElastic(_isElastic);
    _down.SetElastic(_isElastic);
}

// Content that neither scrolls along an axis nor fills the viewport there stays where its anchors put it.
void ScrollView::PlaceContent() {
    const CanvasRect* viewport = _content ? _content->ParentRect() : nullptr;
    if (!viewport) return;

    const Vec2 start = viewport->Area().PointAt({0, 1}) - _content->Area().PointAt({0, 1});
    const Vec2 spare = viewport->Size() - _content->Size() - Vec2{Tolerance, Tolerance};
    Vec2 position = _content->Object().LocalPosition();
    if (_isHorizontal || spare.X <= 0) position.X = start.X - Offset().X;
    if (_isVertical || spare.Y <= 0) position.Y = start.Y + Offset().Y;
    _content->Object().SetLocalPosition(position);

    const bool hasMoved = std::exchange(_toldOffset, Offset()) != Offset();
    if (std::exchange(_toldRange, Range()) != Range() || hasMoved) Scrolled.Fire();
}

void ScrollView::KeepMoving() {
    if (IsRunning() && IsMoving() && !std::exchange(_isStepping, true)) Routines().Start(MoveAsync());
}

Task<> ScrollView::MoveAsync() {
    while (IsMoving()) {
        co_await NextFrame();
        const float seconds = FrameLoop::Current().RealDeltaTime();
        _across.Step(seconds);
        _down.Step(seconds);
        PlaceContent();
    }
    _isStepping = false;
    _coasts = false;
    CameToRest.Fire();
}

}  // namespace Ombrel::Kit
