/*
 * Draws the player's level and the experience towards the next one, and answers taps on two
 * buttons. After the game start, FollowPlayer subscribes to level, stock and model changes, each
 * of which leads to Draw. Draw works out the target figures and either sets them or lets CountUp
 * run towards them. SetFigures is the one place that writes the number and bar, and it records the
 * drawn count from which the next animation starts.
 */
#include "hud/game/counters/level_component.h"

#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "economy/engine/levels/level_windows.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(LevelComponent)

void LevelComponent::OnStart() {
    Keep(_gameStart.Then([this] { FollowPlayer(); }));
}

void LevelComponent::FollowPlayer() {
    Keep(_signals->On<LevelUpSignal>([this] { Draw(true); }));
    Keep(_signals->On<StockChangedSignal>([this] { Draw(true); }));
    // A level that comes with pulled data is no level-up.
    Keep(_signals->On<PrivateModelChangedSignal>([this](const PrivateModelChangedSignal& signal) {
        if (signal.ModelName == _player->DataName()) Draw(true);
    }));
    Keep(_clickCollider->Clicked.On([this] { ShowHint(); }));
    Keep(_expButton->Clicked.On([this] { OpenLevelWindow(); }));
    // The first drawing shows the figures at once, without counting up from zero.
    Draw(false);
}

void LevelComponent::Draw(bool isAnimated) {
    _levelText->SetText(std::to_string(_player->Level()));
    const int needed = _levels->GetBalanceByLevel(_player->Level()).Exp;
    // What is beyond the threshold counts from the next level on, which comes when its window has closed.
    const int gathered = std::min(_stock->Count(CurrencyName::Experience), needed);
    // Stock signals also come for other goods. Leaving here keeps them from restarting a count
    // that is still running.
    if (isAnimated && gathered == _currExp && needed == _maxExp) return;

    _currExp = gathered;
    _maxExp = needed;
    // After a level-up the gathered amount may be lower than the drawn one. From 80 to 15, the
    // count restarts at 0 and rises to 15.
    if (_count > gathered) _count = 0;
    _tweener.Kill();
    isAnimated ? CountUp() : SetFigures(gathered);
}

void LevelComponent::CountUp() {
    constexpr float SecondsPerPoint = 0.25f;
    const double gain = static_cast<double>(_currExp) - _count;
    if (gain <= 1) return SetFigures(_currExp);

    // A gain of 3 takes (3 - 1) * 0.25 = 0.5 seconds; from 5 points on it is one second.
    const float seconds = std::min(static_cast<float>(gain - 1) * SecondsPerPoint, 1.f);
    // The start is captured by value, because SetFigures overwrites _count at each step.
    const auto step = [this, from = _count, gain](float share) { SetFigures(TruncateToInt(from + gain * share)); };
    _tweener = Tween::Over(this, seconds, step).Eased(Ease::OutCubic).Play();
}

void LevelComponent::SetFigures(int count) {
    _count = count;
    _xpText->SetText(ConvertToCashForm(count) + "/" + ConvertToCashForm(_maxExp));
    _xpProgress->SetShare(static_cast<float>(count) / static_cast<float>(_maxExp));
}

void LevelComponent::ShowHint() {
    // Uses the target and not the drawn count, so the missing amount is right even during the
    // animation.
    const TextHintParam hint{.SpawnPosition = _pointForHint->WorldPosition(),
                             .Text = "level_hint_text",
                             .NumberTxt = ConvertToCashForm(std::max(_maxExp - _currExp, 0))};
    _signals->Fire(HintCloudSignal{"HorizontalTextHint", hint});
}

void LevelComponent::OpenLevelWindow() {
    const auto params = std::make_shared<LevelInfoWindowParams>();
    params->CurrentLevel = _player->Level();
    _signals->Fire(OpenWindowSignal{LevelInfoWindowParams::WindowName, params});
}

}  // namespace Ombrel::Tuppet
