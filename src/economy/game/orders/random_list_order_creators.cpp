/*
 * Deals the goods of orders from shuffled decks of item ids, one deck per item type, saved in
 * `_data` together with the level they were built for. An order draws a template, shuffles its
 * entries and takes the next id from the deck of each entry's type; an empty or outdated deck is
 * rebuilt from unit cards and item weights first. The condition check deals from the same decks,
 * so it uses up ids as well. The delivery creator keeps this flow but narrows templates and units
 * to what is at work in the town.
 */
#include "economy/game/orders/random_list_order_creators.h"

#include "balance/game/formulas/formulas_provider.h"
#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/numbers.h"
#include "state/engine/orders/order_manager_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Scales fractional weights up to whole copies: 2 cards at weight 0.25 give 2 × 30 × 0.25 = 15.
constexpr int CopiesPerCard = 30;
// Bounds the search for an item not yet in the order. A type with a single item would otherwise
// never end it; after the last try the repeat is accepted.
constexpr int MostDrawsPerEntry = 20;

}  // namespace

// The saved form is a plain list in dealing order, front first, so a loaded game goes on with the
// same next item.
void ItemSequence::ReadFrom(Reader& from) {
    std::vector<std::string> ids;
    Codec<std::vector<std::string>>::Read(from, ids);
    Ids.assign(ids.begin(), ids.end());
}

Value ItemSequence::ToValue() const { return Kit::ToValue(std::vector(Ids.begin(), Ids.end())); }

// A type that was never set up counts as empty.
bool RandomListOrderCreatorPrivateScheme::NotEmpty(ItemType type) const {
    const ItemSequence* sequence = SeQ.Find(type);
    return sequence && !sequence->Ids.empty();
}

// Creates the deck if it is new and drops what was left in an old one. It has to run before Next
// or Enquenue, which look up an existing deck.
void RandomListOrderCreatorPrivateScheme::Setup(ItemType type) { SeQ[type].Ids.clear(); }

std::string RandomListOrderCreatorPrivateScheme::Next(ItemType type) {
    auto& ids = SeQ.At(type).Ids;
    if (ids.empty()) throw std::runtime_error(Format("The sequence of {0} is empty", EnumText(type)));
    // The id is moved out before the pop, which destroys the front element.
    std::string id = std::move(ids.front());
    ids.pop_front();
    return id;
}

void RandomListOrderCreatorPrivateScheme::Enquenue(ItemType type, const std::string& id, int copies) {
    auto& ids = SeQ.At(type).Ids;
    // A negative count would turn into a huge unsigned one in the insertion, so only positive
    // counts get through.
    if (copies > 0) ids.insert(ids.end(), copies, id);
}

// Reorders every deck, including those already dealt in part; their contents stay the same.
void RandomListOrderCreatorPrivateScheme::Resuffle(Random& random) {
    for (auto& [type, sequence] : SeQ) random.Shuffle(sequence.Ids);
}

// ---- RandomListOrderCreator

bool RandomListOrderCreator::NewOrderCondition(std::string_view type) {
    return type != OrderTypes::Delivery && CanDeal(type, Name());
}

// Prefers templates that no open order of this type resembles, to keep the orders on show varied.
// When all are taken, the full list is used again, so this filter never leaves nothing to draw.
OrderRules::Templates RandomListOrderCreator::TemplatesFor(std::string_view type) const {
    const OrderRules::Templates all = _rules.GetTemplates(type);
    const SharedList<BaseOrder> waiting = _orders->GetOpenedOrders(type);
    OrderRules::Templates unused = all;
    std::erase_if(unused, [&](const OrderTemplatePublicItem* each) {
        return std::ranges::any_of(waiting, [&](const auto& order) { return CouldAskFor(*each, order->Required); });
    });
    return unused.empty() ? all : unused;
}

// The scheme id does not tell: a preset's is its own number, and other levels have templates of their own.
bool RandomListOrderCreator::CouldAskFor(const OrderTemplatePublicItem& orderTemplate, const ItemPairs& goods) const {
    // Compares item types as a multiset, ignoring order, counts and the items themselves. Two
    // plants and one craft match a template with those three types in any order, but not one with
    // a single plant and two crafts.
    return std::ranges::is_permutation(
        goods, orderTemplate.Template, {}, [this](const auto& entry) { return _rules.Item(entry.first).Type; },
        [](const auto& entry) { return ItemTypeOfCode(entry.first); });
}

