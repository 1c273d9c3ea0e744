/*
 * Moves the fill of a progress bar with one tween at a time. Enabling, SetFillAmount and
 * SetFullBar all go through GlideTo, which notes the goal and kills the glide under way, so the
 * latest amount wins.
 */
#include "ui/components/engine/items/resizable_progress_bar.h"

#include "kit/base/numbers.h"
#include "kit/canvas/share.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ResizableProgressBar)

void ResizableProgressBar::OnEnable() { GlideTo(_startFillPoint, 0); }

void ResizableProgressBar::SetFillAmount(float value) {
    // With a least share of 0.2, an amount of 0.5 becomes 0.6. Asking for the current goal again
    // doesn't restart the glide.
    const float share = std::lerp(LeastShare(), 1.f, value);
    if (share != _goal) GlideTo(share, _fillTweenDuration);
}

float ResizableProgressBar::LeastShare() const {
    if (!_fillImage || !_fillImage->GetSprite()) return 0;
    const float width = _fillImage->GetSprite()->PixelSize().X / Image::PixelsPerUnit;
    return AsShare(width / _fillImage->OwnRect().ParentRect()->Size().X);
}

int ResizableProgressBar::FillAmountViewPercentage() const { return RoundEven(Share() * 100); }

void ResizableProgressBar::SetFullBar(std::function<void()> action, float duration) {
    GlideTo(1, duration);
    // This wait is not kept in `_tween`, so a later GlideTo can't cancel it.
    Tween::Wait(duration).BoundTo(this).OnComplete(std::move(action)).Play();
}

void ResizableProgressBar::GlideTo(float share, float seconds) {
    _goal = share;
    _tween.Kill();
    if (seconds <= 0) return SetShare(share);
    _tween =
        TweenOf(*this, &ProgressBar::Share, &ProgressBar::SetShare, share, seconds).Eased(_fillTweenEaseType).Play();
}

}  // namespace Ombrel::Engine
