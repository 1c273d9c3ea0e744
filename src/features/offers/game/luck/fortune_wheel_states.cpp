#include "features/offers/game/luck/fortune_wheel_states.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/utility/uneven_dice.h"
#include "features/offers/game/luck/fortune_wheel_window_controller.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {

using Gameplay = FortuneWheelWindowController::GameplayState;

void BaseWheelState::ListenToPlay(std::function<void()> onPlay) {
    _window.PlayBttn().SetInteractable(true);
    _play = _window.PlayBttn().Clicked.On(std::move(onPlay));
}

void BaseWheelState::ReturnToPlay() {
    _window.ChangeGameplayState(_window.IsEnoughTickets() ? Gameplay::CanPlayState : Gameplay::NotEnoughTicketsState);
}

// ---- Without tickets

void NotEnoughTicketsState::StartProcess() {
    _window.RenewRewards();
    _window.UpdateTicketCounter();
    ListenToPlay([this] { OfferTickets(); });
}

void NotEnoughTicketsState::OfferTickets() {
    const auto spin = [this] {
        StopListening();
        _window.OpeningScope().Start(SpinWithBoughtTicketsAsync());
    };
    const auto isOpen = [window = Ref(&_window)] { return window && window->State() != WindowStatesEnum::Closed; };
    if (_till->CanPay({{_window.TicketID(), _window.GameCost()}}, {spin, isOpen})) spin();
}

Task<> NotEnoughTicketsState::SpinWithBoughtTicketsAsync() {
    co_await Delay(0.5f);
    _window.ChangeGameplayState(Gameplay::SpinState);
}

// ---- With tickets

void CanPlayState::StartProcess() {
    _window.UpdateTicketCounter();
    _window.RenewRewards();
    ListenToPlay([this] {
        if (!_window.IsEnoughTickets()) return;
        _window.ChangeGameplayState(Gameplay::SpinState);
    });
}

// ---- The spin

int SpinState::CalculateRewardIndex() {
    std::vector<int> weights;
    for (const auto& [reward, weight] : _window.RewardsProbabilities()) weights.push_back(weight);
    const bool canDraw = std::ranges::any_of(weights, [](int weight) { return weight > 0; });
    return canDraw ? UnevenDice::Throw(*_random, weights) : 0;
}

void SpinState::StartProcess() {
    const int index = CalculateRewardIndex();
    const ItemPair prize = _window.Reward().at(index);
    if (!_window.IsEnoughTickets()) return ReturnToPlay();
    _stock->TakeItem(_window.TicketID(), _window.GameCost(), FortuneWheelWindowController::MechanickKey);

    _window.SelectTarget(index);
    RewardSignal reward(prize, FortuneWheelWindowController::MechanickKey);
    reward.SetMaterial({.StartFlyScale = 0.5f, .AutoGetReward = true});
    reward.SetOnClose([this, window = Ref(&_window)] {
        if (window && window->State() != WindowStatesEnum::Closed) window->OpeningScope().Start(OnRewardClosedAsync());
    });
    _prize.Draw(std::move(reward));
    _window.UpdateTicketCounter();
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::LuckyWheelPlay));

    _window.PlayBttn().SetInteractable(false);
    _turn = _window.Spin().OnComplete([this] {
        _window.React("Happy");
        _prize.ShowFrom(_window.SelectedSector().RewardPosition());
    });
    _turn.Play();
}

Task<> SpinState::OnRewardClosedAsync() {
    co_await Delay(2);
    ReturnToPlay();
}

void SpinState::StopProcess() {
    _turn.Kill();
    _window.StopAtTarget();
    _prize.ShowFrom(_window.SelectedSector().RewardPosition());
}

void CloseLuckyShotState::StartProcess() { _window.ChangeGameplayState(Gameplay::NotEnoughTicketsState); }

}  // namespace Ombrel::Tuppet