// The trial deals for real: ids it takes leave the saved decks and are not put back. It stops at
// the first failure, and an empty deck that cannot be refilled throws in Next, which Guard turns
// into a no.
bool RandomListOrderCreator::CanDeal(std::string_view type, std::string_view nameInLog) {
    return OrderRules::Guard(nameInLog, LogLevel::Error, [&] {
        const OrderRules::Templates templates = TemplatesFor(type);
        return !templates.empty() &&
               std::ranges::none_of(_rules.DrawTemplate(templates).Template, [&](const auto& entry) {
                   return GenerateItemId(_rules.Level(), ItemTypeOfCode(entry.first)).empty();
               });
    });
}

OrderContent RandomListOrderCreator::CreateOrder(std::string_view type, int, bool distinct) {
    const OrderTemplatePublicItem& drawn = _rules.DrawTemplate(TemplatesFor(type));
    OrderContent order{.SchemeId = _rules.IndexOf(drawn), .Required = GenerateRequirements(drawn)};
    // Uses the same prices as the counts in GenerateRequirements, so the size of an order and its
    // pay rest on one measure.
    order.Reward = _rules.Reward(order.Required, MultipliersOf(type), OrderRules::Cost::SellPrice, distinct);
    _rules.AddRenovationPoints(type, order.Reward);
    return order;
}

ItemPairs RandomListOrderCreator::GenerateRequirements(const OrderTemplatePublicItem& orderTemplate) {
    const int level = _rules.Level();
    // A copy, because shuffling must not reorder the balance's own template.
    auto entries = orderTemplate.Template;
    _random->Shuffle(entries);

    ItemPairs required;
    for (const auto& [code, weight] : entries) {
        std::string id;
        // Repeats drawn on the way are lost to the deck. If the order already has item A and the
        // deck starts A, A, B, the entry gets B and both copies of A are gone.
        for (int draw = 0; draw < MostDrawsPerEntry; ++draw) {
            id = GenerateItemId(level, ItemTypeOfCode(code));
            if (std::ranges::count(required, id, &ItemPair::first) == 0) break;
        }
        AddEntry(required, {id, _rules.CountOf(id, weight, OrderRules::Cost::SellPrice)});
    }
    // The new level is stored only after all entries are dealt. Stored earlier, it would make
    // CheckSequence accept decks of the old level; until then each draw at a new level rebuilds
    // its deck.
    if (std::exchange(_data->Level, level) != level) DropOldDecks(orderTemplate);
    return required;
}

// The first order of a level has had the decks built anew from which it was dealt. The others do not know yet what that
// level has opened.
void RandomListOrderCreator::DropOldDecks(const OrderTemplatePublicItem& firstOrder) {
    // A cleared deck fails the next check and is rebuilt at its first draw. After a first order of
    // plants and crafts, those two decks stay and the Yard deck is emptied.
    for (auto& [type, deck] : _data->SeQ)
        if (std::ranges::none_of(firstOrder.Template,
                                 [&](const auto& each) { return ItemTypeOfCode(each.first) == type; }))
            deck.Ids.clear();
}

// A rebuild may still leave the deck empty, and then Next throws.
std::string RandomListOrderCreator::GenerateItemId(int level, ItemType type) {
    if (!CheckSequence(level, type)) RegenerateSequence(type);
    return _data->Next(type);
}

bool RandomListOrderCreator::CheckSequence(int level, ItemType type) {
    return level == _data->Level && _data->NotEmpty(type);
}

void RandomListOrderCreator::RegenerateSequence(ItemType type) {
    _data->Setup(type);
    for (const auto& [power, cards] : CandidatePowers(type)) {
        const OrderPowerConfigItem& config = _rules.ConfigOf(power);
        // Steps in parallel with WeightedItems, which gives one item for each weight in the
        // configuration.
        auto weight = config.WeigthItems.begin();
        // Rounds up, so a small positive weight still puts at least one copy in the deck: 1 card
        // at 0.33 gives 9.9, hence 10.
        for (const std::string& id : _rules.WeightedItems(config))
            _data->Enquenue(_rules.Item(id).Type, id, CeilToInt(static_cast<float>(cards) * CopiesPerCard * *weight++));
    }
    _data->Resuffle(*_random);
}

OrderRules::PowerWeights RandomListOrderCreator::CandidatePowers(std::optional<ItemType> type) const {
    return _rules.Weigh(_rules.PowersOf(type));
}

