/*
 * Turns fixed odds, stored presets or event settings into the goods and reward of an order. The
 * fallback path draws each entry as a type, then an item, then a count, and works the reward out
 * from what it drew. The preset path looks an order up and takes its reward as stored. The event
 * path goes from code to unit to item to count, once for each of two codes. Nothing is carried
 * from a condition check to the creation after it, so the two make separate random draws.
 */
#include "economy/game/orders/plain_order_creators.h"

#include "balance/engine/rewards/item_tally.h"
#include "balance/game/events/big_building_event_public_model.h"
#include "balance/game/orders/presetted_order_public_model.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/raw_data_converter.h"
#include "core/engine/utility/uneven_dice.h"
#include "core/game/currency_name.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int NoScheme = -1;

}  // namespace

OrderContent EndlesOrderCreator::CreateOrder(std::string_view type, int, bool) {
    if (type == OrderTypes::Delivery) return CreateDeliveryOrder();
    if (type == OrderTypes::Citizen) return CreatePaidOrder(1, {.Coins = 1.2f, .Experience = 1.2f});

    // The weights 1, 2 and 1 make two draws as likely as one and three together. Three draws can
    // still end as fewer entries, because CreatePaidOrder merges repeats.
    const int entries = UnevenDice::Throw(*_random, EntryCountChance).first;
    OrderContent order = CreatePaidOrder(entries, {.Coins = 1.5f, .Experience = 1.3f});
    // Has to follow the complete reward, because the points depend on its last experience entry.
    _rules.AddRenovationPoints(type, order.Reward);
    return order;
}

// Each entry gets an experience reward of its own at the same position, and no coins are paid.
// Repeated items stay separate, which keeps the two lists in step. Three units worth 2 experience
// each give 6 × 1.5 = 9.
OrderContent EndlesOrderCreator::CreateDeliveryOrder() const {
    OrderContent order{.SchemeId = NoScheme};
    for (int left = _random->Range(3, 5); left > 0; --left) {
        const ItemPair& entry = order.Required.emplace_back(DrawEntry());
        order.Reward.emplace_back(CurrencyName::Experience, CeilToInt(ExperienceOf(entry) * 1.5f));
    }
    return order;
}

OrderContent EndlesOrderCreator::CreatePaidOrder(int entries, OrderRules::Multipliers multipliers) const {
    OrderContent order{.SchemeId = NoScheme};
    float cost = 0;
    float experience = 0;
    for (int drawn = 0; drawn < entries; ++drawn) {
        const ItemPair entry = DrawEntry();
        cost += static_cast<float>(entry.second) * static_cast<float>(GetBaseCost(entry.first));
        experience += ExperienceOf(entry);
        MergeInto(order.Required, entry);
    }
    order.Reward = {{CurrencyName::Soft, CeilToInt(cost * multipliers.Coins)},
                    {CurrencyName::Experience, CeilToInt(experience * multipliers.Experience)}};
    return order;
}

// Items below level 1 or above the player's level are never candidates. The count is thrown apart
// from the item, so it does not depend on price or type; 5 is the likeliest, with 70 chances in
// 256.
ItemPair EndlesOrderCreator::DrawEntry() const {
    std::map<ItemType, std::vector<std::string>> candidates;
    const int level = _rules.Level();
    for (const auto& [id, item] : _rules.Items())
        if (item.Config.Level >= 1 && item.Config.Level <= level) candidates[item.Type].push_back(id);

    // A young town has no animals yet.
    auto chances = TypeChance;
    // A type without candidates must get weight 0, or the throw could pick an empty list. With no
    // Yard goods the weights become 2, 5 and 0, so plants come up 2 times in 7.
    for (auto& [type, weight] : chances)
        if (!candidates.contains(type)) weight = 0;

    std::string id = GetRandomElement(*_random, candidates[UnevenDice::Throw(*_random, chances).first]);
    return {std::move(id), UnevenDice::Throw(*_random, CountChance).first};
}

float EndlesOrderCreator::ExperienceOf(const ItemPair& entry) const {
    return static_cast<float>(entry.second) * static_cast<float>(_rules.Item(entry.first).Config.Experience);
}

