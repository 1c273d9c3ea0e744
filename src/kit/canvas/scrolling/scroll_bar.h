#pragma once

#include "kit/canvas/layout/layout_rule.h"
#include "kit/canvas/pointer/gesture.h"

namespace Ombrel::Kit {

class ScrollView;

/// Shows by its handle which part of a scroll view's content is in view, and scrolls it when dragged. A bar that is
/// higher than wide serves the vertical direction. It is neither drawn nor hit while all the content is in view.
class ScrollBar : public LayoutRule, public IDraggable {
public:
    bool IsNeeded() const;

    /// With 2 or more, a drag puts the content only on so many places, evenly spread.
    void SetSteps(int steps) { _steps = steps; }

protected:
    void OnEnable() override;

private:
    void Apply() override;
    void Pass(Branch& branch) const override;
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }
    bool DragsAtOnce() const override { return true; }
    void OnDragStart(const Gesture& gesture) override;
    void OnDragMove(const Gesture& gesture) override;

    bool IsUpright() const;
    float Along(Vec2 pair) const { return IsUpright() ? pair.Y : pair.X; }
    float HandleLength() const;

    Ref<ScrollView> _view;    // unless set, the nearest one above
    Ref<CanvasRect> _handle;  // a direct child
    float _shortestHandle = 32;
    int _steps = 0;
    float _grip = 0;  // from the handle's middle to where it is held

    RECORD_FRIEND(ScrollBar);
};
RECORD(ScrollBar, _view, _handle, _shortestHandle)

}  // namespace Ombrel::Kit
