#pragma once

#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/scrolling/scroll_motion.h"

namespace Ombrel::Kit {

/// Moves its content within the content's parent, the viewport, by dragging, by the wheel and by code. A `ClipArea`
/// on the viewport hides the rest. An offset counts canvas units from the start: rightwards and DOWNWARDS.
class ScrollView : public LayoutRule, public IDraggable, public IWheelable {
public:
    /// The content has moved, by whatever means, or its range has changed.
    Event<> Scrolled;

    /// The player has let go. A listener may send the content to a page, see `RestingOffset`.
    Event<> DragFinished;

    /// Once after each motion. A jump or a glide that moves nothing is no motion.
    Event<> CameToRest;

    CanvasRect* Content() const { return _content.Get(); }
    Vec2 ViewportSize() const;

    bool IsHorizontal() const { return _isHorizontal; }
    bool IsVertical() const { return _isVertical; }
    void SetDirections(bool isHorizontal, bool isVertical);

    /// While off, only code scrolls.
    void SetDraggable(bool isDraggable);

    Vec2 Offset() const { return {_across.Offset(), _down.Offset()}; }

    /// The largest offset; 0 where all the content is in view.
    Vec2 Range() const;

    /// Where the content will stop if nothing interferes, before its ends are considered.
    Vec2 RestingOffset() const { return {_across.RestingOffset(), _down.RestingOffset()}; }

    /// The offset as shares of the range, y up as elsewhere: (0, 1) is the start. Code and scroll bars set it; drags
    /// don't.
    Vec2 Position() const;
    virtual void SetPosition(Vec2 shares);

    /// Moves the content within the call. From beyond its ends it then springs back.
    void JumpTo(Vec2 offset);
    void GlideTo(Vec2 offset, float seconds);
    void Stop();
    bool IsMoving() const { return _across.IsMoving() || _down.IsMoving(); }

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
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }
    bool TakesDrag(const Gesture& gesture) const override;
    void OnGrasp() override;
    void OnWheel(Vec2 notches) override;

    bool ObeysPlayer() const;
    void LetGo();
    void ReadLengths();
    void PlaceContent();
    void KeepMoving();
    Task<> MoveAsync();

    Ref<CanvasRect> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;
    bool _isElastic = true;
    bool _isDraggable = true;

    ScrollMotion _across;
    ScrollMotion _down;
    std::optional<int> _pointerId;
    bool _isStepping = false;
    bool _coasts = false;
    Vec2 _toldOffset;
    Vec2 _toldRange;

    RECORD_FRIEND(ScrollView);
};
RECORD(ScrollView, _content, _isHorizontal, _isVertical, _isElastic, _isDraggable)

}  // namespace Ombrel::Kit
