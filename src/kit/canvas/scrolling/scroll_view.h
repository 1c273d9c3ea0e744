#pragma once

#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/scrolling/page_wheel.h"
#include "kit/canvas/scrolling/scroll_motion.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {

/// Moves its content within the content's parent, the viewport, by dragging, by the wheel and by code. A `ClipArea`
/// on the viewport hides the rest. An offset counts canvas units from the start: rightwards and DOWNWARDS.
class ScrollView : public LayoutRule, public IDraggable, public IWheelable {
public:
    /// The content has moved, by whatever means, or its range has changed.
    Event<> Scrolled;

    Event<const Gesture&> DragStarted;

    /// The player has let go. A listener may send the content to a page, see `RestingOffset`.
    Event<const Gesture&> DragFinished;

    /// The wheel has sent the content on, which coasts there.
    Event<> Wheeled;

    /// Once after each motion. A jump or a glide that moves nothing is no motion.
    Event<> CameToRest;

    CanvasRect* Content() const { return _content.Get(); }
    Vec2 ViewportSize() const;

    bool IsHorizontal() const { return _isHorizontal; }
    bool IsVertical() const { return _isVertical; }
    void SetDirections(bool isHorizontal, bool isVertical);

    /// While off, only code scrolls.
    bool IsDraggable() const { return _isDraggable; }
    void SetDraggable(bool isDraggable);

    void SetFeel(const ScrollFeel& feel) { _feel = feel; }
    /// How far one notch of the wheel scrolls. Where two such steps don't fit into the viewport, they are pages: see
    /// `PageWheel`. Elsewhere a touchpad's stroke scrolls as far as in any other list.
    void SetWheelStep(float units) { _wheelStep = units; }

    Vec2 Offset() const { return {_across.Offset(), _down.Offset()}; }

    /// The largest offset; 0 where all the content is in view.
    Vec2 Range() const;

    /// Where the content will stop if nothing interferes, before its ends are considered.
    Vec2 RestingOffset() const;

    /// The nearest offset at which the content can rest.
    Vec2 Clamped(Vec2 offset);

    /// The offset as shares of the range, y up as elsewhere: (0, 1) is the start. Code and scroll bars set it; drags
    /// don't.
    Vec2 Position() const;
    virtual void SetPosition(Vec2 shares);

    /// Moves the content within the call. From beyond its ends it then springs back.
    void JumpTo(Vec2 offset);

    /// Slows down into the nearest offset between the ends.
    void GlideTo(Vec2 offset, float seconds);

    /// Plays a move to exactly this offset, whatever the content's size does meanwhile. A drag, a jump or another move
    /// kills it.
    Tween MoveTo(Vec2 offset, float seconds, Ease ease = Ease::OutCubic);
    void Stop();

    bool IsMoving() const { return _move.IsPlaying() || _across.IsMoving() || _down.IsMoving(); }
    bool IsDragged() const { return _pointerId.has_value(); }
    bool IsCoasting() const { return _across.IsCoasting() || _down.IsCoasting() || (_isWheeled && _move.IsPlaying()); }

    /// Takes note of a new size of the content now rather than before the next drawing.
    void Refresh() { Apply(); }

    // Public, so that an item can pass its own gesture on.
    void OnDragStart(const Gesture& gesture) override;
    void OnDragMove(const Gesture& gesture) override;
    void OnDragFinish(const Gesture& gesture) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Apply() override;
    /// What cannot be scrolled at all lets the finger through between its entries.
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return _isHorizontal || _isVertical; }
    bool TakesDrag(const Gesture& gesture) const override;
    void OnGrasp() override;
    void OnWheel(Vec2 notches) override;

    bool ObeysPlayer() const;
    void LetGo();
    void ReadLengths();
    void SetOffset(Vec2 offset);
    void PlaceContent();
    void KeepMoving();
    Task<> MoveAsync();

    Ref<CanvasRect> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;
    bool _isElastic = true;
    bool _isDraggable = true;
    ScrollFeel _feel;
    static constexpr float UsualWheelStep = 90;
    float _wheelStep = UsualWheelStep;
    PageWheel _pages;
    bool _isWheeled = false;

    Tween _move;
    Vec2 _goal;
    ScrollMotion _across;
    ScrollMotion _down;
    std::optional<int> _pointerId;
    bool _isStepping = false;
    bool _coasts = false;
    Vec2 _toldOffset;
    Vec2 _toldRange;

    RECORD_FRIEND(ScrollView);
};
RECORD(ScrollView, _content, _isHorizontal, _isVertical, _isElastic, _isDraggable, _feel, _wheelStep)

}  // namespace Ombrel::Kit
