#pragma once

#include "kit/animation/timeline.h"
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Engine {

/// Plays a timeline that the template has prepared for each direction. It waits for the timeline's own length,
/// whatever the speed is, and never switches its object off.
class TimelineWindowAnimationComponent : public BaseWindowAnimationComponent {
public:
    void Reset() override {}
    void ForcedClose() override {}

protected:
    Task<> AnimateOpenAsync() override { return PlayAsync(*_openDirector); }
    Task<> AnimateCloseAsync(bool) override { return PlayAsync(*_closeDirector); }

private:
    Task<> PlayAsync(Timeline& timeline) const;

    Ref<Timeline> _openDirector;
    Ref<Timeline> _closeDirector;
    float _speed = 1;

    RECORD_FRIEND(TimelineWindowAnimationComponent);
};
RECORD_DERIVED(TimelineWindowAnimationComponent, BaseWindowAnimationComponent, _openDirector, _closeDirector, _speed)

}  // namespace Ombrel::Engine