// These rates come from the balance formulas, and deliveries have a coin multiplier here as well.
OrderRules::Multipliers RandomListOrderCreator::MultipliersOf(std::string_view type) const {
    const FormulasProvider& formulas = *_formulas;
    if (type == OrderTypes::Delivery)
        return {formulas.GetDeliveryOrderSoftRewardMultiplier(), formulas.GetDeliveryOrderExperienceRewardMultiplier()};
    if (type == OrderTypes::Citizen)
        return {formulas.GetCitizenOrderSoftRewardMultiplier(), formulas.GetCitizenOrderExperienceRewardMultiplier()};
    return {formulas.GetMarketOrderSoftRewardMultiplier(), formulas.GetMarketOrderExperienceRewardMultiplier()};
}

std::string RandomListOrderCreator::PowerDebug() const {
    std::string text = "POWER:\n";
    for (const auto& [power, cards] : CandidatePowers(std::nullopt)) {
        text += Format("[ {0}: {1}, ITEMS: ", power, cards);
        const OrderPowerConfigItem& config = _rules.ConfigOf(power);
        if (!_rules.WeightsFit(config)) continue;

        std::vector<std::string> items = _rules.WeightedItems(config);
        auto weight = config.WeigthItems.begin();
        for (std::string& item : items) item = "{ " + item + ": " + NumberText(*weight++) + " }";
        text += Join(items, ", ") + " ],\n";
    }

    text += "\nSHAFFLE:\n";
    // Lists each deck front first, so the leftmost id is the next to be dealt. Reading it takes
    // nothing from the deck.
    for (const auto& [type, sequence] : _data->SeQ)
        text +=
            Format("[ {0}: {1}],\n", EnumText(type), Join(std::vector(sequence.Ids.begin(), sequence.Ids.end()), ", "));
    return text;
}

// ---- DeliveryRandomListOrderCreator

void DeliveryRandomListOrderCreator::Initialize(LiveSchemes& container, const Value* data) {
    RandomListOrderCreator::Initialize(container, data);
    // The handler only raises a flag, and the rebuild waits for the next draw. The subscription is
    // held in a member because its handler captures `this`.
    _buildingComplete = _signals->On<BuildingCompliteUnitSignal>(
        [this](const BuildingCompliteUnitSignal& signal) { OnBuildingComplete(signal.InstanceId); });
}

bool DeliveryRandomListOrderCreator::NewOrderCondition(std::string_view type) {
    return type == OrderTypes::Delivery && CanDeal(type, "DeliveryOrderCreator");
}

// Without any farm, no order asks for what animals give.
OrderRules::Templates DeliveryRandomListOrderCreator::TemplatesFor(std::string_view type) const {
    OrderRules::Templates templates = _rules.GetTemplates(type);
    // One code without a unit at work rules out the whole template. The result can be empty, which
    // CanDeal tests for before it draws.
    std::erase_if(templates, [this](const OrderTemplatePublicItem* each) {
        return std::ranges::any_of(
            each->Template, [this](const auto& entry) { return CandidatePowers(ItemTypeOfCode(entry.first)).empty(); });
    });
    return templates;
}

bool DeliveryRandomListOrderCreator::CheckSequence(int level, ItemType type) {
    // The order of the tests matters. The flag is lowered first, so one signal forces one rebuild,
    // of the type drawn next. The base check then ensures that the deck exists and has a front.
    // Last, the unit that makes the front item must be at work, or the deck is rebuilt.
    return !std::exchange(_forceRegenerate, false) && RandomListOrderCreator::CheckSequence(level, type) &&
           _rules.IsAtWork(_rules.Item(_data->SeQ.At(type).Ids.front()).Config.Power);
}

void DeliveryRandomListOrderCreator::RegenerateSequence(ItemType type) {
    // Leaves an empty deck, so the following Next throws.
    if (CandidatePowers(type).empty()) return _data->Setup(type);
    RandomListOrderCreator::RegenerateSequence(type);
}

// TemplatesFor and RegenerateSequence both ask here, so templates are judged by the same units
// that fill the decks.
OrderRules::PowerWeights DeliveryRandomListOrderCreator::CandidatePowers(std::optional<ItemType> type) const {
    OrderRules::PowerWeights powers = RandomListOrderCreator::CandidatePowers(type);
    powers.RemoveIf([this](const auto& entry) { return !_rules.IsAtWork(entry.first); });
    return powers;
}

void DeliveryRandomListOrderCreator::OnBuildingComplete(int unitIndex) {
    const UnitController* unit = _units->Get(unitIndex);
    if (!unit) return;
    const std::optional type = ParseEnum<UnitType>(unit->Type());
    // A type text that does not parse equals neither value, so the decks stay. Other kinds of
    // building make no difference to them.
    if (type == UnitType::Farming || type == UnitType::Production) _forceRegenerate = true;
}

}  // namespace Ombrel::Tuppet
