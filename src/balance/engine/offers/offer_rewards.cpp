/*
 * Keeps the drawn reward of each offer and step under its id, which is also the id of its reward
 * template. Drawing fills this store; reading falls back to the items of the balance for an id
 * without an entry.
 */
#include "balance/engine/offers/offer_rewards.h"

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "balance/engine/offers/unlimited_offer_public_scheme.h"
#include "balance/engine/rewards/i_reward_template_provider.h"

namespace Ombrel::Engine {

void OfferRewards::TrySetItemsRewardData(const ActionOfferPublicScheme& offer) { Draw(offer.Id); }

void OfferRewards::TrySetItemsRewardData(const UnlimitedOfferPublicScheme& offer) {
    for (const UnlimitedOfferRewardsPublicScheme& step : offer.Steps) Draw(step.Id);
}

void OfferRewards::DrawAnew(int seed) {
    // Ids without an earlier successful draw are not visited and stay with their listed items.
    for (const std::string& templateId : _drawn.Keys()) Draw(templateId, seed);
}

ItemPairs OfferRewards::RewardItemsData(const ActionOfferPublicScheme& offer) const {
    if (const ItemPairs* drawn = _drawn.Find(offer.Id)) return *drawn;

    ItemPairs listed;
    for (const ActionRewardItemScheme& item : offer.RewardItemsData) listed.push_back({item.Id, item.Amount});
    return listed;
}

ItemPairs OfferRewards::RewardItemsData(const UnlimitedOfferRewardsPublicScheme& step) const {
    return _drawn.GetOr(step.Id, step.RewardItemsData);
}

void OfferRewards::Draw(const std::string& templateId, int seed) {
    // No reward and an empty one are treated alike: neither replaces what an earlier draw stored.
    ItemPairs reward = _templates->GenerateReward(templateId, seed).value_or(ItemPairs());
    if (!reward.empty()) _drawn.Set(templateId, std::move(reward));
}

}  // namespace Ombrel::Engine
