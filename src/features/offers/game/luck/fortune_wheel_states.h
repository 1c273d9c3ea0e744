// What the wheel's play button does: buys the missing tickets, or spins. A spin leads back to one of these two.
#pragma once

#include "economy/engine/rewards/drawn_prize.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {
class ITill;
}

namespace Ombrel::Tuppet {

class FortuneWheelWindowController;

class IGameplay {
public:
    virtual ~IGameplay() = default;
    virtual void StartProcess() = 0;
    virtual void StopProcess() = 0;
};

class BaseWheelState : public IGameplay {
public:
    explicit BaseWheelState(FortuneWheelWindowController& window) : _window(window) {}

protected:
    void ListenToPlay(std::function<void()> onPlay);
    void StopListening() { _play = {}; }
    /// To the state that the player's tickets allow.
    void ReturnToPlay();

    FortuneWheelWindowController& _window;

private:
    Subscription _play;
};

class NotEnoughTicketsState : public BaseWheelState {
public:
    using BaseWheelState::BaseWheelState;
    void StartProcess() override;
    void StopProcess() override { StopListening(); }

private:
    void OfferTickets();
    Task<> SpinWithBoughtTicketsAsync();

    Inject<ITill> _till;
};

class CanPlayState : public BaseWheelState {
public:
    using BaseWheelState::BaseWheelState;
    void StartProcess() override;
    void StopProcess() override { StopListening(); }
};

/// The prize is the player's as the spin starts, and the wheel only shows it. If the window closes before that, it
/// shows at once.
class SpinState : public BaseWheelState {
public:
    using BaseWheelState::BaseWheelState;
    void StartProcess() override;
    void StopProcess() override;

private:
    void ShowPrize();
    Task<> OnRewardClosedAsync();

    DrawnPrize _prize;
    Tween _turn;
};

/// For a wheel that has nothing more to give. No state leads here.
class CloseLuckyShotState : public BaseWheelState {
public:
    using BaseWheelState::BaseWheelState;
    void StartProcess() override;
    void StopProcess() override {}
};

}  // namespace Ombrel::Tuppet
