/*
 * Supplies the steps for making an order: find templates, weigh and draw a power, draw one of its
 * items, size the count and price the reward. The player's level picks the balance rows throughout
 * and is read afresh at each step. A step that cannot go on throws, and Guard turns that into a
 * refusal, so such steps belong inside a trial.
 */
#include "economy/game/orders/order_rules.h"

#include "balance/game/items/i_item_provider.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/utility/uneven_dice.h"
#include "core/game/currency_name.h"
#include "kit/base/numbers.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

// Any other code, the empty one included, means craft.
ItemType ItemTypeOfCode(std::string_view code) {
    if (code == "P") return ItemType::Plant;
    if (code == "Y") return ItemType::Yard;
    return code == "E" ? ItemType::Exotic : ItemType::Craft;
}

// False means either that the trial declined or that it threw; only a throw is logged, at the
// level the caller chose.
bool OrderRules::Guard(std::string_view creator, LogLevel level, FunctionRef<bool()> trial) {
    try {
        return trial();
    } catch (const std::exception& error) {
        Log::Write(level, "{0}: Can't create order due exsception: {1}; Stack: NewOrderCondition", creator,
                   error.what());
        return false;
    }
}

int OrderRules::Level() const { return _player->Level(); }

const ItemPublicScheme& OrderRules::Item(std::string_view id) const { return _items->GetItemSheme(id); }

const OrderedMap<std::string, ItemPublicScheme>& OrderRules::Items() const { return _items->GetItems(); }

// By its record: what the edit mode has put aside is there again when the order is due.
bool OrderRules::IsAtWork(const std::string& power) const {
    const UnitPublicScheme* scheme = _unitsBalance->GetUnitPublicSchemeFromUnitId(power);
    // The last state is the finished one: with 3 states, a unit in state 2 is built and one in
    // state 1 is not. The scheme is not null here, as without one there is no first unit to test.
    const auto isBuilt = [scheme](const UnitScheme& unit) { return unit.State + 1 >= std::ssize(scheme->States); };
    const UnitsModel& town = _units->UnitsModel();
    const std::shared_ptr<UnitScheme> first = scheme ? town.GetUnit(power) : nullptr;
    // The whole town is searched only where the first of several is a building site.
    return first && (isBuilt(*first) || town.GetAllUnits().First(
                                            [&](const UnitScheme& unit) { return unit.Id == power && isBuilt(unit); }));
}

// Never returns an empty list, so DrawTemplate has something to draw from.
OrderRules::Templates OrderRules::GetTemplates(std::string_view type) const {
    Templates templates = _orders->GetTemplates(type, Level());
    if (templates.empty()) throw std::runtime_error(Format("No templates for type {0}, level {1}", type, Level()));
    return templates;
}

const OrderTemplatePublicItem& OrderRules::DrawTemplate(const Templates& templates) const {
    // A single template needs no throw of the dice, whatever its weight. An empty list makes at()
    // throw.
    if (templates.size() < 2) return *templates.at(0);
    std::vector<float> weights;
    for (const OrderTemplatePublicItem* each : templates) weights.push_back(static_cast<float>(each->Weigth));
    // The weights were gathered in the templates' order, so the drawn index fits both.
    return *templates[UnevenDice::Throw(*_random, weights)];
}

OrderRules::Powers OrderRules::PowersOf(std::optional<ItemType> type) const {
    Powers powers;
    // Without a type each item is compared with its own type, so all pass. Each power is listed
    // once, in catalogue order, and an empty one may be among them.
    for (const auto& [id, item] : Items())
        if (item.Type == type.value_or(item.Type) && !Contains(powers, item.Config.Power))
            powers.push_back(item.Config.Power);
    return powers;
}

OrderRules::PowerWeights OrderRules::Weigh(const Powers& powers) const {
    PowerWeights weights;
    for (const std::string& power : powers) {
        // Leaves out the empty power and those without a config at this level. If none remain,
        // DrawPower throws.
        const OrderPowerConfigItem* config = power.empty() ? nullptr : _orders->GetConfigForPower(power, Level());
        if (config) weights.Set(power, config->CardCount);
    }
    return weights;
}

const OrderPowerConfigItem& OrderRules::ConfigOf(std::string_view power) const {
    const OrderPowerConfigItem* config = _orders->GetConfigForPower(power, Level());
    if (!config) throw std::runtime_error(Format("No config for power {0} on level {1}", power, Level()));
    return *config;
}