// The seed affects only the goods; the reward is the same for every seed. An unknown pair of type
// and id throws.
OrderContent PresettedOrderCreator::CreateOrder(std::string_view type, int schemeId, int seed) const {
    const OrderPresetItem* preset = _presets->Find(type, schemeId);
    if (!preset) throw std::logic_error(Format("No preset order {0} of type {1}", schemeId, type));
    return {schemeId, preset->GetRequirement(seed), preset->Reward};
}

// ---- BigBuildingEventOrderCreator

bool BigBuildingEventOrderCreator::NewOrderCondition(std::string_view type) {
    // Tries a plant because CreateOrder falls back to plants when a code has no unit at work. The
    // drawn item is discarded.
    return type == OrderTypes::BigBuilding &&
           OrderRules::Guard(Name(), LogLevel::Error, [this] { return !GenerateItemId(ItemType::Plant, "").empty(); });
}

OrderContent BigBuildingEventOrderCreator::CreateOrder(std::string_view, int, bool) {
    const BigBuildingEventConfig& settings = _event->GetOrderCreatorSettings();
    const std::vector<std::string> codes = SelectRandom(*_random, settings.ItemTypeChance, 2);
    if (codes.size() < 2) throw std::runtime_error("ItemTypeChance has fewer than two codes");

    OrderContent order;
    std::string previousPower;
    int points = 0;
    for (std::string code : codes) {
        const OrderRules::Powers powers = PowerFilter(ItemTypeOfCode(code));
        // The code itself is replaced, so the count below also comes from the settings for "P".
        if (powers.empty() || powers.front().empty()) code = "P";

        const std::string id = GenerateItemId(ItemTypeOfCode(code), previousPower);
        const int count = DrawCount(settings, code, id);
        order.Required.emplace_back(id, count);
        // Goods for which the event gives no points count as 0 and stay in the order.
        AddTo(points, _event->CalculateRewardPoints(id, count).value_or(0));
        previousPower = _rules.Item(id).Config.Power;
    }
    order.Reward = {{_event->Currency(), points}};
    return order;
}

// The empty name is kept without asking whether it is at work, since it stands for no unit;
// callers test for it at the front.
OrderRules::Powers BigBuildingEventOrderCreator::PowerFilter(ItemType type) const {
    OrderRules::Powers powers = _rules.PowersOf(type);
    std::erase_if(powers, [this](const std::string& power) { return !power.empty() && !_rules.IsAtWork(power); });
    return powers;
}

std::string BigBuildingEventOrderCreator::GenerateItemId(ItemType type, std::string_view previousPower) const {
    OrderRules::Powers powers = PowerFilter(type);
    // The previous unit is removed only from a list of two or more, so this step cannot empty it.
    // With A and B after A, only B remains; with A alone, A is used again.
    if (powers.size() >= 2) std::erase(powers, previousPower);
    if (powers.empty() || powers.front().empty())
        throw std::runtime_error(Format("No power for item {0}", EnumText(type)));
    return _rules.DrawItem(_rules.DrawPower(_rules.Weigh(powers)));
}

int BigBuildingEventOrderCreator::DrawCount(const BigBuildingEventConfig& settings, std::string_view code,
                                            std::string_view id) const {
    const auto counts =
        std::ranges::find(settings.ItemCountSettings, code, &BigBuildingEventOrderItemSettings::ItemType);
    if (counts == settings.ItemCountSettings.end())
        throw std::runtime_error(Format("No ItemCountSettings for {0}", code));

    const int time = _rules.Item(id).Config.Time;
    // Finds the last threshold not above the item's time, which needs TimeValues in rising order.
    // With 0, 60 and 300, a time of 120 stops at 300 and gives index 1, and so does exactly 60. A
    // time below the first threshold is clamped to index 0, and one beyond the last takes the
    // last.
    const auto longer = std::ranges::find_if(counts->TimeValues, [time](int value) { return time < value; });
    const auto index = std::max<std::ptrdiff_t>(longer - counts->TimeValues.begin() - 1, 0);
    // A missing entry in PosibleCounts throws, while text that yields no range means a count of 1.
    const std::optional range = RawDataConverter::ToIntIntVector(counts->PosibleCounts.at(index));
    return range ? UnevenDice::Throw(*_random, *range) : 1;
}

}  // namespace Ombrel::Tuppet
