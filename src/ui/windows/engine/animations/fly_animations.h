// The animations that slide their object in and out. Positions count from the object's anchors.
#pragma once

#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/view_links.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

/// A new slide stops the running one, and goes on from where that was.
class BaseFlyWindowAnimationComponent : public BaseWindowAnimationComponent {
public:
    // Goes to the resting place, which is the closed one unless the template says otherwise. A
    // running slide is not stopped by this.
    void Reset() override { OwnRect().SetOffset(_openedByDefault ? OpenedPosition() : ClosedPosition()); }
    // Overrides the base version, which calls Reset and would put the object at its closed place
    // by default.
    void ForcedOpen() override { OwnRect().SetOffset(OpenedPosition()); }
    void ForcedClose() override { OwnRect().SetOffset(ClosedPosition()); }

protected:
    // A zero offset, so the object lies right at its anchors unless a subclass knows better.
    virtual Vec2 OpenedPosition() const { return {}; }
    virtual Vec2 ClosedPosition() const = 0;

    void OnEnable() override;
    Task<> AnimateOpenAsync() override;
    Task<> AnimateCloseAsync(bool disable) override;

    // Adds the rect on first use, so the object need not have one in its template.
    CanvasRect& OwnRect() const { return Object().GetOrAdd<CanvasRect>(); }

    /// The canvas's width or height away.
    Vec2 OffScreen(Vec2 direction) const;

private:
    // Returns the tween unstarted, for the caller to add easing and delay. The previous slide is
    // killed even if the new one is then delayed.
    Tween NewSlide(Vec2 position, float seconds);

    // Set for an object that is visible from the start: OnEnable leaves it alone, and Reset
    // returns it to the opened place.
    bool _openedByDefault = false;
    // The latest slide, kept so that the next one can stop it.
    Tween _tween;

    RECORD_FRIEND(BaseFlyWindowAnimationComponent);
};
RECORD_DERIVED(BaseFlyWindowAnimationComponent, BaseWindowAnimationComponent, (_openedByDefault, "openedByDefault"))

class FlyLeftWindowAnimationComponent : public BaseFlyWindowAnimationComponent {
    Vec2 ClosedPosition() const override { return OffScreen({-1, 0}); }
};
RECORD_DERIVED(FlyLeftWindowAnimationComponent, BaseFlyWindowAnimationComponent)

class FlyRightWindowAnimationComponent : public BaseFlyWindowAnimationComponent {
    Vec2 ClosedPosition() const override { return OffScreen({1, 0}); }
};
RECORD_DERIVED(FlyRightWindowAnimationComponent, BaseFlyWindowAnimationComponent)

class FlyUpWindowAnimationComponent : public BaseFlyWindowAnimationComponent {
    // Positive Y points up, so this leaves through the top edge and comes back down from there.
    Vec2 ClosedPosition() const override { return OffScreen({0, 1}); }
};
RECORD_DERIVED(FlyUpWindowAnimationComponent, BaseFlyWindowAnimationComponent)

class FallDownWindowAnimationComponent : public BaseFlyWindowAnimationComponent {
    Vec2 ClosedPosition() const override { return OffScreen({0, -1}); }
};
RECORD_DERIVED(FallDownWindowAnimationComponent, BaseFlyWindowAnimationComponent)

/// Between the place that the template gives it and that of a sibling.
class FlyWindowAnimationComponent : public BaseFlyWindowAnimationComponent {
    // Has to be read before a slide or ForcedClose moves the object, or the closed place would be
    // remembered as the opened one.
    void OnCreate() override { _openedPosition = OwnRect().Offset(); }
    Vec2 OpenedPosition() const override { return _openedPosition; }
    Vec2 ClosedPosition() const override;

    // Must be set, as ClosedPosition reads it without a check. It should share the object's
    // parent, because their local positions are subtracted.
    Ref<SceneObject> _closedPositionAnchor;
    // Taken from the scene at creation, and therefore not part of the record below.
    Vec2 _openedPosition;

    RECORD_FRIEND(FlyWindowAnimationComponent);
};
RECORD_DERIVED(FlyWindowAnimationComponent, BaseFlyWindowAnimationComponent, _closedPositionAnchor)

}  // namespace Ombrel::Engine