// There may be fewer weights than items, but not more, and at least one.
bool OrderRules::WeightsFit(const OrderPowerConfigItem& config) const {
    return !config.WeigthItems.empty() && config.WeigthItems.size() <= _items->GetItemsByPower(config.UnitId).size();
}

std::vector<std::string> OrderRules::WeightedItems(const OrderPowerConfigItem& config) const {
    if (!WeightsFit(config))
        throw std::runtime_error(
            Format("Wrong WeigthItems.Count in Powerconfig for unit:{0}, level:{1}", config.UnitId, Level()));
    std::vector<std::string> ids = _items->GetItemsByPower(config.UnitId);
    // Only ever shortens the list. With 3 weights and 5 items, the first 3 by level can be drawn
    // and the other 2 cannot.
    ids.resize(config.WeigthItems.size());
    return ids;
}

std::string OrderRules::DrawPower(const PowerWeights& weights) const {
    if (weights.empty()) throw std::runtime_error("No available power");
    return UnevenDice::Throw(*_random, weights).first;
}

std::string OrderRules::DrawItem(std::string_view power) const {
    const OrderPowerConfigItem& config = ConfigOf(power);
    const std::vector<std::string> ids = WeightedItems(config);
    // The ids were cut to the number of weights, so the drawn index is always within them.
    return ids[UnevenDice::Throw(*_random, config.WeigthItems)];
}

// At least 1 by either measure, which keeps the division in CountOf sound.
int OrderRules::CostOf(std::string_view id, Cost cost) const {
    const ItemBalanceConfig& config = Item(id).Config;
    if (cost == Cost::SellPrice) return std::max(CeilToInt(config.SellPrice.second), 1);
    const int base = config.BasePrice.second;
    // Lifts low base prices: 0 becomes 2, 3 becomes 4, and 5 stays 5. A price of -4 would give -2,
    // and the floor makes it 1.
    return std::max(base + (base <= 0 ? 2 : base < 5 ? 1 : 0), 1);
}

int OrderRules::CountOf(std::string_view id, float weight, Cost cost) const {
    const int average = AverageOrder();
    // Where the balance gives no average, five times the level stands in. At level 4 that is 20,
    // so a weight of 1.5 and a cost of 4 give 7.5, rounded up to 8.
    const auto price = static_cast<float>(average != 0 ? average : Level() * 5);
    return CeilToInt(weight * price / static_cast<float>(CostOf(id, cost)));
}

ItemPairs OrderRules::Reward(const ItemPairs& required, Multipliers multipliers, Cost cost, bool distinct) const {
    ItemPairs reward;
    const auto payFor = [&](std::span<const ItemPair> entries) {
        // Summed in 64 bits, since cost times count over several entries could overflow an int.
        std::int64_t coins = 0;
        std::int64_t experience = 0;
        for (const auto& [id, count] : entries) {
            coins += std::int64_t{CostOf(id, cost)} * count;
            experience += std::int64_t{Item(id).Config.Experience} * count;
        }
        // A multiplier of zero or less leaves its currency out of the reward, rather than adding
        // an entry of 0.
        if (multipliers.Coins > 0)
            reward.emplace_back(CurrencyName::Soft, RoundEven(multipliers.Coins * static_cast<float>(coins)));
        if (multipliers.Experience > 0)
            reward.emplace_back(CurrencyName::Experience,
                                RoundEven(multipliers.Experience * static_cast<float>(experience)));
    };

    // Distinct pays for everything in one sum; otherwise each entry is paid separately and a
    // currency can recur. For 2 items at 3 and 1 at 5, a coin multiplier of 2 gives either one
    // entry of 22, or 12 and 10.
    if (distinct)
        payFor(required);
    else
        for (const ItemPair& entry : required) payFor({&entry, 1});
    return reward;
}

void OrderRules::AddRenovationPoints(std::string_view type, ItemPairs& reward) const {
    if (type != OrderTypes::Market) return;
    int experience = 0;
    for (const auto& [id, count] : reward)
        if (id == CurrencyName::Experience) experience = count;
    // Needs the reward already filled, as its experience decides. With an average of 40, 39
    // experience brings 1 point and 40 brings 2; a reward without experience counts as 0.
    reward.emplace_back(CurrencyName::RenovationPoints, experience < AverageOrder() ? 1 : 2);
}

int OrderRules::AverageOrder() const { return _levels->GetBalanceByLevel(Level()).AverageOrder; }

}  // namespace Ombrel::Tuppet
