/*
 * Feeds drags, the wheel and calls from code into one `ScrollMotion` for each axis, and places the
 * content by their offsets. Two things can drive it: the tween `_move`, which writes offsets by
 * `SetOffset`, or the motions themselves, which the routine `MoveAsync` steps once a frame.
 * `KeepMoving` starts that routine when something moves and none is running. Offsets reach the
 * content through `PlaceContent`, which also fires `Scrolled`. `ReadLengths` has to come first
 * wherever the content's size may have changed.
 */
#include "kit/canvas/scrolling/scroll_view.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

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
    // Ends a drag under way without firing `DragFinished`; the content coasts on or springs back.
    if (!isDraggable) LetGo();
}

Vec2 ScrollView::Range() const {
    const Vec2 beyond = _content ? _content->Size() - ViewportSize() : Vec2{};
    return {std::max(beyond.X, 0.0f), std::max(beyond.Y, 0.0f)};
}

Vec2 ScrollView::Position() const { return {ShareOf(_across), 1 - ShareOf(_down)}; }

void ScrollView::SetPosition(Vec2 shares) { JumpTo(Range() * Vec2{AsShare(shares.X), 1 - AsShare(shares.Y)}); }

Vec2 ScrollView::RestingOffset() const {
    return _move.IsPlaying() ? _goal : Vec2{_across.RestingOffset(), _down.RestingOffset()};
}

Vec2 ScrollView::Clamped(Vec2 offset) {
    ReadLengths();
    return {_across.Clamped(offset.X), _down.Clamped(offset.Y)};
}

void ScrollView::JumpTo(Vec2 offset) {
    _move.Kill();
    ReadLengths();
    SetOffset(offset);
    // An offset beyond the ends is allowed here, and the routine then springs the content back.
    KeepMoving();
}

void ScrollView::GlideTo(Vec2 offset, float seconds) {
    const Vec2 goal = Clamped(offset);
    _coasts = false;
    // While the component isn't running nothing would carry out the glide, so the content goes
    // there at once.
    if (seconds <= 0 || !IsRunning() || goal == Offset()) return JumpTo(goal);
    MoveTo(goal, seconds);
}

Tween ScrollView::MoveTo(Vec2 offset, float seconds, Ease ease) {
    Stop();
    _across.Release();
    _down.Release();
    _coasts = _isWheeled = false;
    _goal = offset;
    const auto write = [this](Vec2 reached) { SetOffset(reached); };
    // The goal is not clamped, and `SetOffset` makes the motions jump along, so they stand at the
    // right offset when the move ends or is killed.
    _move = Tween::To<Vec2>(*this, [this] { return Offset(); }, write, offset, seconds).Eased(ease).InRealTime().Play();
    KeepMoving();
    return _move;
}

void ScrollView::Stop() {
    _move.Kill();
    _across.Stop();
    _down.Stop();
}

void ScrollView::OnDragStart(const Gesture& gesture) {
    if (!ObeysPlayer()) return;
    _pointerId = gesture.PointerId;
    _move.Kill();
    ReadLengths();
    if (_isHorizontal) _across.Grab();
    if (_isVertical) _down.Grab();
    KeepMoving();
    DragStarted.Fire(gesture);
}

void ScrollView::OnDragMove(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId || !_content) return;
    const Vec2 delta = gesture.DeltaIn(*_content->Object().Parent());
    _across.Pull(-delta.X);
    // Canvas y counts upwards and the offset downwards, so this axis keeps the sign that the other
    // one turns.
    _down.Pull(delta.Y);
    PlaceContent();
}

void ScrollView::OnDragFinish(const Gesture& gesture) {
    if (_pointerId != gesture.PointerId) return;
    // Comes before `DragFinished`, so that a listener finds the content released and can send it
    // elsewhere by `GlideTo`.
    LetGo();
    if (gesture.IsCancelled) Stop();
    DragFinished.Fire(gesture);
}

void ScrollView::OnEnable() {
    LayoutRule::OnEnable();
    if (_content) KeepWhileRunning(_content->Resized.On([this] { MarkStale(); }));
}

// Nothing moves it while it is off, so it goes at once to where it was heading.
void ScrollView::OnDisable() {
    // Left set, it would keep `KeepMoving` from starting a routine after the next enabling.
    _isStepping = false;
    LetGo();
    if (Object().IsDestroyed()) return;
    _move.Complete();
    GlideTo(_coasts ? Offset() : RestingOffset(), 0);
}

void ScrollView::Apply() {
    ReadLengths();
    PlaceContent();
    KeepMoving();
}

// A drag across the direction of scrolling is left to whatever takes it further out: a scroll view, or pages.
bool ScrollView::TakesDrag(const Gesture& gesture) const {
    if (!ObeysPlayer()) return false;
    if (gesture.IsSideways() ? _isHorizontal : _isVertical) return true;
    const IDraggable* outer = Object().Parent()->FindInParents<IDraggable>();
    // With no taker further out, this view takes even a drag across its direction.
    return !outer || !outer->TakesDrag(gesture);
}

