/*
 * Walks a drawn template code by code, has a callback choose an item for each, sizes the count by
 * the entry's weight and then prices the finished list. Both creators share that walk and differ
 * in the callback and in the price used. One spends draws from the counts saved in `_data`; the
 * other weighs the units afresh. Checking and creating draw separately, so a passed check shows
 * that one draw worked, not which goods will follow.
 */
#include "economy/game/orders/power_order_creators.h"

#include "balance/engine/rewards/item_tally.h"
#include "core/engine/utility/lists.h"

namespace Ombrel::Tuppet {
namespace {

/// Chooses the item for an entry with this code.
using ItemChoice = FunctionRef<std::string(std::string_view)>;

// The last line covers every type not named above it. EndlesOrderCreator writes the same figures
// out for itself, so a change here does not reach it.
OrderRules::Multipliers MultipliersOf(std::string_view type) {
    if (type == OrderTypes::Delivery) return {.Coins = 0, .Experience = 1.5f};
    if (type == OrderTypes::Citizen) return {.Coins = 1.2f, .Experience = 1.2f};
    return {.Coins = 1.5f, .Experience = 1.3f};
}

// Stops at the first code without an item. The callback runs for real, so its side effects happen,
// and an error in it passes through to the caller's Guard.
bool CanFill(const OrderTemplatePublicItem& drawn, ItemChoice choose) {
    return std::ranges::none_of(drawn.Template, [&](const auto& entry) { return choose(entry.first).empty(); });
}

// Calls `choose` exactly once per entry, which matters when a call uses up a draw. The same `cost`
// serves the counts and the reward, so goods are sized and paid in the same prices.
OrderContent Fill(const OrderRules& rules, const OrderTemplatePublicItem& drawn, std::string_view type, bool distinct,
                  OrderRules::Cost cost, ItemChoice choose) {
    OrderContent order{.SchemeId = rules.IndexOf(drawn)};
    for (const auto& [code, weight] : drawn.Template) {
        const std::string id = choose(code);
        const ItemPair entry{id, rules.CountOf(id, weight, cost)};
        // Must agree with the flag given to Reward below: merged goods are paid as a whole,
        // separate entries one by one.
        if (distinct)
            MergeInto(order.Required, entry);
        else
            order.Required.push_back(entry);
    }
    order.Reward = rules.Reward(order.Required, MultipliersOf(type), cost, distinct);
    return order;
}

void RequirePowers(const OrderRules::Powers& powers, ItemType type) {
    if (powers.empty()) throw std::runtime_error(Format("No power for item {0}", EnumText(type)));
}

}  // namespace

bool MainOrderCreator::NewOrderCondition(std::string_view type) {
    return OrderRules::Guard(Name(), LogLevel::Warning, [&] {
        const OrderRules::Templates templates = TemplatesFor(type);
        if (templates.empty()) {
            Log::Warning("MainOrderCreator: Error! No templates for order type {0}", type);
            return false;
        }
        // The trial does not lower any count; at most DrawPower refills the deck.
        return CanFill(_rules.DrawTemplate(templates),
                       [this](std::string_view code) { return _rules.DrawItem(DrawPower(code)); });
    });
}

OrderContent MainOrderCreator::CreateOrder(std::string_view type, int, bool distinct) {
    const OrderTemplatePublicItem& drawn = _rules.DrawTemplate(TemplatesFor(type));
    return Fill(_rules, drawn, type, distinct, OrderRules::Cost::BasePrice, [this](std::string_view code) {
        const std::string power = DrawPower(code);
        // DrawPower offers only units with a positive count, so this cannot go below 0.
        --_data->PowerChence[power];
        return _rules.DrawItem(power);
    });
}

// Tells two cases apart: a level without templates throws, while templates that all have the wrong
// size give an empty list. Deliveries need 3 to 5 entries and citizens exactly 1; other types take
// any size.
OrderRules::Templates MainOrderCreator::TemplatesFor(std::string_view type) const {
    OrderRules::Templates templates = _orders->GetTemplates(type, _rules.Level());
    if (templates.empty()) throw std::runtime_error(Format("No templates for level {0}", _rules.Level()));
    std::erase_if(templates, [type](const OrderTemplatePublicItem* each) {
        const std::size_t entries = each->Template.size();
        if (type == OrderTypes::Delivery) return entries < 3 || entries > 5;
        return type == OrderTypes::Citizen && entries != 1;
    });
    return templates;
}

std::string MainOrderCreator::DrawPower(std::string_view code) {
    // "R" and "E" are settled here, ahead of ItemTypeOfCode, so in this creator "E" means crafted
    // goods.
    const ItemType type = code == "R" ? ItemType::Resources : code == "E" ? ItemType::Craft : ItemTypeOfCode(code);
    const OrderRules::Powers powers = _rules.PowersOf(type);
    RequirePowers(powers, type);

    // Filters a copy, so units of other types keep their saved counts.
    const auto drawsLeft = [&] {
        OrderRules::PowerWeights left = _data->PowerChence;
        left.RemoveIf([&](const auto& entry) { return entry.second <= 0 || !Contains(powers, entry.first); });
        return left;
    };
    // Refills when one unit or none is left, not only at zero, so that there is a choice where the
    // type has several units. The refill replaces the counts of all types: if plants are down to A
    // with 1 draw, a half-used craft unit is reset too. A type with a single unit refills on every
    // draw.
    if (drawsLeft().size() <= 1) _data->PowerChence = _rules.Weigh(_rules.PowersOf(std::nullopt));
    return _rules.DrawPower(drawsLeft());
}

bool FreeRandomOrderCreator::NewOrderCondition(std::string_view type) {
    return type == OrderTypes::Delivery && OrderRules::Guard(Name(), LogLevel::Error, [&] {
               return CanFill(_rules.DrawTemplate(_rules.GetTemplates(type)),
                              [&](std::string_view code) { return DrawItem(type, code); });
           });
}

OrderContent FreeRandomOrderCreator::CreateOrder(std::string_view type, int, bool distinct) {
    return Fill(_rules, _rules.DrawTemplate(_rules.GetTemplates(type)), type, distinct, OrderRules::Cost::SellPrice,
                [&](std::string_view code) { return DrawItem(type, code); });
}

std::string FreeRandomOrderCreator::DrawItem(std::string_view type, std::string_view code) const {
    OrderRules::Powers powers = _rules.PowersOf(ItemTypeOfCode(code));
    // Only deliveries are limited to units at work; another type would draw from all units that
    // make the goods.
    if (type == OrderTypes::Delivery)
        std::erase_if(powers, [this](const std::string& power) { return !_rules.IsAtWork(power); });
    RequirePowers(powers, ItemTypeOfCode(code));
    return _rules.DrawItem(_rules.DrawPower(_rules.Weigh(powers)));
}

}  // namespace Ombrel::Tuppet
