#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class IRewardTemplateProvider;
struct ActionOfferPublicScheme;
struct UnlimitedOfferPublicScheme;
struct UnlimitedOfferRewardsPublicScheme;

/// What the offers hold for this player. The balance only names reward templates, which may draw lots and grow with
/// the level; they are drawn when an offer starts and at a new level, but never while it can be seen, so that an offer
/// gives exactly what its window has shown.
class OfferRewards {
public:
    /// Draws the reward anew. A template that gives nothing leaves the reward as it was.
    void TrySetItemsRewardData(const ActionOfferPublicScheme& offer);
    /// The same for each step.
    void TrySetItemsRewardData(const UnlimitedOfferPublicScheme& offer);
    /// The same for all that were drawn before. The seed leaves the game's own chance as it is.
    void DrawAnew(int seed);

    /// What was drawn; failing that, the items that the balance lists.
    ItemPairs RewardItemsData(const ActionOfferPublicScheme& offer) const;
    ItemPairs RewardItemsData(const UnlimitedOfferRewardsPublicScheme& step) const;

    /// By the id of the offer or step; null when nothing was drawn for it.
    const ItemPairs* Drawn(std::string_view id) const { return _drawn.Find(id); }

private:
    void Draw(const std::string& templateId, int seed = 0);

    Inject<IRewardTemplateProvider> _templates;
    OrderedMap<std::string, ItemPairs> _drawn;
};

}  // namespace Ombrel::Engine
