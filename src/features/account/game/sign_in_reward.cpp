#include "features/account/game/sign_in_reward.h"

#include "balance/engine/progress/constants_public_model.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Tuppet {

int SignInReward::Amount() const { return _constants->Content().At("FacebookConnectionRewardAmount").GetInt(); }

bool SignInReward::IsPaid() const { return _player->FacebookRewardReceived(); }

void SignInReward::Pay(const std::string& tag) {
    if (IsPaid()) return;
    _player->SetFacebookRewardReceived(true);
    _signals->Fire(RewardSignal(CurrencyName::Hard, Amount(), tag).SetChest({}));
}

}  // namespace Ombrel::Tuppet
