/*
 * Turns a template into a list of item counts. One tally passes through all the steps of
 * `GenerateReward`: drawing, scaling by level, growth of pay, catalogue goods, collection items
 * and the rounding of coins. The steps share one generator, so a step that draws more or less
 * shifts the results of those after it.
 */
#include "economy/game/reward_templates/reward_template_provider.h"

#include "balance/engine/rewards/draw_count.h"
#include "balance/game/items/items_public_model.h"
#include "balance/game/rewards/reward_template_public_model.h"
#include "core/engine/utility/lists.h"
#include "core/game/currency_name.h"
#include "kit/base/log.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int LastUnscaledLevel = 14;
constexpr int CoinStep = 5;

// 12 coins make 2.4 steps, which go up to 3 and so to 15. A multiple of 5 stays as it is.
int RoundCoinsUp(int coins) {
    return ClampToInt(std::int64_t{CeilToInt(static_cast<double>(coins) / CoinStep)} * CoinStep);
}

void GenerateCustom(const TreasurePublicItem& treasure, ItemTally& items, Random& random) {
    for (std::size_t position = 0; position < treasure.RandomItems.size(); ++position) {
        // The rates are matched to the random items by position. An item beyond the end of the
        // list is drawn once, and a rate of 0 leaves it out.
        const int draws = position < treasure.ElementsDropRate.size() ? treasure.ElementsDropRate[position] : 1;
        for (int draw = 0; draw < draws; ++draw) treasure.RandomItems[position].GenerateItem(items, random);
    }
}

}  // namespace

bool RewardTemplateProvider::Exist(std::string_view templateId) const {
    return _templates->Find(templateId) != nullptr;
}

bool RewardTemplateProvider::HasDynamicItems(std::string_view templateId) const {
    const TreasurePublicItem* treasure = _templates->Find(templateId);
    return treasure && treasure->Count;
}

bool RewardTemplateProvider::ExchangeFound(ItemPairs& reward) {
    IGenerateCollectionItemService* museum = _collectionItems.TryGet();
    return museum && museum->ExchangeFound(reward);
}

// Gives nothing for an unknown template, which is not the same as an empty reward.
std::optional<ItemPairs> RewardTemplateProvider::GenerateReward(std::string_view templateId, int seed) {
    const TreasurePublicItem* treasure = _templates->Find(templateId);
    if (!treasure) {
        Log::Error("Rewerd template {0} not found", templateId);
        return std::nullopt;
    }

    Random seeded(seed);
    // A seed of 0 means no seed: the draws then come from the shared generator and differ from
    // call to call. Any other seed starts a generator of its own and leaves the shared one
    // untouched.
    Random& random = seed != 0 ? seeded : *_random;
    ItemTally items = RandomItemReceiptPublicScheme::GenerateItems(treasure->MainItems, random);
    GenerateCustom(*treasure, items, random);
    Scale(*treasure, items);
    items.Adjust(
        [&](std::string_view id, int count) { return _pay.CountOf(id, count, treasure->GrowsFrom, PlayerLevel()); });
    AddDynamicItems(*treasure, items, random);
    AddCollectionItems(*treasure, items);
    // Comes last, so that coins from any step above are rounded too.
    items.Adjust([](std::string_view id, int count) { return id == CurrencyName::Soft ? RoundCoinsUp(count) : count; });
    return items.ToPairs();
}

int RewardTemplateProvider::ApplyScaleFactor(int count, float factor) const {
    return RoundByLevel(BaseRewardTemplateProvider::ApplyScaleFactor(count, factor));
}

void RewardTemplateProvider::Scale(const TreasurePublicItem& treasure, ItemTally& items) const {
    if (PlayerLevel() <= LastUnscaledLevel) return;

    // The power rises by 1 for every `ScaleLevelFrequency` levels past 14, and by fractions in
    // between. With a frequency of 5, level 24 gives a power of 2, so an item's factor of 1.5
    // multiplies its count by 2.25.
    const float power =
        static_cast<float>(PlayerLevel() - LastUnscaledLevel) / static_cast<float>(treasure.ScaleLevelFrequency);
    items.Adjust([&](std::string_view id, int count) {
        // Maths libraries differ in the last digit of a power; taken in double and then narrowed, they agree.
        const double factor = std::pow(double{treasure.ScaleFactorOf(id)}, double{power});
        return ApplyScaleFactor(count, static_cast<float>(factor));
    });
}

void RewardTemplateProvider::AddDynamicItems(const TreasurePublicItem& treasure, ItemTally& items,
                                             Random& random) const {
    if (!treasure.Count) return;

    std::vector<std::string_view> candidates;
    // Candidates stand in the catalogue's order, so what a seed picks depends on that order as
    // well as on the player's level.
    for (const auto& [id, item] : _catalogue->Content())
        if (treasure.Admits(item, PlayerLevel())) candidates.push_back(id);

    // The number of goods is drawn before the goods themselves; swapping the two would change what
    // a saved seed gives.
    const int count = DrawCount(treasure.Count->X, treasure.Count->Y, random);
    for (const std::string_view id : SelectRandom(random, candidates, count)) items.Add(id, 1);
}

void RewardTemplateProvider::AddCollectionItems(const TreasurePublicItem& treasure, ItemTally& items) {
    // The museum is a feature that a game may be without.
    IGenerateCollectionItemService* museum = treasure.GiveCollectables ? _collectionItems.TryGet() : nullptr;
    // Null either because the template gives no collectables or because there is no museum.
    if (!museum) return;
    for (const auto& [id, count] : museum->GetItem(treasure.Count)) items.Add(id, count);
}

}  // namespace Ombrel::Tuppet
