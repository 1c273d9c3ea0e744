#pragma once

#include "balance/engine/rewards/item_tally.h"
#include "economy/engine/orders/order_creator.h"
#include "economy/game/orders/order_rules.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {
class OrderManagerModel;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class FormulasProvider;

/// Item ids, of which the first is dealt next.
struct ItemSequence {
    std::deque<std::string> Ids;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

/// A shuffled deck for each type of goods.
struct RandomListOrderCreatorPrivateScheme : OrderCreatorScheme<RandomListOrderCreatorPrivateScheme> {
    OrderedMap<ItemType, ItemSequence> SeQ;
    /// The player's level when the last order was made.
    int Level = 0;

    bool NotEmpty(ItemType type) const;
    /// Empties the type's sequence, or gives it one.
    void Setup(ItemType type);
    /// These two throw when the type has no sequence, `Next` also when it is empty.
    std::string Next(ItemType type);
    void Enquenue(ItemType type, const std::string& id, int copies);
    void Resuffle(Random& random);
};
RECORD(RandomListOrderCreatorPrivateScheme, SeQ, Level)

/// Makes every order but the trucks'. A template says which types of goods are asked for; the goods are dealt from
/// saved decks, so that each comes up in its configured share. A deck is built anew when it runs out and after a
/// change of level. A new order's template asks for other types of goods than the orders that are open, as far as there
/// is one, so those who wait together do not all want the same.
class RandomListOrderCreator : public BaseSavedOrderCreator<RandomListOrderCreatorPrivateScheme> {
public:
    std::string_view Name() const override { return "RandomListOrderCreator"; }
    int Priority() const override { return 1; }

    /// Deals the goods of a whole template on trial, and they stay dealt.
    bool NewOrderCondition(std::string_view type) override;
    OrderContent CreateOrder(std::string_view type, int seed, bool distinct) override;

    int GetBaseCost(std::string_view id) const { return _rules.CostOf(id, OrderRules::Cost::SellPrice); }
    /// The weights and the decks, for whoever tunes the balance.
    virtual std::string PowerDebug() const;

protected:
    bool CanDeal(std::string_view type, std::string_view nameInLog);
    /// None when there is nothing to ask for.
    virtual OrderRules::Templates TemplatesFor(std::string_view type) const;
    virtual bool CheckSequence(int level, ItemType type);
    virtual void RegenerateSequence(ItemType type);
    virtual OrderRules::PowerWeights CandidatePowers(std::optional<ItemType> type) const;
    virtual void AddEntry(ItemPairs& required, ItemPair entry) const { MergeInto(required, std::move(entry)); }

    OrderRules _rules;

private:
    std::string GenerateItemId(int level, ItemType type);
    bool CouldAskFor(const OrderTemplatePublicItem& orderTemplate, const ItemPairs& goods) const;
    ItemPairs GenerateRequirements(const OrderTemplatePublicItem& orderTemplate);
    void DropOldDecks(const OrderTemplatePublicItem& firstOrder);
    OrderRules::Multipliers MultipliersOf(std::string_view type) const;

    Inject<Random> _random;
    Inject<FormulasProvider> _formulas;
    Inject<OrderManagerModel> _orders;
};

/// The trucks' orders. They cannot be skipped, so it deals only goods whose maker is at work in the town, and no
/// building site. An item that is drawn twice fills two boxes.
class DeliveryRandomListOrderCreator : public RandomListOrderCreator {
public:
    std::string_view Name() const override { return "DeliveryRandomListOrderCreator"; }
    void Initialize(LiveSchemes& container, const Value* data) override;
    bool NewOrderCondition(std::string_view type) override;
    std::string PowerDebug() const override { return "DELIVERY ORDER\n" + RandomListOrderCreator::PowerDebug(); }

private:
    OrderRules::Templates TemplatesFor(std::string_view type) const override;
    bool CheckSequence(int level, ItemType type) override;
    void RegenerateSequence(ItemType type) override;
    OrderRules::PowerWeights CandidatePowers(std::optional<ItemType> type) const override;
    void AddEntry(ItemPairs& required, ItemPair entry) const override { required.push_back(std::move(entry)); }
    void OnBuildingComplete(int unitIndex);

    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    Subscription _buildingComplete;
    bool _forceRegenerate = false;
};

}  // namespace Ombrel::Tuppet
