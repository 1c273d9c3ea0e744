#include "ui/components/engine/resizable_progress_bar.h"

#include "kit/base/numbers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ResizableProgressBar)

void ResizableProgressBar::OnEnable() { GlideTo(_startFillPoint, 0); }

void ResizableProgressBar::SetFillAmount(float value) {
    if (value != _fillAmount) GlideTo(value, _fillTweenDuration);
}

int ResizableProgressBar::FillAmountViewPercentage() const { return RoundEven(Share() * 100); }

void ResizableProgressBar::SetFullBar(std::function<void()> action, float duration) {
    GlideTo(1, duration);
    Tween::Wait(duration).BoundTo(this).OnComplete(std::move(action)).Play();
}

void ResizableProgressBar::GlideTo(float value, float seconds) {
    _fillAmount = value;
    _tween.Kill();
    if (seconds <= 0) return SetShare(value);
    _tween =
        TweenOf(*this, &ProgressBar::Share, &ProgressBar::SetShare, value, seconds).Eased(_fillTweenEaseType).Play();
}

}  // namespace Ombrel::Engine
