// Two creators that first draw a unit and then one of its goods. The game does not bind them; bound as
// `IOrderCreator`, they take their place by priority like any other.
#pragma once

#include "economy/engine/orders/order_creator.h"
#include "economy/game/orders/order_rules.h"

namespace Ombrel::Tuppet {

/// Any type of order. The units come from a saved deck, in which each has as many draws as its card count.
class MainOrderCreator : public BaseSavedOrderCreator<MainOrderCreatorPrivateScheme> {
public:
    std::string_view Name() const override { return "MainOrderCreator"; }
    int Priority() const override { return 1; }
    bool NewOrderCondition(std::string_view type) override;
    OrderContent CreateOrder(std::string_view type, int seed, bool distinct) override;

private:
    OrderRules::Templates TemplatesFor(std::string_view type) const;
    std::string DrawPower(std::string_view code);

    OrderRules _rules;
    Inject<OrdersPublicModel> _orders;
};

/// The trucks' orders, drawn afresh each time among the units that the player owns.
class FreeRandomOrderCreator : public BaseSavedOrderCreator<FreeRandomOrderCreatorPrivateScheme> {
public:
    std::string_view Name() const override { return "FreeRandomOrderCreator"; }
    int Priority() const override { return 2; }
    bool NewOrderCondition(std::string_view type) override;
    OrderContent CreateOrder(std::string_view type, int seed, bool distinct) override;

private:
    std::string DrawItem(std::string_view type, std::string_view code) const;

    OrderRules _rules;
};

}  // namespace Ombrel::Tuppet
