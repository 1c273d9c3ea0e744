#pragma once

#include "balance/engine/rewards/item_tally.h"
#include "balance/game/rewards/growing_pay.h"
#include "economy/engine/reward_templates/base_reward_template_provider.h"
#include "economy/engine/reward_templates/i_generate_collection_item_service.h"
#include "kit/base/random.h"

namespace Ombrel::Tuppet {

class ItemsPublicModel;
class RewardTemplatePublicModel;
struct TreasurePublicItem;

/// Makes a reward in steps: the template's main and random items, which grow from player level 15 on and are rounded to
/// tidy numbers; then goods from the catalogue and collection items, which do not; and coins go up to a multiple of 5.
/// Coins and experience of a template with `GrowsFrom` keep their worth, as `GrowingPay` tells.
///
/// Saves hold seeds, so the order in which these steps draw must never change.
class RewardTemplateProvider : public BaseRewardTemplateProvider {
public:
    bool Exist(std::string_view templateId) const;
    bool HasDynamicItems(std::string_view templateId) const override;
    bool ExchangeFound(ItemPairs& reward) override;
    std::optional<ItemPairs> GenerateReward(std::string_view templateId, int seed = 0) override;

private:
    int ApplyScaleFactor(int count, float factor) const override;

    void Scale(const TreasurePublicItem& treasure, ItemTally& items) const;
    void AddDynamicItems(const TreasurePublicItem& treasure, ItemTally& items, Random& random) const;
    void AddCollectionItems(const TreasurePublicItem& treasure, ItemTally& items);

    Inject<RewardTemplatePublicModel> _templates;
    Inject<ItemsPublicModel> _catalogue;
    Inject<IGenerateCollectionItemService> _collectionItems;
    Inject<Random> _random;
    GrowingPay _pay;
};

}  // namespace Ombrel::Tuppet
