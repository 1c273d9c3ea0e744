// The sources of orders that use no template and remember nothing.
#pragma once

#include "economy/engine/orders/order_creator.h"
#include "economy/game/orders/order_rules.h"

namespace Ombrel::Tuppet {

struct BigBuildingEventConfig;
class PresettedOrderPublicModel;

/// Makes whatever the others refuse, from fixed chances and any goods of the player's level.
class EndlesOrderCreator : public BaseOrderCreator {
public:
    static constexpr std::array<std::pair<ItemType, int>, 3> TypeChance{
        {{ItemType::Plant, 2}, {ItemType::Craft, 5}, {ItemType::Yard, 2}}};
    static constexpr std::array<std::pair<int, int>, 3> EntryCountChance{{{1, 1}, {2, 2}, {3, 1}}};
    static constexpr std::array<std::pair<int, int>, 9> CountChance{
        {{1, 1}, {2, 8}, {3, 28}, {4, 56}, {5, 70}, {6, 56}, {7, 28}, {8, 8}, {9, 1}}};

    std::string_view Name() const override { return "EndlesOrderCreator"; }
    int Priority() const override { return 0; }
    bool NewOrderCondition(std::string_view) override { return true; }
    OrderContent CreateOrder(std::string_view type, int seed, bool distinct) override;

    int GetBaseCost(std::string_view id) const { return _rules.CostOf(id, OrderRules::Cost::BasePrice); }

private:
    OrderContent CreateDeliveryOrder() const;
    OrderContent CreatePaidOrder(int entries, OrderRules::Multipliers multipliers) const;
    ItemPair DrawEntry() const;
    float ExperienceOf(const ItemPair& entry) const;

    OrderRules _rules;
    Inject<Random> _random;
};

class PresettedOrderCreator : public IOrderPresetsService {
public:
    OrderContent CreateOrder(std::string_view type, int schemeId, int seed) const override;

private:
    Inject<PresettedOrderPublicModel> _presets;
};

/// What the running big-building event says about its orders. Its observer is bound as this.
class IBigBuildingOrderRules {
public:
    virtual ~IBigBuildingOrderRules() = default;

    /// These throw while no event runs.
    virtual const BigBuildingEventConfig& GetOrderCreatorSettings() const = 0;
    virtual std::string Currency() const = 0;
    virtual std::optional<int> CalculateRewardPoints(std::string_view itemId, int count) const = 0;
};

/// Asks for two goods of units that the player owns, the fewer the longer they take, and pays the event's points.
class BigBuildingEventOrderCreator : public BaseOrderCreator {
public:
    std::string_view Name() const override { return "BigBuildingEventOrderCreator"; }
    int Priority() const override { return 3; }
    bool NewOrderCondition(std::string_view type) override;
    OrderContent CreateOrder(std::string_view type, int seed, bool distinct) override;

private:
    OrderRules::Powers PowerFilter(ItemType type) const;
    /// From another unit than `previousPower`, where there is a choice.
    std::string GenerateItemId(ItemType type, std::string_view previousPower) const;
    int DrawCount(const BigBuildingEventConfig& settings, std::string_view code, std::string_view id) const;

    OrderRules _rules;
    Inject<Random> _random;
    Inject<IBigBuildingOrderRules> _event;
};

}  // namespace Ombrel::Tuppet
