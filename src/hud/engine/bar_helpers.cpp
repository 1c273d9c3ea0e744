/*
 * Moves a panel with tweens and keeps its state in step with them, and turns an amount and a
 * maximum into a bar's share and text.
 */
#include "hud/engine/bar_helpers.h"

#include "kit/scene/motion/object_tweens.h"

namespace Ombrel::Engine {
namespace {

constexpr float TimeOpening = 0.7f;
constexpr float TimeClosing = 1;
// The first half of opening stops this far short: for an open place at x = 100 it ends at 98, and
// the second half covers the last 2.
constexpr Vec2 AmplitudeStopPosition{2, 0};

}  // namespace

void ShowOrHideHelper::Show() {
    const Vec2 open = _openPoint->LocalPosition();
    Slide(Tween::Sequence()
              .Then(MoveTo(*_container, open - AmplitudeStopPosition, TimeOpening).Eased(Ease::InOutBack))
              .Then(MoveTo(*_container, open, TimeOpening).Eased(Ease::OutQuint)),
          State::Opening, State::Open);
}

void ShowOrHideHelper::Hide() {
    Slide(MoveTo(*_container, _closedPoint->LocalPosition(), TimeClosing).Eased(Ease::InQuint), State::Closing,
          State::Closed);
}

void ShowOrHideHelper::Slide(const Tween& slide, State meanwhile, State afterwards) {
    // The old slide has to die first, or its completion could mark a panel as Closed that is
    // opening again.
    _sequence.Kill();
    StateWork = meanwhile;
    _sequence = slide.OnComplete([this, afterwards] { StateWork = afterwards; }).Play();
}

void UpdateBarHelper::UpdateBarAndText(int total, int max, std::string_view format) {
    UpdateBarText(Format(format, total, max));
    UpdateBar(total, max);
}

void UpdateBarHelper::UpdateBar(int total, int max) {
    // Divided as floats, since 3 of 4 as integers would give 0, not 0.75; max must not be 0.
    _slider->SetShare(static_cast<float>(total) / static_cast<float>(max));
    if (_maxIcon) _maxIcon->SetActive(total == max);
}

}  // namespace Ombrel::Engine
