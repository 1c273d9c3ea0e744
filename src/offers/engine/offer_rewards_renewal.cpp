#include "offers/engine/offer_rewards_renewal.h"

#include "balance/engine/offers/offer_rewards.h"
#include "core/engine/signals/economy_signals.h"
#include "kit/base/tasks/waits.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

void OfferRewardsRenewal::Initialize() {
    _levelUp = _signals->On<LevelUpSignal>([this](const LevelUpSignal& signal) {
        _waiting.Clear();
        _waiting.Start(DrawAnewWhenUnseen(signal.Level));
    });
}

Task<> OfferRewardsRenewal::DrawAnewWhenUnseen(int level) {
    // A window that is on its way has read what it will show.
    co_await Until([this] { return !_windows->HasOpenWindow() && !_windows->HasWindowInQueue(); });
    _rewards->DrawAnew(level);
}

}  // namespace Ombrel::Engine
