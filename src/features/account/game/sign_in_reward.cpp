#include "features/account/game/sign_in_reward.h"

#include "balance/engine/progress/constants_public_model.h"
#include "core/engine/signals/sync_signals.h"
#include "core/game/currency_name.h"
#include "kit/scene/scene_object.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

SignInReward::SignInReward() {
    _signIns = _signals->On<SocialConnectedSignal>([this] { Pay(); });
}

int SignInReward::Amount() const { return _constants->Content().At("FacebookConnectionRewardAmount").GetInt(); }

bool SignInReward::IsPaid() const { return _player->FacebookRewardReceived(); }

void SignInReward::Pay() {
    if (IsPaid() || !_player->FacebookLogged()) return;
    _player->SetFacebookRewardReceived(true);
    const IWindowController* door = _windows->GetTopWindow();
    _prize.Draw(RewardSignal(CurrencyName::Hard, Amount(), door ? door->Object().Name() : "SignIn").SetChest({}));
    _showing.Start(ShowAsync());
}

// As a dialog does, the chest comes over the window in which the player has signed in, but never into a lesson.
Task<> SignInReward::ShowAsync() {
    if (!_screen->IsFreeFor(ScreenGuest::Dialog)) co_await _screen->TurnOf(ScreenGuest::Gift);
    _prize.Show();
}

}  // namespace Ombrel::Tuppet
