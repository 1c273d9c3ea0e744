/*
 * Takes a page's daily bonus by way of an advert or straight away, and both ways end in the same
 * reward signal and event.
 */
#include "offers/game/bank/bank_ads.h"

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/reward_signal.h"

namespace Ombrel::Tuppet {

void BankAds::Take(PageContentType page) {
    BankAdsBridge& bridge = BridgeOf(page);
    if (!bridge.CheckCap()) return;
    if (bridge.CanShowAd()) return bridge.ShowAd([this, page](const std::string& reward) { Give(page, reward); });

    bridge.ManualDebitAd();
    Give(page, bridge.Config().RewardFree);
}

void BankAds::Give(PageContentType page, const std::string& templateId) {
    // An unknown template yields an empty reward, but the signal and the event still follow.
    const ItemPairs reward = _rewards->GenerateReward(templateId).value_or(ItemPairs());
    _signals->Fire(RewardSignal(reward, BridgeOf(page).MechanicKey()).SetChest({}));
    OnAdsSuccess.FireGuarded(page);
}

}  // namespace Ombrel::Tuppet
