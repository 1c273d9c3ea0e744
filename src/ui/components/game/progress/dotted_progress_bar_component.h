#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Tuppet {

/// A line of progress with a reward at its end.
class DottedProgressBarComponent : public Component {
public:
    /// Does what a tap on the end of the bar that was created last does; nothing when that is gone.
    static void ShowReward();

    /// `progress` is from 0 to 1.
    void Setup(std::function<void()> onClick, float progress);
    void OnEndDotClick();

private:
    void OnCreate() override;

    Ref<ProgressBar> _bar;
    Ref<SceneObject> _sliderLine;  // may be missing; it is scaled to the progress
    Ref<Button> _endDotButton;     // may be missing

    std::function<void()> _onClick;

    RECORD_FRIEND(DottedProgressBarComponent);
};
RECORD(DottedProgressBarComponent, _bar, _sliderLine, _endDotButton)

}  // namespace Ombrel::Tuppet
