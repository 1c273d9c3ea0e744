/*
 * Moves the wheel's window between waiting for a click, buying tickets and spinning. Each waiting
 * state refreshes the rewards and ticket counter, then listens to the play button. A click leads
 * to SpinState, by way of the till if tickets are short. After the prize is closed, ReturnToPlay
 * picks the waiting state that fits the tickets left.
 */
#include "features/offers/game/luck/fortune_wheel_states.h"

#include "buildings/game/luck/lucky_wheel_unit_behaviour.h"
#include "features/offers/game/luck/fortune_wheel_window_controller.h"
#include "kit/base/tasks/waits.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Tuppet {

using Gameplay = FortuneWheelWindowController::GameplayState;

void BaseWheelState::ListenToPlay(std::function<void()> onPlay) {
    // SpinState turns the button off, so each waiting state has to turn it on again.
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
    // Runs at once if the till can be paid now; otherwise the till holds it, along with isOpen to
    // ask about the window. Listening stops first, so that a click during the half-second delay
    // cannot start a second spin.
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
        // The tickets may have changed since this state began, so they are counted again at the
        // click.
        if (!_window.IsEnoughTickets()) return;
        _window.ChangeGameplayState(Gameplay::SpinState);
    });
}

// ---- The spin

void SpinState::StartProcess() {
    // The sector is known before the wheel turns. Without one, nothing is animated and the window
    // goes back to waiting.
    const std::optional<int> sector = _window.Wheel().Spin(_window.Reward(), _prize);
    if (!sector) return ReturnToPlay();
    _window.SelectTarget(*sector);
    _window.UpdateTicketCounter();
    _window.PlayBttn().SetInteractable(false);
    _turn = _window.Spin().OnComplete([this] {
        _window.React("Happy");
        ShowPrize();
    });
    _turn.Play();
}

void SpinState::ShowPrize() {
    _prize.ShowFrom(_window.SelectedSector().RewardPosition(), [this, window = Ref(&_window)] {
        // The state is captured as a bare pointer, so it is used only after the window proves to
        // be there and open.
        if (window && window->State() != WindowStatesEnum::Closed) window->OpeningScope().Start(OnRewardClosedAsync());
    });
}

Task<> SpinState::OnRewardClosedAsync() {
    co_await Delay(2);
    ReturnToPlay();
}

void SpinState::StopProcess() {
    // The turn is ended before the wheel is set on its sector, and the prize is then shown without
    // waiting for the animation.
    _turn.Kill();
    _window.StopAtTarget();
    ShowPrize();
}

// A mere passage: it hands over at once to the state without tickets.
void CloseLuckyShotState::StartProcess() { _window.ChangeGameplayState(Gameplay::NotEnoughTicketsState); }

}  // namespace Ombrel::Tuppet
