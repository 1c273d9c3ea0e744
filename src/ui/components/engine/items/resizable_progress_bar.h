#pragma once

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

/// A progress bar whose fill glides to each new amount.
class ResizableProgressBar : public ProgressBar {
public:
    /// From 0, where only the fill's own picture shows if the template names `_fillImage`, to 1.
    void SetFillAmount(float value);

    /// What shows at this moment, from 0 to 100.
    int FillAmountViewPercentage() const;

    /// `action` is called after `duration`, whatever amounts are set meanwhile.
    void SetFullBar(std::function<void()> action, float duration);

protected:
    void OnEnable() override;

private:
    void GlideTo(float share, float seconds);
    float LeastShare() const;

    Ref<Image> _fillImage;
    float _fillTweenDuration = 2;
    float _startFillPoint = 0.5f;  // shown each time it is enabled
    Ease _fillTweenEaseType = DefaultEase;

    float _goal = 0;
    Tween _tween;

    RECORD_FRIEND(ResizableProgressBar);
};
RECORD_DERIVED(ResizableProgressBar, ProgressBar, _fillImage, _fillTweenDuration, _startFillPoint, _fillTweenEaseType)

}  // namespace Ombrel::Engine