void ScrollView::OnGrasp() {
    // A finger put down halts content that coasts after a drag. A glide of the wheel goes on, as
    // `MoveTo` clears `_coasts`.
    if (_coasts) Stop();
}

void ScrollView::OnWheel(Vec2 notches) {
    if (!ObeysPlayer() || _pointerId) return;
    // A view that scrolls only sideways obeys the upright wheel too: turning it down moves the
    // content on to the right.
    Vec2 way = _isVertical ? Vec2{_isHorizontal ? notches.X : 0, -notches.Y} : Vec2{notches.X - notches.Y, 0};
    float& along = _isVertical ? way.Y : way.X;
    const float room = _isVertical ? ViewportSize().Y : ViewportSize().X;
    // Asked even where the steps aren't pages, because `IsStroke` below needs its verdict on these
    // notches.
    const int pages = _pages.Turn(along);
    // With a step of 90, a viewport of 150 is paged, as 150 < 180.
    const bool isPaged = room < 2 * _wheelStep;
    if (isPaged) along = static_cast<float>(pages);
    if (way == Vec2{}) return;

    const float step = _pages.IsStroke() && !isPaged ? UsualWheelStep : _wheelStep;
    // Goes on from the goal of a running glide, so quick notches add up: two steps of 90 from 0
    // lead to 180, however far the first has come.
    GlideTo((_coasts ? Offset() : RestingOffset()) + way * step, WheelSeconds);
    // Set after the glide has begun, since `MoveTo` clears it.
    _isWheeled = true;
    Wheeled.Fire();
}

bool ScrollView::ObeysPlayer() const {
    return _isDraggable && (_isHorizontal || _isVertical) && IsRunning() && OpacityGroup::AllowsUseOf(Object());
}

void ScrollView::LetGo() {
    // Without a drag nothing may change here, or `_coasts` would be set for content that nobody
    // let go.
    if (!std::exchange(_pointerId, std::nullopt)) return;
    _across.Release();
    _down.Release();
    _coasts = true;
}

void ScrollView::ReadLengths() {
    if (!_content) return;
    _across.SetFeel(_isHorizontal ? _feel : ScrollFeel{}, _isElastic);
    _down.SetFeel(_isVertical ? _feel : ScrollFeel{}, _isElastic);
    // Kept from before the new lengths, which may clamp the offset: a playing tween leaves the
    // motions without speed, so they take themselves to be at rest.
    const Vec2 offset = Offset();
    _across.SetLengths(_content->Size().X, ViewportSize().X);
    _down.SetLengths(_content->Size().Y, ViewportSize().Y);
    if (!_move.IsPlaying()) return;

    // A move keeps to its own way, wherever the ends are now.
    _across.JumpTo(offset.X);
    _down.JumpTo(offset.Y);
}

void ScrollView::SetOffset(Vec2 offset) {
    _across.JumpTo(offset.X);
    _down.JumpTo(offset.Y);
    PlaceContent();
}

// Content that neither scrolls along an axis nor fills the viewport there stays where its anchors put it.
void ScrollView::PlaceContent() {
    const CanvasRect* viewport = _content ? _content->ParentRect() : nullptr;
    if (!viewport) return;

    // The local position at which the upper left corners of content and viewport meet, which is
    // offset 0.
    const Vec2 start = viewport->Area().PointAt({0, 1}) - _content->Area().PointAt({0, 1});
    // Content smaller than the viewport by no more than the tolerance counts as filling it.
    const Vec2 spare = viewport->Size() - _content->Size() - Vec2{Tolerance, Tolerance};
    Vec2 position = _content->Object().LocalPosition();
    if (_isHorizontal || spare.X <= 0) position.X = start.X - Offset().X;
    if (_isVertical || spare.Y <= 0) position.Y = start.Y + Offset().Y;
    _content->Object().SetLocalPosition(position);

    const bool hasMoved = std::exchange(_toldOffset, Offset()) != Offset();
    // The range's exchange stands first, so that it is stored even when the offset has changed as
    // well. Both are stored before `Scrolled` fires, so a listener that comes back here without a
    // change does not fire it again.
    if (std::exchange(_toldRange, Range()) != Range() || hasMoved) Scrolled.Fire();
}

void ScrollView::KeepMoving() {
    // The exchange stands last, so the flag is set only when a routine really starts.
    if (IsRunning() && IsMoving() && !std::exchange(_isStepping, true)) Routines().Start(MoveAsync());
}

Task<> ScrollView::MoveAsync() {
    while (IsMoving()) {
        co_await NextFrame();
        // The tween writes the offsets itself; the routine only waits, and takes over if the
        // content still has to spring back.
        if (_move.IsPlaying()) continue;
        const float seconds = FrameLoop::Current().RealDeltaTime();
        _across.Step(seconds);
        _down.Step(seconds);
        PlaceContent();
    }
    // Cleared before `CameToRest` fires, so that a listener can set the content moving again with
    // a new routine.
    _isStepping = false;
    _coasts = false;
    CameToRest.Fire();
}

}  // namespace Ombrel::Kit
