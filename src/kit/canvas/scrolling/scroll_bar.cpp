/*
 * Turns the scroll view's position into the handle's place, and the place of a dragged handle back
 * into a position. A drag doesn't move the handle itself: it sets the view's position, whose
 * `Scrolled` event marks the layout stale, and the next `Apply` puts the handle where the view is.
 */
#include "kit/canvas/scrolling/scroll_bar.h"

#include "kit/canvas/opacity_group.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ScrollBar)

bool ScrollBar::IsNeeded() const { return _view && _handle && Along(_view->Range()) > 0; }

void ScrollBar::OnEnable() {
    LayoutRule::OnEnable();
    if (!_view) _view = Object().FindInParents<ScrollView>();
    if (_view) KeepWhileRunning(_view->Scrolled.On([this] { MarkStale(); }));
}

void ScrollBar::Apply() {
    if (!IsNeeded()) return;
    const Rect track = OwnRect().Area();
    const float start = (Along(track.Size()) - HandleLength()) * AsShare(Along(_view->Position()));
    const Vec2 corner = track.Min + (IsUpright() ? Vec2{0, start} : Vec2{start, 0});
    _handle->PlaceAt(Rect::FromSize(
        corner, IsUpright() ? Vec2{track.Width(), HandleLength()} : Vec2{HandleLength(), track.Height()}));
}

void ScrollBar::Pass(Branch& branch) const {
    if (IsNeeded()) return;
    branch.Alpha = 0;
    branch.TakesPointers = false;
}

void ScrollBar::OnDragStart(const Gesture& gesture) {
    if (!IsNeeded()) return;
    const float fromMiddle = Along(gesture.PositionIn(_handle->Object()) - _handle->Area().Centre());
    // A grip on the handle is kept, so that it doesn't jump under the finger; a press beside it
    // brings its middle there.
    _grip = std::abs(fromMiddle) <= HandleLength() / 2 ? fromMiddle : 0;
    OnDragMove(gesture);
}

void ScrollBar::OnDragMove(const Gesture& gesture) {
    if (!IsNeeded() || !OpacityGroup::AllowsUseOf(Object())) return;
    const Rect track = OwnRect().Area();
    const float start = Along(gesture.PositionIn(Object()) - track.Min) - _grip - HandleLength() / 2;
    Vec2 position = _view->Position();
    const float share = start / (Along(track.Size()) - HandleLength());
    // Five steps have four gaps: a share of 0.6 becomes round(2.4) / 4 = 0.5.
    const auto gaps = static_cast<float>(_steps - 1);
    (IsUpright() ? position.Y : position.X) = gaps > 0 ? std::round(share * gaps) / gaps : share;
    _view->SetPosition(position);
}

bool ScrollBar::IsUpright() const { return OwnRect().Size().Y > OwnRect().Size().X; }

float ScrollBar::HandleLength() const {
    const float track = Along(OwnRect().Size());
    const float view = Along(_view->ViewportSize());
    // The handle is to the track as the viewport is to the content: 50 on a track of 200 for a
    // viewport of 100 and a range of 300. The track's length comes last, as it limits even the
    // shortest handle.
    return std::min(std::max(track * view / (view + Along(_view->Range())), _shortestHandle), track);
}

}  // namespace Ombrel::Kit
