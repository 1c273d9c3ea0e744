/*
 * Turns one track of a reward level into the items to give. The constructor picks the gold or the
 * free side, and ItemsOf then chooses between museum items, a template and the fixed item.
 */
#include "events/game/trail_pass/trail_pass_rewards.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/game/currency_name.h"
#include "economy/engine/reward_templates/i_generate_collection_item_service.h"

namespace Ombrel::Tuppet {

TrailPassReward::TrailPassReward(const PassReward& level, bool isGold)
    : Template(isGold ? level.GoldTemplate : level.FreeTemplate),
      Item(isGold ? level.GoldReward() : level.FreeReward()),
      Type(isGold ? level.GoldRewardType : level.FreeRewardType),
      IsKeyLevel(isGold ? level.GoldKeyLevel : level.FreeKeyLevel) {}

ItemPairs TrailPassRewards::ItemsOf(const TrailPassReward& reward, int calendarId, int index) {
    constexpr int MostLevels = 1000;
    if (reward.IsRandomCollectionItem()) return DrawCollectionItems(reward.Item.second);
    if (reward.Template.empty()) return {reward.Item};
    // Run 3 with index 4 gives 3005. Numbers of different runs stay apart as long as the index is
    // below 1000.
    return _templates->GenerateReward(reward.Template, calendarId * MostLevels + index + 1).value_or(ItemPairs());
}

ItemPairs TrailPassRewards::DrawCollectionItems(int count) {
    constexpr int CoinsForEach = 250;
    // For a count of 3 with one item drawn, two entries of 250 coins are added.
    ItemPairs items = _museum->GetItem(Vec2Int{count, count});
    // A player whose collections are not open yet gets coins instead.
    while (std::ssize(items) < count) items.emplace_back(CurrencyName::Soft, CoinsForEach);
    return items;
}

}  // namespace Ombrel::Tuppet
