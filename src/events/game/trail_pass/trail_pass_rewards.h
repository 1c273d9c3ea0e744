#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class IGenerateCollectionItemService;
class IRewardTemplateProvider;
struct PassReward;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// What a reward level of the season pass gives on one of its tracks.
struct TrailPassReward {
    /// Stands for an item of the museum that is drawn when it is given.
    static constexpr auto CollectionItemRandom = "collection_item_random";
    /// The boosters of the pass. They end with it.
    static constexpr auto BoosterPrefix = "qv_boost";

    TrailPassReward(const PassReward& level, bool isGold);

    bool IsRandomCollectionItem() const { return Item.first == CollectionItemRandom; }

    /// A reward template; empty for the fixed item.
    std::string Template;
    ItemPair Item;
    /// How the player is led to the reward, see `IAwardWindowTransferProvider`.
    std::string Type;
    bool IsKeyLevel = false;
};

class TrailPassRewards {
public:
    /// The items to give. What a template draws is the same each time for one run and level, so the player gets what
    /// was shown; items of the museum are drawn anew.
    ItemPairs ItemsOf(const TrailPassReward& reward, int calendarId, int index);

private:
    ItemPairs DrawCollectionItems(int count);

    Inject<IRewardTemplateProvider> _templates;
    Inject<IGenerateCollectionItemService> _museum;  // may be missing
};

}  // namespace Ombrel::Tuppet
