#pragma once

#include "balance/engine/progress/constants_public_model.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Tuppet {

/// Banknotes for the first sign-in to the social network, wherever in the game it happens.
class SignInReward {
public:
    int Amount() const { return _constants->Content().At("FacebookConnectionRewardAmount").GetInt(); }
    bool IsPaid() const { return _player->FacebookRewardReceived(); }

    /// Once for each player. The tag names the window that has asked for the sign-in.
    void Pay(std::string tag) {
        if (IsPaid()) return;
        _player->SetFacebookRewardReceived(true);
        _signals->Fire(RewardSignal(CurrencyName::Hard, Amount(), std::move(tag)).SetChest({}));
    }

private:
    Inject<SignalBus> _signals;
    Inject<BasePlayerModel> _player;
    Inject<ConstantsPublicModel> _constants;
};

}  // namespace Ombrel::Tuppet
