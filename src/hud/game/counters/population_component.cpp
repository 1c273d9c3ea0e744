/*
 * Shows the number of citizens against the capacity, with a second bar that adds the potential
 * ones. After the game start, each update from the citizens manager leads to Animate, which
 * compares the new figures with the last goal and moves text and bars together. The drawn count is
 * kept between runs, so an interrupted animation goes on from the number on screen.
 */
#include "hud/game/counters/population_component.h"

#include "core/engine/utility/number_helpers.h"
#include "economy/game/citizens/citizens_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float Seconds = 1;

Tween FillTo(ProgressBar& bar, int count, int most) {
    // Without capacity the bar is empty, which also avoids a division by zero. 30 of 120 gives
    // 0.25.
    const float share = most > 0 ? static_cast<float>(count) / static_cast<float>(most) : 0;
    return TweenOf(bar, &ProgressBar::Share, &ProgressBar::SetShare, share, Seconds);
}

}  // namespace

COMPONENT(PopulationComponent)

void PopulationComponent::OnStart() {
    Keep(_gameStart.Then([this] { FollowCitizens(); }));
}

void PopulationComponent::FollowCitizens() {
    Keep(_citizensManager->OnValuesUpdated.On([this] { Animate(); }));
    if (_clickCollider) Keep(_clickCollider->Clicked.On([this] { ShowHint(); }));
    Animate();
    // Completing the animation at once makes the first figures appear without movement.
    _tweener.Complete();
}

void PopulationComponent::Animate() {
    const int citizens = _citizensManager->Citizens();
    const int soon = citizens + _citizensManager->PotentialCitizens();
    const int most = _citizensManager->MaxCitizens();
    const std::array goal{citizens, soon, most};
    // The goal is empty at first, so the first call always draws. An unchanged goal leaves a
    // running animation alone.
    if (std::exchange(_goal, goal) == goal) return;

    // The start is copied, since each step changes _count. From 40 to 50, a share of 0.5 writes
    // 45.
    const auto write = [this, from = _count, citizens, most](float share) {
        _count = static_cast<int>(from + static_cast<double>(citizens - from) * share);
        _populationCountText->SetText(Format(_formatCount, ConvertToCashForm(_count), ConvertToCashForm(most)));
    };
    _tweener.Kill();
    _tweener = Tween::Sequence()
                   .Then(Tween::Over(this, Seconds, write).Eased(Ease::OutCubic))
                   .With(FillTo(*_progressBarCitizen, citizens, most))
                   .With(FillTo(*_progressBarPotentialCitizens, soon, most))
                   .Play();
}

void PopulationComponent::ShowHint() {
    const TextHintParam hint{.SpawnPosition = _pointForHint->WorldPosition(),
                             .Text = "population_hint_text",
                             .NumberTxt = ConvertToCashForm(_citizensManager->Citizens())};
    _signals->Fire(HintCloudSignal{"HorizontalTextHint", hint});
}

}  // namespace Ombrel::Tuppet
