/*
 * Starts a prepared timeline at the chosen speed, then holds the window's opening or closing task
 * for a delay.
 */
#include "ui/windows/engine/animations/timeline_window_animation_component.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

COMPONENT(TimelineWindowAnimationComponent)

Task<> TimelineWindowAnimationComponent::PlayAsync(Timeline& timeline) const {
    timeline.SetSpeed(_speed);
    timeline.Play();
    co_await Delay(timeline.Seconds());
}

}  // namespace Ombrel::Engine
